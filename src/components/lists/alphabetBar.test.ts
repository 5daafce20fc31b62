import { createSideBarItems, pickSections } from './alphabetBar'

const sections = (count: number) =>
  Array.from({ length: count }, (_, place) => ({ title: `${place}`, data: [1] }))
const titles = (count: number, rule: Parameters<typeof pickSections>[1]) =>
  pickSections(sections(count), rule).map(({ title }) => Number(title))

test('a long bar keeps its ends and a fair choice of what lies between', () => {
  expect(titles(28, { most: 28 })).toHaveLength(28)
  expect(titles(40, { most: 28 })).toEqual([
    0, 1, 3, 4, 6, 7, 9, 10, 12, 13, 15, 16, 18, 19, 20, 22, 23, 25, 26, 28, 29, 31, 32, 34, 35, 37, 38, 39,
  ])
  const inWholeSteps = { most: 26, hasWholeSteps: true }
  expect(titles(27, inWholeSteps)).toEqual([...Array.from({ length: 25 }, (_, place) => place), 26])
  expect(titles(100, inWholeSteps).slice(0, 3)).toEqual([0, 4, 8])
})

test('a touch goes to the section under the finger', () => {
  const scrollToIndex = jest.fn()
  const items = createSideBarItems({
    displayedSections: pickSections(
      [
        { title: 'a', data: [1, 2, 3] },
        { title: 'b', data: [] },
        { title: 'c', data: [1, 2] },
      ],
      { most: 28 },
    ),
    itemHeight: 17,
    heightFromTop: 100,
    flatlistRef: { current: { scrollToIndex } },
    rowsBefore: 2,
  })
  const letterAt = (y: number) => items.find(({ condition }) => condition(y))?.letter

  expect([99, 100, 116, 117, 134, 150, 151].map(letterAt)).toEqual([
    undefined,
    'A',
    'A',
    undefined,
    'C',
    'C',
    undefined,
  ])
  items[2]?.handleTouch()
  expect(scrollToIndex).toHaveBeenCalledWith(expect.objectContaining({ index: 3 }))
})
