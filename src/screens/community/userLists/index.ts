export { UserLists } from './UserLists'
