// Takes away what Node.js has and the phones' engine lacks. The types know that of our code, but not of the packages.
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
