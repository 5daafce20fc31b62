import { pictureUrl } from '../pictures/pictureUrl.ts'
import { escapeHtml } from '../world/markup.ts'
import type { BlogPost } from '../world/types.ts'

export const articlePage = ({ title, text, picture }: BlogPost, origin: string) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)} – Vorp</title>
<style>
:root { color-scheme: light dark }
body { margin: 0 auto; max-width: 640px; font: 18px/1.6 Georgia, serif }
img { width: 100%; display: block }
main { padding: 8px 20px 40px }
h1 { font-size: 1.7em; line-height: 1.2 }
</style>
</head>
<body>
<img src="${pictureUrl(origin, picture)}" alt="">
<main><h1>${escapeHtml(title)}</h1><p>${escapeHtml(text)}</p></main>
</body>
</html>`
