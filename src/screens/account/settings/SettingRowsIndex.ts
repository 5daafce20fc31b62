export { AccountSettingsType, ExternalLinkSetting, SettingNavItem } from './SettingRows'
