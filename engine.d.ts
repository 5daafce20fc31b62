// The array methods of ES2023 that the phones' engine has. TypeScript's own list comes with `toSorted`, which it lacks.
interface ArraysOfPhones<T> {
  findLast<S extends T>(test: (value: T, index: number) => value is S): S | undefined
  findLast(test: (value: T, index: number) => unknown): T | undefined
  findLastIndex(test: (value: T, index: number) => unknown): number
  toReversed(): T[]
  toSpliced(start: number, deleteCount?: number, ...items: T[]): T[]
  with(index: number, value: T): T[]
}

interface Array<T> extends ArraysOfPhones<T> {}
interface ReadonlyArray<T> extends ArraysOfPhones<T> {}
