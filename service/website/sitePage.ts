import { escapeHtml } from '../world/markup.ts'

/** A plain page of the web site. `content` is HTML. With `next` it leads there by itself. */
export const sitePage = (title: string, content: string, next?: string) => ({
  headers: { 'Content-Type': 'text/html; charset=utf-8' },
  body: `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
${next ? `<meta http-equiv="refresh" content="0;url=${escapeHtml(next)}">` : ''}
<title>${escapeHtml(title)}</title>
<style>
:root { color-scheme: light dark }
body { margin: 0 auto; max-width: 420px; padding: 32px 20px; font: 17px/1.5 system-ui, sans-serif }
h1 { font-size: 1.5em; line-height: 1.25 }
button, a.button { display: block; box-sizing: border-box; width: 100%; min-height: 48px; margin: 12px 0; padding: 10px; border: 1px solid currentColor; border-radius: 24px; font: inherit; text-align: center; text-decoration: none; color: inherit; background: none }
button { border: 0; font-weight: 600; color: #fff; background: #0b5cad }
</style>
</head>
<body><main><h1>${escapeHtml(title)}</h1>${content}</main></body>
</html>`,
})

export const button = (text: string) => `<form method="post"><button>${escapeHtml(text)}</button></form>`

export const link = (text: string, address: string) =>
  `<a class="button" href="${escapeHtml(address)}">${escapeHtml(text)}</a>`
