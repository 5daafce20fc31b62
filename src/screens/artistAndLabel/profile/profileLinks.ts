import { Regex } from '@/constants/regex'

export type ProfileLink = { url: string; text: string; suffix: string }

function parse(link: string) {
  try {
    const { hostname, pathname, search } = new URL(link)
    return { hostname, path: pathname + search }
  } catch {
    return { hostname: '', path: link }
  }
}

/** One row for each address. Links to the same host are told apart by the end of their paths. */
export function profileLinks(urls: readonly (string | null)[]): ProfileLink[] {
  const links = urls.map((entry) => {
    const url = (entry ?? '').trim().replace(/^http:\/\//, 'https://')
    return { url, ...parse(url) }
  })
  return links.map(({ url, hostname, path }) => {
    const isShared = links.filter((other) => other.hostname === hostname).length > 1
    const segment = path.split('/').pop()
    return {
      url,
      text: Regex.urlRegex.exec(url)?.[1] ?? '',
      suffix: isShared && segment ? `[${segment}]` : '',
    }
  })
}
