export { ComposeMessage } from './ComposeMessage'
export { MessageDetails } from './MessageDetails'
export { Messages } from './Messages'
