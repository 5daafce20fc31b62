import {
  AmazonIcon,
  BandCampUIcon,
  DefaultLinkIcon,
  DiskIcon,
  FaceBookSquareIcon,
  GoogleIcon,
  IMDBIcon,
  InstagramIcon,
  LastFMIcon,
  LinkedInIcon,
  MixCloudIcon,
  PinterestIcon,
  RedItSquareIcon,
  SnapChatIcon,
  SoundCloudIcon,
  TumblrIcon,
  TwitchIcon,
  TwitterIcon,
  VimeoSquareIcon,
  VineIcon,
  WikipediaIcon,
  WordPressIcon,
  YouTubePlayIcon,
} from '@/icons'
import { useTheme } from '@/theme/ThemeProvider'

/** The first row whose text occurs in a link's host wins. */
const iconsByHost = [
  ['google.', GoogleIcon],
  ['facebook.com', FaceBookSquareIcon],
  ['twitter.com', TwitterIcon],
  ['instagram.com', InstagramIcon],
  ['youtube.com', YouTubePlayIcon],
  ['wikipedia.', WikipediaIcon],
  ['vello.mi', DiskIcon],
  ['vellomi', DiskIcon],
  ['vine.co', VineIcon],
  ['last.fm', LastFMIcon],
  ['soundcloud.com', SoundCloudIcon],
  ['tumblr.com', TumblrIcon],
  ['pinterest.com', PinterestIcon],
  ['imdb.com', IMDBIcon],
  ['vimeo.com', VimeoSquareIcon],
  ['linkedin.com', LinkedInIcon],
  ['twitch.tv', TwitchIcon],
  ['wordpress.com', WordPressIcon],
  ['snapchat', SnapChatIcon],
  ['reddit.com', RedItSquareIcon],
  ['amazon.', AmazonIcon],
  ['bandcamp.com', BandCampUIcon],
  ['mixcloud.com', MixCloudIcon],
] as const

const hostOf = (link: string) => {
  try {
    return new URL(link).host
  } catch {
    return ''
  }
}

/** The logo of the site that a link leads to. */
export function IconsLinks({ link }: { link: string }) {
  const { colors } = useTheme()
  const host = hostOf(link)
  const Icon = iconsByHost.find(([fragment]) => host.includes(fragment))?.[1] ?? DefaultLinkIcon
  return <Icon color={colors.primaryMain} />
}
