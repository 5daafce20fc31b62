import { banner, type BannerOptions } from '@/platform/banner'
import { colors } from '@/theme/colors'

// These live here, below the components, because the store shows banners too.

export const GENERAL_ERROR = 'Something went wrong '

const kinds = {
  danger: { backgroundColor: colors.redBE3723, duration: 4000 },
  success: { backgroundColor: colors.green58661C, duration: 2000 },
  info: { backgroundColor: colors.componentAlertInfo, duration: 2000 },
}

export const showBanner = (
  content: Pick<BannerOptions, 'type' | 'message' | 'description' | 'icon'>,
  duration = kinds[content.type].duration,
) => banner.show({ ...content, ...kinds[content.type], duration, color: colors.white })

/** `reason`: the service's own words for it. */
export const showErrorMessage = (message = GENERAL_ERROR, reason?: string) =>
  showBanner({ type: 'danger', message, description: reason })
export const showSuccessMessage = (message = 'Successfully Saved', duration?: number) =>
  showBanner({ type: 'success', message }, duration)

/** For a "Cancel" that comes after the press it was meant to undo. The page closes all the same. */
export const showTooLate = (what = 'this is already being sent') =>
  showErrorMessage(`Too late to cancel: ${what}.`)
export const showInfoMessage = (message = 'Info') => showBanner({ type: 'info', message })
