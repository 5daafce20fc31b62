import { HttpError } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { escapeHtml } from '../world/markup.ts'
import type { Video } from '../world/types.ts'

/** The video host's embedded player, which here shows the still picture and a running clock. */
export const videoRoutes: Route[] = [
  [
    'GET',
    '/outside/video/embed/:id',
    (request) => ({
      body: playerPage(namedVideo(request)),
      headers: { 'Content-Type': 'text/html; charset=utf-8' },
    }),
  ],
]

function namedVideo({ world, params }: Request) {
  for (const { videos } of world.releases.values()) {
    const video = videos.find(({ youtubeId }) => youtubeId === params['id'])
    if (video) return video
  }
  throw new HttpError(404, 'There is no such video.')
}

/** Speaks the messages of the real player, to the origin that its address names. */
const playerPage = (video: Video) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(video.title)}</title>
<style>
body { display: flex; flex-direction: column; height: 100vh; margin: 0; color: #fff; background: #000; font: 15px system-ui, sans-serif }
img { flex: 1; min-height: 0; object-fit: contain }
p { display: flex; align-items: center; gap: 12px; margin: 0; padding-right: 16px }
button { width: 72px; height: 44px; border: 0; font: inherit; color: inherit; background: none }
progress { flex: 1 }
</style>
</head>
<body><img alt="" src="/vi/${encodeURIComponent(video.youtubeId)}/0.jpg"><p><button></button><progress aria-label="Played" max="${video.duration}"></progress><time></time></p>
<script>
const [UNSTARTED, ENDED, PLAYING, PAUSED] = [-1, 0, 1, 2]
const query = new URLSearchParams(location.search)
const [button, progress, clock] = ['button', 'progress', 'time'].map((name) => document.querySelector(name))
let time = Number(query.get('start'))
let state = query.get('autoplay') === '1' ? PLAYING : UNSTARTED
let isHeard = false

const tell = (event, info) => isHeard && parent.postMessage(JSON.stringify({ event, info }), query.get('origin'))

function show(info) {
  button.textContent = state === PLAYING ? 'Pause' : 'Play'
  progress.value = time
  clock.textContent = Math.floor(time / 60) + ':' + String(Math.floor(time % 60)).padStart(2, '0')
  tell('infoDelivery', { currentTime: time, ...info })
}
const enter = (playerState) => show({ playerState: (state = playerState) })

const commands = {
  playVideo() { if (state === ENDED) time = 0; enter(PLAYING) },
  pauseVideo: () => enter(PAUSED),
  seekTo(seconds) { time = seconds; show() },
}
button.onclick = () => (state === PLAYING ? commands.pauseVideo() : commands.playVideo())

addEventListener('message', ({ origin, source, data }) => {
  if (query.get('enablejsapi') !== '1' || origin !== query.get('origin') || source !== parent) return
  const { event, func, args } = JSON.parse(data)
  if (event === 'command') commands[func]?.(...args)
  else if (event === 'listening' && !isHeard) { isHeard = true; tell('onReady', null) }
})

setInterval(() => {
  if (state !== PLAYING) return
  time += 0.1
  if (time >= progress.max) enter(ENDED)
  else show()
}, 100)
show()
</script></body>
</html>`
