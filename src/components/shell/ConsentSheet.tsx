import { useEffect, useState, useSyncExternalStore } from 'react'
import { Categories, Consents } from '@/core/consent'
import { consentPlatform } from '@/platform/consentPlatform'
import { Button } from '@/components/buttons/Button'
import { Toggle } from '@/components/forms/Toggle'
import { PromptSheet } from './PromptSheet'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'

const decide = (mayMeasure: boolean) =>
  consentPlatform.decide({ [Categories.STRICTLY_NECESSARY]: true, [Categories.PERFORMANCE]: mayMeasure })

/** Asks for the user's consent, in short or with the choices laid out, whenever the app asks for it. */
export function ConsentSheet() {
  const question = useSyncExternalStore(consentPlatform.onQuestion, consentPlatform.question)

  return (
    <PromptSheet
      isOpen={question !== null}
      title={question === 'preferences' ? 'Cookie preferences' : 'Your privacy'}
      onDismiss={consentPlatform.dismissQuestion}
    >
      {question === 'preferences' ? <Preferences /> : <Banner />}
    </PromptSheet>
  )
}

function Banner() {
  return (
    <>
      <Text variant="F400S16" color="textPrimary">
        May we measure how the app runs and which parts of it are used? This helps us fix problems and improve
        the app. You can change your answer at any time in the privacy settings.
      </Text>
      <Button label="Accept" onPress={() => decide(true)} />
      <Button label="Decline" variant="outline" onPress={() => decide(false)} />
    </>
  )
}

function Preferences() {
  const [mayMeasure, setMayMeasure] = useState(false)

  useEffect(() => {
    void consentPlatform
      .status(Categories.PERFORMANCE)
      .then((status) => setMayMeasure(status === Consents.GIVEN))
  }, [])

  return (
    <>
      <Choice title="Strictly necessary" detail="What the app needs to work. Always on." isOn />
      <Choice
        title="Performance"
        detail="Errors, speed, and which parts of the app are used."
        isOn={mayMeasure}
        onChange={setMayMeasure}
      />
      <Button label="Save" onPress={() => decide(mayMeasure)} />
    </>
  )
}

type ChoiceProps = { title: string; detail: string; isOn: boolean; onChange?: (isOn: boolean) => void }

function Choice({ title, detail, isOn, onChange }: ChoiceProps) {
  return (
    <View flexDirection="row" alignItems="center" gap="m" minHeight={48}>
      <View flex={1}>
        <Text variant="F500S16" color="textPrimary">
          {title}
        </Text>
        <Text variant="F400S14" color="textSecondary">
          {detail}
        </Text>
      </View>
      <Toggle aria-label={title} value={isOn} onValueChange={onChange} disabled={!onChange} />
    </View>
  )
}
