// Copies the shapes that src/icons and scripts/images.ts use from the icon packages into src/icons/shapes.ts,
// so that the app includes only these few and not the packages' thousands.
import { globSync, readFileSync, writeFileSync } from 'node:fs'
import * as brands from '@fortawesome/free-brands-svg-icons'
import * as material from '@mdi/js'
import { format, resolveConfig } from 'prettier'
import SVGPathCommander from 'svg-path-commander'

const source = globSync(['src/icons/*.tsx', 'scripts/images.ts']).map((file) => readFileSync(file, 'utf8'))
const names = [...new Set(source.join().match(/(?<=['"])(mdi|fa)[A-Z]\w+(?=['"])/g))].sort()

const round = (value: number) => Math.round(value * 100) / 100

const rows = names.map((name) => {
  const brand = (brands as unknown as Record<string, { icon: unknown[] } | undefined>)[name]
  const path = brand ? brand.icon[4] : (material as unknown as Record<string, string>)[name]
  if (typeof path !== 'string') throw new Error(`No package has the shape ${name}`)
  const { x, y, width, height } = SVGPathCommander.getPathBBox(path)
  return `  ${name}: { bounds: [${[x, y, width, height].map(round).join(', ')}], path: '${path}' },`
})

const file = 'src/icons/shapes.ts'
const code = `// Made by scripts/icons.ts. Shapes "mdi...": Pictogrammers, Apache License 2.0.
// Shapes "fa...": Font Awesome Free brands, CC BY 4.0, https://fontawesome.com.
export const shapes = {
${rows.join('\n')}
} as const satisfies Record<string, { bounds: readonly [number, number, number, number]; path: string }>

export type ShapeName = keyof typeof shapes
`
writeFileSync(file, await format(code, { ...(await resolveConfig(file)), filepath: file }))
console.log(`${names.length} shapes`)
