import type { Random } from '../random.ts'
import type { Scene } from './scenes.ts'
import { english, firstNames, lastNames, titleParts } from './words.ts'
import type { Tongue } from './words.ts'

/**
 * Corrects what the patterns below join badly, such as "Half a Stairs". It must only change finished names: a name that is
 * taken is drawn again, and one random draw more or less would change the whole world.
 */
const inGoodEnglish = (name: string) =>
  name
    .replace('Wolfs', 'Wolves')
    .replace('Waltzs', 'Waltzes')
    .replace(/^(Half a|One Last|Every|When the|\w+ for an? \w+) (\w+[^s])s\b/, '$1 $2')
    .replace(/^Half a (?=[AEIOU])/, 'Half an ')

/** Returns a function that never returns a name twice. After some tries it adds a word to the name. */
export function createUnique(random: Random) {
  const taken = new Set<string>()
  return (make: () => string) => {
    let name = make()
    for (let tries = 0; taken.has(name) && tries < 30; tries++) name = make()
    while (taken.has(name)) name = `${name} ${random.pick(['II', 'III', 'Trust', 'Revisited', 'Union'])}`
    taken.add(name)
    return inGoodEnglish(name)
  }
}

export type Unique = ReturnType<typeof createUnique>

export const personName = (random: Random, tongue: Tongue) =>
  `${random.pick(firstNames[tongue])} ${random.pick(lastNames[tongue])}`

const plural = (noun: string) =>
  /[^s]s$/.test(noun)
    ? noun
    : /(ss|ch|x|sh)$/.test(noun)
      ? `${noun}es`
      : /[^aeiou]y$/.test(noun)
        ? `${noun.slice(0, -1)}ies`
        : `${noun}s`

export function actName(random: Random, kind: Scene['acts'][number], tongue: Tongue, scene: Scene): string {
  const { adjectives, nouns, places } = english[scene.mood]
  const person = personName(random, tongue)
  switch (kind) {
    case 'singer':
      return person
    case 'composer':
      return person
    case 'combo':
      return `${person} ${random.pick(['Quartet', 'Trio', 'Quintet', 'Sextet', 'Orchestra', 'Group'])}`
    case 'backed singer':
      return `${person} & The ${plural(random.pick(nouns))}`
    case 'producer':
      return random.pick([
        () => `${random.pick(adjectives)} ${random.pick(nouns)}`,
        () => `${random.pick(nouns)} ${random.int(2, 99)}`,
        () => `DJ ${random.pick(firstNames[tongue])}`,
        () =>
          `${random.pick(nouns.filter((noun) => !noun.endsWith('s')))}${random.pick(['wave', 'tone', 'lab'])}`,
        () => person,
      ])()
    case 'band':
      if (tongue !== 'en' && tongue !== 'jm' && random.chance(0.5)) {
        return random.some(firstNames[tongue], 2).join(' & ')
      }
      return random.pick([
        () => `The ${random.pick(adjectives)} ${plural(random.pick(nouns))}`,
        () => `The ${plural(random.pick(nouns))}`,
        () => `${random.pick(adjectives)} ${random.pick(nouns)}`,
        () => random.some(nouns, 2).join(' & '),
        () => `${plural(random.pick(nouns))} of ${random.pick(places)}`,
      ])()
  }
}

export const makeTitle = (random: Random, tongue: Tongue, scene: Scene) =>
  inGoodEnglish(drawTitle(random, tongue, scene))

/** A title for `Unique`. */
export function drawTitle(random: Random, tongue: Tongue, scene: Scene): string {
  if (tongue !== 'en' && tongue !== 'jm' && random.chance(0.8)) {
    const { heads, tails } = titleParts[tongue]
    return `${random.pick(heads)} ${random.pick(tails)}`
  }
  const { adjectives, nouns, places } = english[scene.mood]
  const [one = '', two = ''] = random.some(nouns, 2)
  const adjective = random.pick(adjectives)
  const place = random.pick(places)
  return random.pick([
    () => `${adjective} ${one}`,
    () => `${adjective} ${plural(one)}`,
    () => `The ${one} and the ${two}`,
    () => `${one} from ${place}`,
    () =>
      `${random.pick(['Songs', 'Letters', 'Notes', 'Postcards', 'Music'])} for ${/^[AEIOU]/.test(adjective) ? 'an' : 'a'} ${adjective} ${one}`,
    () => `${random.pick(['Leaving', 'Waiting for', 'Back to', 'Goodbye,', 'Somewhere near'])} ${place}`,
    () => `No More ${plural(one)}`,
    () => `Don't Wake the ${one}`,
    () => `What the ${one} Said`,
    () => `When the ${one} Sleeps`,
    () => `${one} in the Rain`,
    () => `One Last ${one}`,
    () => `My ${adjective} ${one}`,
    () => `Between Two ${plural(one)}`,
    () => `Every ${one} Knows`,
    () => `${random.pick(['Tuesday', 'April', 'November', 'Midsummer', 'Tomorrow'])} ${one}`,
    () => `Half a ${one}`,
    () => `Somebody's ${one}`,
    () => `${plural(one)} at Dawn`,
  ])()
}
