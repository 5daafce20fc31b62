import { regions } from './regions.ts'

/** Groups of countries and placeholders that have a code like a country. */
const noCountries = new Set(['CQ', 'EU', 'EZ', 'QO', 'UN', 'XA', 'XB', 'ZZ'])
const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']
const names = new Intl.DisplayNames('en', { type: 'region', fallback: 'none' })

const nameOf = (code: string) => (code === 'TR' ? 'Turkey' : names.of(code))

/** False for an outdated second code, such as UK for GB. */
const isCurrent = (code: string) => new Intl.Locale(`und-${code}`).region === code

export const countries = letters
  .flatMap((first) => letters.map((second) => first + second))
  .flatMap((code) => {
    const name = noCountries.has(code) || !isCurrent(code) ? undefined : nameOf(code)
    return name ? [{ code, name }] : []
  })
  .sort((a, b) => a.name.localeCompare(b.name))

export const isCountry = (name: string) => countries.some((country) => country.name === name)

/** States and provinces, for the countries whose addresses name one; undefined for an unknown code. */
export const regionsOf = (code: string): string[] | undefined =>
  regions[code] ?? (countries.some((country) => country.code === code) ? [] : undefined)

const shortNames: Record<string, string> = { US: 'United States', UK: 'United Kingdom' }

/** Releases and members carry "US" and "UK"; addresses and listings the full name. */
export const countryName = (name: string) => shortNames[name] ?? name
