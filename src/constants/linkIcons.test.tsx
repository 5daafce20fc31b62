import { render } from '@testing-library/react-native'
import { DefaultLinkIcon, DiskIcon, GoogleIcon, SnapChatIcon, TumblrIcon } from '@/icons'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { IconsLinks } from './linkIcons'

jest.mock('@/platform/outside')

test.each([
  ['https://www.google.co.uk/search?q=vinyl', GoogleIcon],
  ['https://somebody.tumblr.com', TumblrIcon],
  ['https://vellomi.tumblr.com', DiskIcon],
  ['https://www.snapchat.example', SnapChatIcon],
  ['https://example.com/tumblr.com', DefaultLinkIcon],
  ['no address', DefaultLinkIcon],
])('%s', (link, Icon) => {
  const { UNSAFE_getByType } = render(<IconsLinks link={link} />, { wrapper: ThemeProvider })
  UNSAFE_getByType(Icon)
})
