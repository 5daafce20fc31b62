import { StackActions, useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { Vibration } from 'react-native'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { ROUTES } from '@/constants/routes'
import { storage } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { accessibility } from '@/platform/accessibility'
import { readCodesInPhoto } from '@/platform/barcodeReader'
import { bugReporter } from '@/platform/bugReporter'
import type { DetectedCode } from '@/platform/camera.types'
import { takeSystemPhoto } from '@/platform/cameraApp'

const { log } = bugReporter
const STOP_TIMEOUT = 2000

const reasonOf = (error: unknown) => JSON.stringify(error instanceof Error ? error.message : error)

/** Handles the first code of a visit, and opens the search for it once the camera has stopped. */
export function useScan() {
  const navigation = useNavigation()
  const [shownCode, setShownCode] = useState('')
  // A camera reports a code many times before the screen is re-rendered.
  const hasCode = useRef(false)
  const pendingCode = useRef('')

  const openSearch = () => {
    const searchString = pendingCode.current
    pendingCode.current = ''
    if (searchString && navigation.isFocused())
      navigation.dispatch(
        StackActions.replace(ROUTES.SEARCH_PREDICTIVE, { searchString, isBarcodeScanned: true }),
      )
  }

  const { call: awaitStop, cancel: giveUp } = useDelayedCall(() => {
    if (pendingCode.current) log.warn('Camera onStopped timeout — navigating anyway')
    openSearch()
  }, STOP_TIMEOUT)

  useFocusEffect(
    useCallback(() => {
      hasCode.current = false
      setShownCode('')
      return () => {
        pendingCode.current = ''
        giveUp()
      }
    }, [giveUp]),
  )

  const handleCodes = (codes: readonly DetectedCode[]) => {
    if (codes.length === 0) return log.info('No barcodes detected or detectedBarcodes is not an array.')
    const code = codes[0]?.value
    if (!code?.trim()) return log.info('Invalid barcodeResult: Either null or empty.')
    if (hasCode.current) return
    hasCode.current = true
    log.info(`detectedBarcodes data is ${JSON.stringify(codes)}`)
    signalCode(code)
    setShownCode(code)
    log.info(`Processing barcode result: ${JSON.stringify(code)}`)
    pendingCode.current = code
    awaitStop()
  }

  const takePhoto = async () => {
    const { isCancelled, uri } = await takeSystemPhoto()
    if (isCancelled) return
    if (!uri) return showErrorMessage('Invalid camera photo URI returned.')
    const codes = await readCodesInPhoto(uri)
    if (codes.length === 0) showErrorMessage('No barcode detected in photo.')
    else handleCodes(codes)
  }

  return {
    shownCode,
    handleCodes,
    onCameraStopped: openSearch,
    takePhoto: () =>
      void takePhoto().catch((error: unknown) => {
        log.error(`Error handling barcode result: ${reasonOf(error)}`)
        showErrorMessage()
      }),
  }
}

function signalCode(code: string) {
  try {
    // Heard only while a screen reader is on.
    accessibility.announce(`${translate('BarcodeSuccess')} ${code}`)
  } catch (error) {
    log.error(`Error fetching accessibility info: ${reasonOf(error)}`)
  }
  try {
    if (storage.getBoolean('hapticFeedback') !== false) Vibration.vibrate(100)
  } catch {
    // The code is on the screen all the same.
  }
}
