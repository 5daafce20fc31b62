import type { PageRow } from '../pageRow.ts'

const onRelease = { account: 'collector', startAt: '/release/7100001', roundTrips: 1 } as const

export const pages: PageRow[] = [
  {
    ...onRelease,
    name: 'Preview player',
    opener: (page) => page.getByRole('button', { name: 'Play previews' }),
    content: (page) => page.getByTestId('mini-player'),
  },
  {
    ...onRelease,
    name: 'Video player',
    opener: (page) => page.getByRole('button', { name: /^The Perennials - / }).first(),
    content: (page) => page.getByTestId('video-player-close-button'),
  },
]
