import { I18nManager } from 'react-native'
import { enStrings } from './strings'

export type TranslationKey = keyof typeof enStrings

const texts: Record<string, string | undefined> = enStrings

/** The text of a key. Each {{name}} in it is replaced by the option of that name. */
export function translate(key: TranslationKey, options: Record<string, string | number> = {}): string {
  const text = texts[key] ?? `[missing text "${key}"]`
  return text.replace(/{{(\w+)}}/g, (placeholder, name) => String(options[name] ?? placeholder))
}

/** English reads from left to right, whatever the language of the phone. */
export function setI18nConfig() {
  I18nManager.allowRTL(false)
}
