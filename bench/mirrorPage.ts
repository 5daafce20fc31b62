type Milliseconds = Promise<number>

/** What the page of `mirrorApp.tsx` offers `mirror.bench.ts`, as `window.bench`. */
export type MirrorPage = {
  signIn(): void
  fetchPages(): Promise<void>
  download(): Promise<{ time: number; longestTask: number }>
  saved(): Promise<void>
  openDatabase(): Promise<unknown>
  readBlocks(): Promise<number>
  count(): number
  plainView(): Milliseconds
  view(): Milliseconds
  changeOneCopy(): Milliseconds
  addOneCopy(): Milliseconds
  hurryClock(): void
  timed(work: () => unknown): Milliseconds
}
