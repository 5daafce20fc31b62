const APP_SCHEME = 'dozavovive:'

/** Whether a page of the web site may send its visitor there: into the app, or to its browser build. */
export function isReturnLink(link: string, origin: string): boolean {
  if (!URL.canParse(link)) return false
  const { protocol, hostname } = new URL(link)
  return protocol === APP_SCHEME || (/^https?:$/.test(protocol) && hostname === new URL(origin).hostname)
}
