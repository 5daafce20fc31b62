const ranges: [upTo: number, label: string][] = [
  [50, '0-50'],
  [100, '51-100'],
  [200, '101-200'],
  [500, '201-500'],
  [1_000, '501-1,000'],
  [5_000, '1,001-5,000'],
  [10_000, '5,001-10,000'],
]

/** The size class of a collection or wantlist. The app does not use it: `mirror/syncReports.ts` has its own classes. */
export const getRange = (count: number) => ranges.find(([upTo]) => count <= upTo)?.[1] ?? '10K+'
