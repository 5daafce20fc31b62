const reducedMotion = window.matchMedia('(prefers-reduced-motion: reduce)')
const reducedTransparency = window.matchMedia('(prefers-reduced-transparency: reduce)')

let liveRegion: HTMLElement | undefined

const createLiveRegion = () => {
  const region = document.createElement('div')
  region.setAttribute('aria-live', 'polite')
  region.style.cssText = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
  document.body.append(region)
  return region
}

export const accessibility = {
  reduceMotion: async (): Promise<boolean> => reducedMotion.matches,
  onReduceMotionChanged(listener: (isReduced: boolean) => void): () => void {
    const tell = () => listener(reducedMotion.matches)
    reducedMotion.addEventListener('change', tell)
    return () => reducedMotion.removeEventListener('change', tell)
  },
  reduceTransparency: async (): Promise<boolean> => reducedTransparency.matches,
  onReduceTransparencyChanged(listener: (isReduced: boolean) => void): () => void {
    const tell = () => listener(reducedTransparency.matches)
    reducedTransparency.addEventListener('change', tell)
    return () => reducedTransparency.removeEventListener('change', tell)
  },
  /** A browser's screen reader follows the keyboard's focus, which each screen takes when it opens. */
  focus: (_element: unknown): void => {},
  /** Makes the screen reader say the text. */
  announce(text: string): void {
    liveRegion ??= createLiveRegion()
    liveRegion.textContent = text
  },
}
