// Removes what Node.js has and the phones' engine lacks. Types and linter forbid it in the app's code, but not in packages.
const iterator = Object.getPrototypeOf(Object.getPrototypeOf([].values()))
const intlOfPhones = ['Collator', 'NumberFormat', 'DateTimeFormat', 'getCanonicalLocales']

const lacking = [
  [Array.prototype, ['toSorted']],
  [Array, ['fromAsync']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [RegExp, ['escape']],
  [iterator, 'map filter take drop flatMap reduce toArray forEach some every find'.split(' ')],
  [Intl, Object.getOwnPropertyNames(Intl).filter((name) => !intlOfPhones.includes(name))],
] as const

for (const [owner, names] of lacking) for (const name of names) Reflect.deleteProperty(owner, name)
