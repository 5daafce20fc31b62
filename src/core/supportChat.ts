import { supportChat } from '@/platform/supportChat'

/** Tells the support chat who is asking; without `person`, an anonymous user. */
export function identifyToSupport(person?: { name?: string; email: string }): void {
  try {
    supportChat.setAnonymousIdentity(person)
  } catch {
    // This build has no support chat.
  }
}
