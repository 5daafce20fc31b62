import { pictures } from '../pictures.ts'
import { pressingCountries } from './pressings.ts'
import type { Random } from '../random.ts'
import type { Label, World } from '../types.ts'
import { labelWords } from './words.ts'

const LABELS = 150

const kinds = ['Independent label', 'Record company', 'Small label', 'Label and record shop']
const remarks = [
  'Known for plain sleeves and careful pressings.',
  'Its first hundred records are collected as a series.',
  'Run by two friends and a dog.',
  'The archive was opened again for a row of reissues.',
]

/** Fills the labels, some of which belong to others. */
export function createLabels(world: World, random: Random): Label[] {
  let id = 100
  const add = (name: string, parentId: number | null) => {
    id += random.int(5, 900)
    const country = random.pick(pressingCountries)
    const slug = name.toLowerCase().replace(/[^a-z0-9]+/g, '')
    const label: Label = {
      id,
      name,
      profile: `${random.pick(kinds)} from ${country}, founded in ${random.int(1954, 2012)}. ${random.pick(remarks)}`,
      contact: `${name}\n${random.int(1, 240)} Mill Lane\n${country}\n\ninfo@${slug}.example`,
      parentId,
      subLabelIds: [],
      urls: [`https://${slug}.example`],
      images: pictures('logo', id, 1),
      country,
    }
    world.labels.set(id, label)
    return label
  }
  const endings = ['Records', 'Recordings', 'Music', 'Discos', 'Sound', 'Schallplatten', 'Editions']
  const names = labelWords.flatMap((word) => random.some(endings, 3).map((ending) => `${word} ${ending}`))
  for (const name of random.some(names, LABELS)) {
    const parent = random.chance(0.2) ? random.pick([...world.labels.values(), null]) : null
    const label = add(name, parent && parent.parentId === null ? parent.id : null)
    if (label.parentId !== null) world.labels.get(label.parentId)?.subLabelIds.push(label.id)
  }
  return [...world.labels.values()]
}
