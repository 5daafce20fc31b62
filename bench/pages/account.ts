import type { Page } from 'playwright-core'
import type { PageRow } from '../pageRow.ts'

const profileTab = (page: Page) => page.getByRole('tab', { name: 'Profile' })

async function settingsButton(page: Page) {
  await profileTab(page).click()
  await page.getByText('My public profile').waitFor()
  return page.getByTestId('profile-settings-button')
}

export const pages: PageRow[] = [
  {
    name: 'account profile',
    account: 'collector',
    opener: profileTab,
    content: (page) => page.getByText('My public profile'),
    roundTrips: 1,
  },
  {
    name: 'settings',
    account: 'collector',
    opener: settingsButton,
    content: (page) => page.getByRole('heading', { name: 'App settings' }),
    roundTrips: 0,
  },
]
