import { URLs } from '@/constants/URLs'
import { links } from '@/platform/links'

/** Opens the web page on which mistakes of a release are reported. */
export function ReportReleaseButtonClickHandler(releaseId: number | string) {
  links.open(`${URLs.reportRelase}${releaseId}/report`).catch(() => {})
}
