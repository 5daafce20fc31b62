import { useState, type ReactNode, type RefObject } from 'react'
import { View } from 'react-native'
import { translate } from '@/i18n/translate'
import { Button } from '@/components/buttons/Button'
import { Sheet, type SheetHandle } from './Sheet'

type ChoiceSheetProps<Choice> = {
  ref: RefObject<SheetHandle | null>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  title: string
  /** The applied choice; whenever the sheet opens it starts from it. */
  applied: Choice
  onApply: (choice: Choice) => void
  onOpen?: () => void
  /** Called by the close button. If given, only that button resets the choice; after a drag it is still there. */
  onCancel?: () => void
  closeTestID?: string
  /** Draws the choices, mostly `ChoiceList`s of `SortItem`s. */
  children: (chosen: Choice, choose: (choice: Choice) => void) => ReactNode
}

/** A sheet in which a choice counts once it is applied. */
export function ChoiceSheet<Choice>({
  ref,
  height,
  title,
  applied,
  onApply,
  onOpen,
  onCancel,
  closeTestID,
  children,
}: ChoiceSheetProps<Choice>) {
  const [chosen, setChosen] = useState(applied)

  const apply = () => {
    ref.current?.close()
    onApply(chosen)
  }

  return (
    <Sheet
      ref={ref}
      height={height}
      isFull
      title={title}
      onOpen={() => {
        if (!onCancel) setChosen(applied)
        onOpen?.()
      }}
      onCancel={() => {
        setChosen(applied)
        onCancel?.()
      }}
      closeTestID={closeTestID}
      footer={<Button label={translate('Apply')} onPress={apply} marginVertical="zero" />}
    >
      <View style={{ gap: 16, padding: 8 }}>{children(chosen, setChosen)}</View>
    </Sheet>
  )
}
