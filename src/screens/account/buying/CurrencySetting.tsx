import { useEffect, useRef, useState } from 'react'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { showSuccessMessage } from '@/components/notices/flashMessages'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { storage } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { getCurrency, getUserProfile, updateUser } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { joined } from '@/utils/joined'
import { SettingBar, SettingBlock } from '../settings/SettingRows'
import { SettingsPage } from '../settings/SettingsPage'
import { useNewestProfile } from '../useOwnProfile'

/** The currency in which the user sees prices. */
export function CurrencySetting() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const profile = useNewestProfile()
  const { getCurrencySuccess: currencies, getCurrencyError } = useAppSelector((state) => state.getCurrency)
  useEffect(() => void dispatch(getCurrency()), [dispatch])

  const options = (currencies ?? []).map(({ name, symbol, abbreviation }) => ({
    value: joined(' ', name || abbreviation, symbol && `(${symbol})`),
    abbreviation,
  }))
  const saved = profile.data?.curr_abbr
  const [picked, setPicked] = useState<string>()
  // Once saved, the choice follows the profile again, since the currency may also be changed elsewhere.
  if (picked !== undefined && picked === saved) setPicked(undefined)
  const choice = options.find(({ abbreviation }) => abbreviation === (picked ?? saved))

  const [isSaving, setSaving] = useState(false)
  // Another currency may be picked and saved before the first save has ended. The last one counts.
  const beingSaved = useRef<string>(undefined)
  const saveCurrencyInfo = async () => {
    if (!userName) return openAuthPromotionModal()
    if (!choice || choice.abbreviation === beingSaved.current) return
    const curr_abbr = choice.abbreviation
    beingSaved.current = curr_abbr
    setSaving(true)
    const status = await dispatch(updateUser({ userName, requestData: { curr_abbr } }))
    if (beingSaved.current !== curr_abbr) return
    beingSaved.current = undefined
    setSaving(false)
    if (status === 200) {
      storage.set('userCurrency', curr_abbr)
      showSuccessMessage('Currency saved!')
    }
    // Also after a failure, since an earlier save may have worked.
    void dispatch(getUserProfile(userName))
  }

  const retry = () => {
    void dispatch(getCurrency())
    profile.retry()
  }

  return (
    <SettingsPage title="Currency">
      <SettingBlock text={translate('chooseCurrency')} />
      <LabelledField label={translate('DisplayCurrency')}>
        {choice ? (
          <DropDown
            label={translate('DisplayCurrency')}
            title={choice.value}
            data={options}
            selectItem={({ abbreviation }) => setPicked(abbreviation)}
          />
        ) : (
          (Boolean(getCurrencyError) || profile.hasFailed) && <ErrorNotice onRetry={retry} />
        )}
      </LabelledField>
      <SettingBar
        text={translate('SaveCurrency')}
        isBusy={isSaving}
        onPress={() => void saveCurrencyInfo()}
      />
    </SettingsPage>
  )
}
