import { useEffect, useRef, useState } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'
import { Button } from '@/components/buttons/Button'
import { FieldError } from '@/components/forms/FieldError'
import { TextField } from '@/components/forms/TextField'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Dialog, dialogCard } from '@/components/notices/Dialog'
import { Text } from '@/components/primitives/Text'
import { failureStatus } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { clearUserFriendStatus, getUserPublicProfiles } from '@/state/actions/community'
import { useAppDispatch } from '@/state/hooks'
import { showFailure } from '@/state/request'
import type { RootState } from '@/state/store'

const TITLE = 'Find a Vellomi user by their username'

type FindUserDialogProps = {
  /** Gets the name as the service spells it. */
  onFound: (userName: string) => void
  onClose: () => void
}

/** Asks for a user's name and looks it up. It is drawn only while it is open. */
export function FindUserDialog({ onFound, onClose }: FindUserDialogProps) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const [name, setName] = useState('')
  const [isUnknown, setUnknown] = useState(false)

  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])

  const updateAddFriendStatus = (status: 'Success' | 'Error') => {
    if (!isOpen.current) return
    const { getUserPublicProfileSuccess: found, getUserPublicProfileError: error } =
      store.getState().getPublicProfile
    if (status === 'Success') onFound(found.username ?? name)
    else if (failureStatus(error) === 404) setUnknown(true)
    else showFailure(error)
  }

  const [find, isFinding] = useOneAtATime(async () => {
    // Keyboards add a space after a word that they complete.
    const wanted = name.trim()
    if (!wanted) return setUnknown(true)
    dispatch(clearUserFriendStatus())
    await dispatch(getUserPublicProfiles(wanted, undefined, updateAddFriendStatus))
  })

  return (
    <Dialog label={TITLE} isOpen closesOnBackdropPress animationType="none" onClose={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.around}>
        <View style={[dialogCard, { gap: 12, padding: 16, backgroundColor: colors.backgroundDefault }]}>
          <Text variant="F500S16" lineHeight={22} accessibilityRole="header">
            {TITLE}
          </Text>
          <TextField
            label="Username"
            placeholder="username123"
            autoFocus
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="search"
            submitBehavior="submit"
            value={name}
            onChangeText={(text) => {
              setName(text)
              setUnknown(false)
            }}
            onSubmitEditing={() => find()}
            style={isUnknown && { borderColor: colors.errorMain }}
          />
          {isUnknown && <FieldError message="Sorry, that username does not exist." />}
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 }}>
            <Button
              {...button}
              label={translate('Cancel')}
              variant="outline"
              backgroundColor="backgroundDefault"
              textProps={{ color: 'textPrimary' }}
              onPress={onClose}
            />
            <Button {...button} label="Find user" loading={isFinding} onPress={() => find()} />
          </View>
        </View>
      </KeyboardAvoidingView>
    </Dialog>
  )
}

// A tap beside the card must reach the backdrop. In browsers this value only works from a style sheet.
const styles = StyleSheet.create({ around: { pointerEvents: 'box-none' } })

const button = {
  minWidth: 104,
  minHeight: 46,
  marginVertical: 'zero',
  paddingVertical: 's',
  paddingHorizontal: 'm',
} as const
