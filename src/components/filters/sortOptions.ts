export type SortOption<Value extends string = string> = {
  id: number
  /** Shown in the sheet, and the key under which the collection keeps its sort. */
  name: string
  value: Value
  isSelected: boolean
}

export const optionName = (options: readonly Pick<SortOption, 'name' | 'value'>[], value: string) =>
  options.find((option) => option.value === value)?.name ?? ''

const option = <Value extends string>(
  id: number,
  name: string,
  value: Value,
  isSelected = false,
): SortOption<Value> => ({ id, name, value, isSelected })

export const userCollectionSortByValue = [
  option(1, 'Artist', 'ARTIST'),
  option(2, 'Year', 'YEAR'),
  option(3, 'Title', 'TITLE'),
  option(4, 'Date Added', 'ADDED'),
  option(5, 'Label', 'LABEL'),
  option(6, 'Format', 'FORMAT'),
  option(7, 'Catalog Number', 'CATNO'),
  option(9, 'Maximum value', 'MAXIMUMVALUE'),
  option(10, 'Minimum value', 'MINIMUMVALUE'),
  option(11, 'Median value', 'MEDIANVALUE'),
]

export const userCollectionSortOrder = [option(1, 'Ascending', 'ASC', true), option(2, 'Descending', 'DESC')]

export const userWantListSortByValue = [
  option(1, 'Artist', 'ARTIST'),
  option(2, 'Year', 'YEAR'),
  option(4, 'Date Added', 'ADDED'),
  option(5, 'Label', 'LABEL'),
  option(6, 'Title', 'TITLE'),
  option(7, 'Catalog Number', 'CATNO'),
]

/** The REST API has its own names for sorts. */
export const userContributionSortByValue = [
  option(1, 'Date Added', 'added', true),
  option(2, 'Artist', 'artist'),
  option(3, 'Year', 'year'),
  option(4, 'Title', 'title'),
  option(5, 'Label', 'label'),
  option(6, 'Format', 'format'),
  option(7, 'Catalog Number', 'catno'),
]

export const itemsIWantSortByValue = [
  option(1, 'Date Listed', 'posted', true),
  option(2, 'Artist', 'artist'),
  option(3, 'Title', 'title'),
  option(4, 'Price', 'price'),
  option(5, 'Media Condition', 'condition'),
  option(6, 'Seller', 'seller'),
  option(7, 'Label', 'label'),
]

export const userContributionSortOrder = [
  option(1, 'Ascending', 'asc'),
  option(2, 'Descending', 'desc', true),
]

export const masterVersionsSortByValue = [
  option(1, 'Year', 'year', true),
  option(2, 'Format', 'format'),
  option(3, 'Label', 'label'),
  option(4, 'Catalog No', 'catno'),
  option(5, 'Country', 'country'),
]

export const labelReleaseSortByValue = [
  option(1, 'Artist', 'ARTIST'),
  option(2, 'Format', 'FORMAT'),
  option(3, 'Year', 'YEAR', true),
  option(4, 'Catalog Number', 'CATNO'),
]

export const artistDiscographySortByValue = [
  option(2, 'Format', 'FORMAT'),
  option(3, 'Label', 'LABEL'),
  option(4, 'Title', 'TITLE'),
  option(5, 'Year', 'YEAR', true),
]
