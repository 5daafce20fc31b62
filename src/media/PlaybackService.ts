import { audioPlayer } from '@/platform/audioPlayer'

/** Answers play, pause and stop from the system's media controls, until the returned function is called. */
export const PlaybackService = () =>
  // A command that comes when the queue is empty has nothing to act on.
  audioPlayer.onRemoteCommand((command) => void audioPlayer[command]().catch(() => {}))
