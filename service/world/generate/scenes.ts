import type { Genre, Style } from '../types.ts'
import type { english, Tongue } from './words.ts'

type ActKind = 'band' | 'singer' | 'producer' | 'combo' | 'backed singer' | 'composer'

/** Where music of one kind comes from, and how its makers call themselves. */
export type Scene = {
  genre: string
  styles: string[]
  tongues: Tongue[]
  mood: keyof typeof english
  from: number
  to: number
  acts: ActKind[]
}

export const scenes: Scene[] = [
  {
    genre: 'Rock',
    styles: ['Psychedelic Rock', 'Garage Rock', 'Prog Rock', 'Krautrock'],
    tongues: ['en', 'en', 'en', 'de', 'sv', 'it'],
    mood: 'rock',
    from: 1966,
    to: 1979,
    acts: ['band', 'band', 'band', 'backed singer'],
  },
  {
    genre: 'Rock',
    styles: ['Post-Punk', 'Indie Rock', 'Alternative Rock', 'Shoegaze', 'New Wave'],
    tongues: ['en', 'en', 'en', 'fr', 'de', 'sv'],
    mood: 'rock',
    from: 1978,
    to: 2024,
    acts: ['band', 'band', 'band', 'singer'],
  },
  {
    genre: 'Electronic',
    styles: ['Techno', 'House', 'Deep House', 'Electro', 'Breakbeat'],
    tongues: ['en', 'en', 'de', 'fr'],
    mood: 'machine',
    from: 1986,
    to: 2025,
    acts: ['producer', 'producer', 'producer', 'singer'],
  },
  {
    genre: 'Electronic',
    styles: ['Ambient', 'Synth-pop', 'Downtempo', 'IDM', 'Berlin-School'],
    tongues: ['en', 'de', 'ja', 'it'],
    mood: 'machine',
    from: 1974,
    to: 2025,
    acts: ['producer', 'singer', 'band'],
  },
  {
    genre: 'Jazz',
    styles: ['Hard Bop', 'Modal', 'Soul-Jazz', 'Free Jazz', 'Fusion', 'Contemporary Jazz'],
    tongues: ['en', 'en', 'en', 'ja', 'sv', 'fr', 'de'],
    mood: 'smoke',
    from: 1956,
    to: 2024,
    acts: ['combo', 'combo', 'singer'],
  },
  {
    genre: 'Funk / Soul',
    styles: ['Soul', 'Funk', 'Disco', 'Rhythm & Blues', 'Neo Soul'],
    tongues: ['en'],
    mood: 'soul',
    from: 1963,
    to: 2022,
    acts: ['backed singer', 'singer', 'band'],
  },
  {
    genre: 'Hip Hop',
    styles: ['Boom Bap', 'Jazzy Hip-Hop', 'Instrumental', 'Conscious'],
    tongues: ['en', 'en', 'fr', 'ja'],
    mood: 'street',
    from: 1987,
    to: 2024,
    acts: ['producer', 'band', 'producer'],
  },
  {
    genre: 'Reggae',
    styles: ['Roots Reggae', 'Dub', 'Rocksteady', 'Lovers Rock', 'Dancehall'],
    tongues: ['jm', 'jm', 'jm', 'en'],
    mood: 'roots',
    from: 1966,
    to: 2010,
    acts: ['backed singer', 'singer', 'band'],
  },
  {
    genre: 'Latin',
    styles: ['Bossa Nova', 'Samba', 'MPB', 'Cumbia', 'Salsa'],
    tongues: ['pt', 'pt', 'es', 'es'],
    mood: 'soul',
    from: 1959,
    to: 2018,
    acts: ['singer', 'combo', 'singer'],
  },
  {
    genre: 'Folk, World, & Country',
    styles: ['Folk', 'Country', 'Highlife', 'Afrobeat', 'Celtic'],
    tongues: ['en', 'en', 'yo', 'yo', 'sv'],
    mood: 'field',
    from: 1961,
    to: 2023,
    acts: ['singer', 'backed singer', 'band'],
  },
  {
    genre: 'Pop',
    styles: ['City Pop', 'Chanson', 'Ballad', 'Europop', 'Indie Pop'],
    tongues: ['ja', 'fr', 'it', 'en'],
    mood: 'soul',
    from: 1964,
    to: 2025,
    acts: ['singer', 'singer', 'band'],
  },
  {
    genre: 'Classical',
    styles: ['Modern', 'Contemporary', 'Impressionist', 'Baroque'],
    tongues: ['de', 'fr', 'it', 'en'],
    mood: 'smoke',
    from: 1958,
    to: 2021,
    acts: ['composer'],
  },
  {
    genre: 'Blues',
    styles: ['Chicago Blues', 'Country Blues', 'Electric Blues'],
    tongues: ['en'],
    mood: 'field',
    from: 1955,
    to: 2012,
    acts: ['singer', 'backed singer'],
  },
  {
    genre: 'Stage & Screen',
    styles: ['Soundtrack', 'Score', 'Theme'],
    tongues: ['it', 'fr', 'en', 'de'],
    mood: 'screen',
    from: 1960,
    to: 2022,
    acts: ['composer', 'singer'],
  },
]

export const countriesOf: Record<Tongue, string[]> = {
  en: ['US', 'US', 'UK', 'UK', 'Canada', 'Australia'],
  de: ['Germany'],
  fr: ['France'],
  it: ['Italy'],
  es: ['Spain', 'Colombia', 'Mexico'],
  pt: ['Brazil', 'Brazil', 'Portugal'],
  ja: ['Japan'],
  sv: ['Sweden'],
  yo: ['Nigeria'],
  jm: ['Jamaica'],
}

const genreDescriptions: Record<string, string> = {
  Rock: 'Electric guitars, a backbeat and a voice that means it: rock grew out of rhythm and blues in the 1950s and has split into new branches in every decade since.',
  Electronic:
    'Music made with synthesizers, drum machines and computers, from the first tape studios to the clubs of today.',
  Jazz: 'Born in New Orleans and at home everywhere, jazz lives from improvisation, swing and the sound of each player.',
  'Funk / Soul':
    'Gospel voices, tight horns and the weight on the first beat: music for the heart, the hips and the dance floor.',
  'Hip Hop': 'Two turntables and a microphone started it: rhymes and beats cut from the records of others.',
  Reggae: 'The off-beat of Kingston, with heavy bass, sweet harmonies and the studio as an instrument.',
  Latin: 'Rhythms from Havana to Recife, for parades, for dance halls and for quiet evenings by the sea.',
  'Folk, World, & Country':
    'Songs handed down, rewritten and carried on, with the instruments that were at hand.',
  Pop: 'Melodies that stay: songs of three minutes for the radio, for the jukebox and for singing along.',
  Classical:
    'Composed music from the Baroque to the present day, in recordings by soloists, ensembles and orchestras.',
  Blues: 'Twelve bars, three chords and the truth, from the porches of the Delta to the clubs of Chicago.',
  'Stage & Screen':
    'Music written for films, television, theatre and everything else that moves in front of an audience.',
}

export function createGenres(): { genres: Genre[]; styles: Style[] } {
  const stylesOf = new Map<string, Set<string>>()
  for (const scene of scenes) {
    const styles = stylesOf.get(scene.genre) ?? new Set()
    scene.styles.forEach((style) => styles.add(style))
    stylesOf.set(scene.genre, styles)
  }
  const genres = [...stylesOf].map(([name, styles], i) => ({
    id: i + 1,
    name,
    description: genreDescriptions[name] ?? '',
    styles: [...styles].sort(),
  }))
  const styles = genres.flatMap((genre) =>
    genre.styles.map((name) => ({
      name,
      genre: genre.name,
      description: `${name} is one of the styles of ${genre.name}. The records below show where it came from and where it went.`,
    })),
  )
  return { genres, styles: styles.map((style, i) => ({ id: i + 1, ...style })) }
}
