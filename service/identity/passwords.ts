import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'
import { promisify } from 'node:util'
import type { User } from '../world/types.ts'

const derive = promisify<string, string, number, Buffer>(scrypt)
const KEY_LENGTH = 32

export async function hashPassword(password: string) {
  const salt = randomBytes(16).toString('hex')
  return `${salt}:${(await derive(password, salt, KEY_LENGTH)).toString('hex')}`
}

export async function isPassword(user: User, password: string): Promise<boolean> {
  if (user.passwordHash === null) return !user.staff && password === user.username
  const [salt = '', hash = ''] = user.passwordHash.split(':')
  return timingSafeEqual(await derive(password, salt, KEY_LENGTH), Buffer.from(hash, 'hex'))
}
