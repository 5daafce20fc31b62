import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { arrLegalInfoData } from '@/constants/legalInfo'
import { links } from '@/platform/links'
import { LegalInfo } from './legalPages'

test('a legal document opens on the web, if the phone can open its address', async () => {
  const [first] = arrLegalInfoData.filter(({ url }) => url)
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  jest.spyOn(links, 'canOpen').mockImplementation(async (address) => address === first?.url)
  await renderScreen(LegalInfo)
  screen.getAllByRole('link').forEach((document) => fireEvent.press(document))
  await new Promise(setImmediate)
  expect(open.mock.calls).toEqual([[first?.url]])
})
