import { createRandom } from '../world/random.ts'

const RATE = 11_025
const SECONDS = 30
const HEADER = 44

const scales = [
  [0, 2, 3, 5, 7, 8, 10],
  [0, 2, 4, 5, 7, 9, 11],
  [0, 2, 3, 5, 7, 9, 10],
]
const progressions = [
  [0, 5, 3, 4],
  [0, 3, 4, 3],
  [0, 2, 5, 4],
  [0, 4, 5, 3],
]

/** Half a minute of music as a WAV file: bass, chords and a plucked melody, always the same for one track. */
export function composePreview(seed: number): Buffer {
  const random = createRandom(seed)
  const scale = random.pick(scales)
  const chords = random.pick(progressions)
  const root = random.int(40, 50)
  const beat = 60 / random.int(78, 128)
  const pitch = (step: number) => {
    const octave = Math.floor(step / scale.length)
    const key = root + octave * 12 + (scale[step % scale.length] ?? 0)
    return 440 * 2 ** ((key - 69) / 12)
  }

  const samples = new Float32Array(RATE * SECONDS)
  const play = (start: number, length: number, frequency: number, volume: number, decay: number) => {
    const first = Math.floor(start * RATE)
    const last = Math.min(samples.length, Math.floor((start + length) * RATE))
    const step = (2 * Math.PI * frequency) / RATE
    for (let i = first; i < last; i++) {
      const age = i - first
      const rise = Math.min(1, age / 90) * Math.min(1, (last - i) / 90)
      const wave = Math.sin(age * step) + 0.35 * Math.sin(age * step * 2) + 0.12 * Math.sin(age * step * 3)
      samples[i] = (samples[i] ?? 0) + wave * volume * rise * Math.exp((-decay * age) / RATE)
    }
  }
  const melody = Array.from({ length: 16 }, () => (random.chance(0.7) ? random.int(14, 22) : null))
  for (let bar = 0; bar * beat * 4 < SECONDS; bar++) {
    const start = bar * beat * 4
    const chord = chords[bar % chords.length] ?? 0
    for (const note of [0, 2, 4]) play(start, beat * 4, pitch(chord + note + 7), 0.06, 0.3)
    for (const at of [0, 1.5, 2, 3]) play(start + at * beat, beat, pitch(chord), 0.22, 3)
    if (bar >= 2) {
      for (let eighth = 0; eighth < 8; eighth++) {
        const note = melody[((bar % 2) * 8 + eighth) % melody.length]
        if (note) play(start + (eighth * beat) / 2, beat, pitch(note), 0.13, 5)
      }
    }
  }

  const file = Buffer.alloc(HEADER + samples.length)
  file.write('RIFF', 0)
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(RATE, 28)
  file.writeUInt16LE(1, 32)
  file.writeUInt16LE(8, 34)
  file.write('data', 36)
  file.writeUInt32LE(samples.length, 40)
  samples.forEach(
    (sample, i) => (file[HEADER + i] = 128 + Math.round(Math.max(-1, Math.min(1, sample)) * 127)),
  )
  return file
}
