import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { View } from 'react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { logAppError } from '@/core/logAppError'
import { viewShot } from '@/platform/viewShot'
import { CARD_SIZE } from './cardLook'

const PAUSE = 200

/**
 * Captures the view behind `canvas` whenever `version` has stood still for a moment. A failed capture is tried once
 * more. Only the newest one counts.
 */
export function useCardPicture(version: string, onCaptured: (address: string) => void) {
  const canvas = useRef<View>(null)
  const [settled, setSettled] = useState<string>()
  const handOver = useEffectEvent(onCaptured)

  useEffect(() => {
    let isCurrent = true
    const captureScreenshot = async (isRepeat: boolean) => {
      if (!canvas.current) return
      const address = await viewShot.capture(canvas.current, CARD_SIZE).catch((error: unknown) => {
        if (isCurrent) logAppError(error, { fingerprint: 'ShareProfileCard|captureScreenshot|capture' })
      })
      if (!isCurrent) {
        if (address) viewShot.release(address)
        return
      }
      setSettled(version)
      if (address) handOver(address)
      else if (isRepeat) showErrorMessage()
      else timer = setTimeout(() => void captureScreenshot(true), PAUSE)
    }
    let timer = setTimeout(() => void captureScreenshot(false), PAUSE)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [version])

  return { canvas, isCapturing: settled !== version }
}
