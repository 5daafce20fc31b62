export { ReleaseLists } from './ReleaseLists'
