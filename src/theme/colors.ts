import { keysOf, recordOf } from '@/utils/record'
import { palette } from './palettes'
import { darkColorsFromJson, lightColorsFromJson } from './tokens'

/** Each of these names ends with its hex value. */
const spelledColors = [
  'greyF5F5F5',
  'black151522',
  'black2A1E09',
  'grey7F7F7F',
  'greyD3D3D3',
  'greyF5F4ED',
  'greyE0E0E0',
  'greyF3F3F3',
  'greyEEEEEE',
  'greyE6E6E6',
  'skyBlue87ceeb',
  'skyBlue87ceeb89',
  'green78BB5E',
  'darkblue405B78',
  'blue2653D9',
  'blueEFF8FB',
  'greya2a2a2',
  'darkBlue01829D',
  'blue0F2157',
  'blueE9EEFB',
  'greyCCCCCC',
  'greyDDDDDD',
  'grey00000080',
  'yellowFAEE8F',
  'yellowFCF5C0',
  'lightPinkF2DDDA',
  'dff2d9',
  'green1d3913',
  'blue4080bf',
  'whiteecf2f9',
  'whitef2ecd9',
  'grey393013',
  'f2ddd9',
  'brown391a13',
  'ececf9',
  'blue4040bf',
  'green60bf40',
  'E56000',
  'brown736026',
  'grayE5E5E5',
  'grayF3F3F3',
  'grey6E6E6E',
  'shadow1c1c1c14',
  'gray454442',
  'CECDC6',
  'pinkFFCCCC',
  'blueD4DDF7',
  'orangeFFF0E5',
  'green00800B',
  'B2DDFF',
  'FF974D',
  'blue0033CC25',
  'gray20201F1A',
  'FFD3B3',
  'black20201F',
  'gray0000000D',
  'green004D06',
  'whiteFBFBF8',
  'borderA7A6A0',
  'fff5ee',
  'EEF1E2',
  'gray6E6E6E',
  'green58661C',
  'green027A48',
  'redFFF2EF',
  'redBE3723',
  'orangeFFF1E5',
] as const

const sharedColors = {
  lockedWhite: '#FFFFFF',
  lockedBlack: '#000000',
  lockedDark: '#323232',
  text: '#202124',
  secondary: '#0033CC',
  muted: '#f1f3f4',
  grey1: '#333333',
  grey2: '#666666',
  grey3: '#999999',
  grey4: '#666666',
  greyF4F34: '#f4f3f4',
  whiteSmoke: '#FFFAFA',
  red: '#CC0000',
  transparent: 'transparent',
  navyBlue: '#2F8EFB',
  blue: '#0000FF',
  borderBlack: '#0000001a',
  linkText: '#0033CC',
  yellow: '#F5DF2E',
  whiteBack: 'rgba(255, 255, 255, 0.1)',
  redShadow: '#FFE5E6',
  greenShadow: '#E5FFE8',
  greenShadow26: '#00800B26',
  interactive: '#175CD3',
  blueShadow: '#EFF8FF',
  cc6600: '#B95703',
  shareProfileBlack: '#0f1010',
  shareProfileBlue: '#308090',
  shareProfileBeige: '#ccc8b1',
  shareProfileYellow: '#e2d175',
  shareProfileRed: '#c73d2c',
  componentAlertInfo: '#226270',
  appBarDefaultFill: palette.grey[25],
  alertErrorBackground: palette.red[25],
  alertWarningBackground: palette.orange[25],
  alertInfoBackground: palette.blue[25],
  alertSuccessBackground: palette.green[25],
  snackbarFill: '#323232',
}

/** Each colour in light mode and in dark mode. */
const modeColors = {
  lockedLight: ['#ffffff', '#F5F5F5'],
  darkModeContent: ['#EEEEEE', '#202020'],
  primary: ['#007AFF', '#fff'],
  black: ['#000000', '#FFFFFF'],
  black0f0f0f: ['#0f0f0f', '#FFFFFF'],
  black31312F: ['#31312F', '#F5F4EC'],
  grey8: ['#888888', '#dddddd'],
  grey555555: ['#555555', '#AAAAAA'],
  greyF8F8F7: ['#F8F8F7', '#202020'],
  grey6C6B68: ['#6C6B68', '#AAAAAA'],
  grey202020: ['#F5F4ED', '#202020'],
  greyE4E3DB: ['#6C6B68', '#E4E3DB'],
  white: ['#ffffff', '#000000'],
  headerF2F2F2: ['#F2F2F2', '#202020'],
  borderColor: ['#E5E5E5', '#555555'],
  borderBase: ['rgba(0, 0, 0, 0.1)', 'rgba(255, 255, 255, 1)'],
  borderBase2: ['rgba(0, 0, 0, 0.5)', 'rgba(255, 255, 255, 0.5)'],
  borderBase3: ['rgba(0, 0, 0, 0.3)', 'rgba(255, 255, 255, 0.3)'],
  borderBase6: ['rgba(0,0,0,0.6)', 'rgba(255,255,255,0.6)'],
  borderBase9: ['rgba(0,0,0,0.9)', 'rgba(255,255,255,0.9)'],
  lightIconPrimary: ['#31312F', '#F5F4EC'],
  darkIconPrimary: ['#F5F4EC', '#31312F'],
  gray6C6B68: ['#6C6B68', '#dfded8'],
  grayE4E3DB: ['#E4E3DB', '#BDBDBD'],
  E4E3DB: ['#E4E3DB', '#101010'],
  '#f5f4ec': ['#f5f4ec', '#31312f'],
  '#31312f': ['#31312f', '#f5f4ec'],
  black0A0A09: ['#0A0A09', '#F5F5F0'],
  background: ['#ffffff', '#121212'],
  defaultHoverFill: ['rgba(0, 0, 0, 0.12)', 'rgba(255, 255, 255, 0.12)'],
  yellow400: [palette.yellow[400], palette.yellow[500]],
  statusBarBackground: ['#F3F3F3', '#202020'],
} satisfies Record<string, [light: string, dark: string]>

const hueWord =
  /^(sky|dark|light)?(grey|gray|black|white|blue|green|yellow|red|orange|pink|brown|shadow|border)/i

const handWrittenColors = (mode: 0 | 1) => ({
  ...recordOf(spelledColors, (name) => `#${name.replace(hueWord, '')}`),
  ...sharedColors,
  ...recordOf(keysOf(modeColors), (name) => modeColors[name][mode]),
})

const lightHandWritten = handWrittenColors(0)

export type ColorSet = typeof lightHandWritten &
  typeof lightColorsFromJson & { statusBarContent: 'dark-content' | 'light-content' }

export const lightColors: ColorSet = {
  ...lightHandWritten,
  ...lightColorsFromJson,
  statusBarContent: 'dark-content',
}

export const darkColors: ColorSet = {
  ...handWrittenColors(1),
  ...darkColorsFromJson,
  statusBarContent: 'light-content',
}

/** The older table, `colors`, lacks these. */
const newerColors = [
  'lockedWhite',
  'lockedBlack',
  'lockedLight',
  'lockedDark',
  'darkModeContent',
  'grey202020',
  'blue',
  'greyDDDDDD',
  'borderColor',
  'borderBase3',
  'appBarDefaultFill',
  'alertErrorBackground',
  'alertWarningBackground',
  'alertInfoBackground',
  'alertSuccessBackground',
  'snackbarFill',
  'defaultHoverFill',
  'yellow400',
  'statusBarBackground',
] as const

type LegacyName = Exclude<keyof typeof lightHandWritten, (typeof newerColors)[number]>

const newerNames: ReadonlySet<string> = new Set(newerColors)

const isLegacyName = (name: string): name is LegacyName => !newerNames.has(name)

/** The older table, for what looks the same in both modes. New code takes its colours from the two sets. */
export const colors = {
  ...recordOf(keysOf(lightHandWritten).filter(isLegacyName), (name) => lightHandWritten[name]),
  greyE4E3DB: '#E4E3DB',
  background: '#fff',
  primaryMain: '#007AFF',
  textPrimary: '#31312F',
  textSecondary: '#6C6B68',
  secondaryMain: '#EEEEEE',
  borderLight: '#E0E0E0',
  defaultBackground: '#ffffff',
  green126347: '#126347',
  shadow1c1c1d: '#1c1c1d',
}
