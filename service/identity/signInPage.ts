import { escapeHtml } from '../world/markup.ts'

export type SignInPage = {
  view: 'sign-in' | 'sign-up'
  username?: string
  email?: string
  /** What went wrong with the last attempt. */
  error?: string
}

const sampleAccounts = [
  ['collector', '1,200 records, a wantlist and purchases'],
  ['seller', 'listings, orders and offers'],
  ['shopper', 'items from seven sellers in the cart, two taxes'],
  ['newcomer', 'nothing yet'],
] as const

const style = `
:root { color-scheme: light dark; --ground: #f6f4ef; --card: #fff; --ink: #1b1b1b; --soft: #5d5a55; --line: #77736c; --accent: #1b1b1b; --on-accent: #fff; --error: #a4161a }
@media (prefers-color-scheme: dark) { :root { --ground: #121212; --card: #1e1e1e; --ink: #f4f1ea; --soft: #b5b0a6; --line: #8a857b; --accent: #f4f1ea; --on-accent: #151515; --error: #ff9d94 } }
* { box-sizing: border-box }
body { margin: 0; min-height: 100dvh; background: var(--ground); color: var(--ink); font: 16px/1.45 system-ui, sans-serif; display: grid; place-items: center; padding: 24px 16px }
main { width: 100%; max-width: 400px }
.disc { display: block; width: 84px; height: 84px; margin: 0 auto 16px }
h1 { font-size: 26px; line-height: 1.2; margin: 0 0 4px; text-align: center }
.lead { margin: 0 0 24px; text-align: center; color: var(--soft) }
form { background: var(--card); border-radius: 16px; padding: 20px; display: grid; gap: 16px }
label { display: grid; gap: 6px; font-weight: 600 }
input { font: inherit; color: inherit; background: transparent; width: 100%; min-height: 48px; padding: 10px 12px; border: 1px solid var(--line); border-radius: 10px }
button { font: inherit; cursor: pointer }
.main { min-height: 50px; border: 0; border-radius: 999px; background: var(--accent); color: var(--on-accent); font-weight: 700 }
:focus-visible { outline: 3px solid #3d7dd8; outline-offset: 2px }
.error { margin: 0; color: var(--error); font-weight: 600 }
.other { display: block; text-align: center; padding: 14px; color: inherit }
h2 { font-size: 15px; margin: 12px 0 8px }
ul { list-style: none; margin: 0; padding: 0; display: grid; gap: 8px }
li button { width: 100%; min-height: 48px; text-align: left; border: 1px solid var(--line); border-radius: 12px; background: transparent; color: inherit; padding: 8px 14px }
li span { color: var(--soft); display: block; font-size: 14px }
.note { color: var(--soft); font-size: 14px; margin: 8px 0 0 }
`

const disc = `<svg class="disc" viewBox="0 0 84 84" aria-hidden="true"><circle cx="42" cy="42" r="41" fill="#161616" stroke="#4a4a4a"/><g fill="none" stroke="#4a4a4a"><circle cx="42" cy="42" r="36"/><circle cx="42" cy="42" r="30"/><circle cx="42" cy="42" r="24"/></g><circle cx="42" cy="42" r="16" fill="#f26419"/><circle cx="42" cy="42" r="3" fill="#f6f4ef"/></svg>`

// Fills the form with a sample account; without scripts the names can still be typed.
const script = `
for (const button of document.querySelectorAll('[data-account]')) button.addEventListener('click', () => {
  const form = document.forms[0]
  form.username.value = form.password.value = button.dataset.account
  form.querySelector('.main').focus()
})`

const page = (title: string, content: string) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} – Vellomi</title>
<style>${style}</style>
</head>
<body><main>${disc}<h1>${title}</h1>${content}</main></body>
</html>`

export function drawSignInPage({ view, username = '', email = '', error }: SignInPage) {
  const isSignUp = view === 'sign-up'
  const problem = error ? `<p class="error" role="alert">${escapeHtml(error)}</p>` : ''
  const name = `<label>Username<input name="username" value="${escapeHtml(username)}" autocomplete="username" autocapitalize="none" spellcheck="false" required maxlength="30"></label>`
  const address = `<label>Email<input name="email" type="email" value="${escapeHtml(email)}" autocomplete="email" required></label>`
  const password = `<label>Password<input name="password" type="password" autocomplete="${isSignUp ? 'new-password' : 'current-password'}" required></label>`
  const action = `<button class="main" name="view" value="${view}">${isSignUp ? 'Create account' : 'Sign in'}</button>`
  const form = `<form method="post">${problem}${name}${isSignUp ? address : ''}${password}${action}</form>`
  if (isSignUp) {
    return page(
      'Create your account',
      `<p class="lead">Keep track of your records and find new ones.</p>${form}<a class="other" href="?view=sign-in">I have an account</a>`,
    )
  }
  const accounts = sampleAccounts.map(
    ([account, text]) =>
      `<li><button type="button" data-account="${account}"><b>${account}</b><span>${text}</span></button></li>`,
  )
  return page(
    'Welcome back',
    `<p class="lead">Sign in to your collection.</p>${form}<a class="other" href="?view=sign-up">Create an account</a>` +
      `<h2>Sample accounts</h2><ul>${accounts.join('')}</ul>` +
      `<p class="note">The password is the same as the name.</p><script>${script}</script>`,
  )
}

export const drawProblemPage = (text: string) =>
  page('That did not work', `<p class="lead">${escapeHtml(text)}</p>`)

/** Where the browser ends after a sign-in: tells the app's window, which then closes this one. */
export const signedInPage = `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>Signed in – Vellomi</title>
<style>:root { color-scheme: light dark } body { font: 17px/1.5 system-ui, sans-serif; padding: 32px; text-align: center }</style></head>
<body><main><h1>Done</h1><p>You can close this window.</p></main>
<script>if (opener) { opener.postMessage(location.href, location.origin); close() }</script></body>
</html>`
