import type { Locator, Page } from 'playwright-core'

type Row = {
  name: string
  /** Nobody is signed in without one. */
  account?: 'collector' | 'seller' | 'newcomer' | 'shopper'
  /** The address at which the app is opened, such as "/?link=...". */
  startAt?: string
  /** Commands for the local service, sent before the app is opened. */
  prepare?: (control: (order: string, body?: unknown) => Promise<unknown>) => Promise<unknown>
}

/** A page: how long it takes from the tap to its main content. */
export type PageRow = Row & {
  /** Walks to the screen before it, and gives the control that opens it. */
  opener: (page: Page) => Promise<Locator> | Locator
  content: (page: Page) => Locator
  /** How many requests must follow one another before the content can be drawn. */
  roundTrips: number
}

/** A list: how much of it stays drawn while it is scrolled. */
export type ListRow = Row & {
  /** Opens the list and waits for its first rows. */
  open: (page: Page) => Promise<void>
  /** About the height of one row. */
  rowHeight: number
  /** How many rows are scrolled through, when the list has fewer than 1,000. */
  rows?: number
}

/** What an area's file in `pages/` exports. */
export type AreaRows = { pages?: PageRow[]; lists?: ListRow[] }
