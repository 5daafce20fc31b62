export { convertVellomiURLToAPI } from '@/core/requestURL'
export { setI18nConfig, translate } from './translate'
