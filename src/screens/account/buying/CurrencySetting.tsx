import { useEffect, useState } from 'react'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { showSuccessMessage } from '@/components/notices/flashMessages'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { storage } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { getCurrency, getUserProfile, updateUser } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { SettingBar, SettingBlock } from '../settings/SettingRows'
import { SettingsPage } from '../settings/SettingsPage'
import { useOwnProfile } from '../useOwnProfile'

/** The currency in which the user sees prices. */
export function CurrencySetting() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const profile = useOwnProfile()
  const { getCurrencySuccess: currencies, getCurrencyError } = useAppSelector((state) => state.getCurrency)
  useEffect(() => void dispatch(getCurrency()), [dispatch])

  const options = (currencies ?? []).map(({ name, symbol, abbreviation }) => ({
    value: `${name} (${symbol})`,
    abbreviation,
  }))
  const [picked, setPicked] = useState<string>()
  const choice = options.find(({ abbreviation }) => abbreviation === (picked ?? profile.data?.curr_abbr))
  const selectItem = (option: { abbreviation: string }) => setPicked(option.abbreviation)

  const [saveCurrencyInfo, isSaving] = useOneAtATime(async () => {
    if (!userName) return openAuthPromotionModal()
    if (!choice) return
    const status = await dispatch(updateUser({ userName, requestData: { curr_abbr: choice.abbreviation } }))
    if (status !== 200) return
    storage.set('userCurrency', choice.abbreviation)
    showSuccessMessage('Currency saved!')
    void dispatch(getUserProfile(userName))
  })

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
            selectItem={selectItem}
          />
        ) : (
          (Boolean(getCurrencyError) || profile.hasFailed) && <ErrorNotice onRetry={retry} />
        )}
      </LabelledField>
      <SettingBar text={translate('SaveCurrency')} isBusy={isSaving} onPress={() => saveCurrencyInfo()} />
    </SettingsPage>
  )
}
