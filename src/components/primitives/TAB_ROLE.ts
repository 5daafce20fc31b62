import { IS_IOS } from './IS_IOS'

/** The role of a tab. iOS has none for it: VoiceOver would not say that a tab can be pressed. */
export const TAB_ROLE = IS_IOS ? 'button' : 'tab'
