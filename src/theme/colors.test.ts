import { type ColorSet, colors, darkColors, lightColors } from './colors'

test('both modes have the same names', () => {
  expect(Object.keys(darkColors).sort()).toEqual(Object.keys(lightColors).sort())
  // No name may go missing.
  expect(Object.keys(lightColors).length).toBeGreaterThanOrEqual(396)
})

test.each<[name: keyof ColorSet, light: string, dark: string]>([
  ['redBE3723', '#BE3723', '#BE3723'],
  ['skyBlue87ceeb89', '#87ceeb89', '#87ceeb89'],
  ['white', '#ffffff', '#000000'],
  ['primary', '#007AFF', '#fff'],
  ['yellow400', '#fac515', '#eaaa08'],
  ['backgroundBackground1', '#f3f3f3', '#202020'],
  ['linkPrimaryEnabled', '#000000', '#ffffffe6'],
  ['elevationOutlined', '#e5e5e5', '#555555'],
  ['infoDark 2', '#164d64', '#1d6583'],
])('%s is %s in light mode and %s in dark mode', (name, light, dark) => {
  expect([lightColors[name], darkColors[name]]).toEqual([light, dark])
})

test('every token leads to a colour', () => {
  const values = [...Object.values(lightColors), ...Object.values(darkColors)]
  expect(values.filter((value) => value.startsWith('{'))).toEqual([])
})

test('the older table keeps its own colours and lacks the newer names', () => {
  expect(colors).toMatchObject({ textPrimary: '#31312F', greyE4E3DB: '#E4E3DB', grey6C6B68: '#6C6B68' })
  expect(colors).not.toHaveProperty('statusBarBackground')
})
