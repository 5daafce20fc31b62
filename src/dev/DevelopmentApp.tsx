export { App as DevelopmentApp } from '../App'
