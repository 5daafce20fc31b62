export { PaymentConfirmation } from './PaymentConfirmation'
