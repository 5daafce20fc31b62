/** The refund page returns to the app through the second one. */
const APP_SCHEMES = ['dozavovive:', 'vellomiapp:']

/** Whether a page of the web site may send its visitor there: into the app, or to its browser build. */
export function isReturnLink(link: string, origin: string): boolean {
  if (!URL.canParse(link)) return false
  const { protocol, hostname } = new URL(link)
  return (
    APP_SCHEMES.includes(protocol) || (/^https?:$/.test(protocol) && hostname === new URL(origin).hostname)
  )
}
