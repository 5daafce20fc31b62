export type Grade = { id: number; name: string; value: string; isSelected: boolean }

/** The first row is blank, and stands for no choice. */
const grades = (names: readonly string[]): readonly Grade[] =>
  ['', ...names].map((name, id) => ({ id, name, value: name, isSelected: id === 0 }))

const GRADES = [
  'Mint (M)',
  'Near Mint (NM or M-)',
  'Very Good Plus (VG+)',
  'Very Good (VG)',
  'Good Plus (G+)',
  'Good (G)',
  'Fair (F)',
  'Poor (P)',
]

export const availableMediaConditions = grades(GRADES)
export const availableSleeveConditions = grades([...GRADES, 'Generic', 'Not Graded', 'No Cover'])
