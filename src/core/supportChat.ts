import { supportChat } from '@/platform/supportChat'

/** Tells the support chat who asks; without a person, nobody it knows. */
export function identifyToSupport(person?: { name?: string; email: string }): void {
  try {
    supportChat.setAnonymousIdentity(person)
  } catch {
    // This build has no support chat.
  }
}
