import { links } from './links'
import { callOutside } from './outside'
import { settings } from './settings'

export type SupportChatSettings = { applicationId: string; clientId: string; address: string }

let address: string | undefined

const requireSetUp = () => {
  if (!address) throw new Error('The support chat is not set up.')
  return address
}

/** Each operation throws when the service is not set up. */
export const supportChat = {
  initialise(values: SupportChatSettings): void {
    if (!values.applicationId || !values.clientId) throw new Error('The support chat has no key.')
    address = values.address
  },

  setAnonymousIdentity(identity: { name?: string; email?: string } = {}): void {
    requireSetUp()
    callOutside('supportChat', 'setAnonymousIdentity', identity)
  },

  async openHelpCentre(options: {
    subject: string
    tags: string[]
    hideContactSupport?: boolean
    groupType?: number
  }): Promise<void> {
    requireSetUp()
    callOutside('supportChat', 'openHelpCentre', options)
    await links.open(`${settings.helpHost}/hc`)
  },
}
