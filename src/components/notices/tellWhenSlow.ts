import { showBanner } from '@/utils/banners'

/** Before that, users do not need a message. */
const SOON = 1500
/** Every request has ended by then. */
const LONG = 120_000

/** For an action that shows no progress of its own: says that it is still under way when the service takes its time. */
export async function tellWhenSlow<T>(work: Promise<T>): Promise<T> {
  let hide = () => {}
  const timer = setTimeout(() => {
    hide = showBanner({ type: 'info', message: 'This is taking a while. Still trying...' }, LONG)
  }, SOON)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    hide()
  }
}
