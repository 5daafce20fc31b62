export { SettingHeader } from './SettingHeader'
