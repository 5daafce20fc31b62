import { readdirSync } from 'node:fs'
import { defineConfig, type OxlintOverride } from 'oxlint'

/** A folder of src/ may use those of its own row and of the rows above it. */
const folders = [
  ['platform'],
  ['core'],
  ['constants', 'i18n', 'theme', 'icons', 'utils'],
  ['state'],
  ['mirror'],
  ['components', 'media'],
  ['screens'],
  ['navigation'],
  ['dev'],
]

const areas = readdirSync(new URL('src/screens', import.meta.url))

type Ban = { regex: string; message: string }

const foldersBelow = (folder: string): Ban => {
  const below = folders.slice(folders.findIndex((row) => row.includes(folder)) + 1).flat()
  return {
    regex: `^(@/|(\\.\\./)+)(${below.join('|')})(/|$)`,
    message:
      'This folder must not import that one. Move the code up, or let that folder register a listener.',
  }
}

const otherAreas = (...allowed: string[]): Ban => ({
  regex: `^(@/screens/|(\\.\\./)+(screens/)?)(${areas.filter((area) => !allowed.includes(area)).join('|')})(/|$)`,
  message:
    'An area never imports another. Open its screens with openScreen; move what both need to components/<job>/ (draws, or is a hook), state/api/ (a request) or utils/ (a pure function).',
})

const ban = (files: string, ...patterns: Ban[]): OxlintOverride => ({
  files: [files],
  rules: { 'no-restricted-imports': ['error', { patterns }] },
})

// The types can't say this: those of Node.js, which the tests need, bring the rest of Intl along.
const intlOfPhones = {
  object: 'Intl',
  allowProperties: ['Collator', 'NumberFormat', 'DateTimeFormat'],
  message: "The phones' engine lacks it.",
}

export default defineConfig({
  plugins: ['typescript', 'react', 'import', 'unicorn', 'oxc'],
  categories: { correctness: 'error' },
  ignorePatterns: ['dist', 'src/core/graphql/generated'],
  rules: {
    'import/no-cycle': 'error',
    'typescript/no-explicit-any': 'error',
    'typescript/ban-ts-comment': 'error',
    'react-hooks/rules-of-hooks': 'error',
    'react-hooks/exhaustive-deps': 'error',
    'no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
  },
  // Of several overrides that match a file, the last counts.
  overrides: [
    { files: ['src/**'], rules: { 'no-restricted-properties': ['error', intlOfPhones] } },
    {
      files: ['src/**'],
      excludeFiles: ['**/*.test.*'],
      rules: { 'typescript/no-restricted-types': ['error', { types: { object: 'Say what it holds.' } }] },
    },
    ...folders
      .slice(0, -1)
      .flat()
      .map((folder) => ban(`src/${folder}/**`, foldersBelow(folder))),
    ...areas.map((area) => ban(`src/screens/${area}/**`, foldersBelow('screens'), otherAreas(area))),
    // The one exception: the selling hub draws the seller's orders as one of its tabs.
    ban('src/screens/selling/Selling.tsx', foldersBelow('screens'), otherAreas('selling', 'orders')),
  ],
})
