import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Keyboard, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextField } from '@/components/forms/TextField'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { translate } from '@/i18n/translate'

const LIMIT = 255

type NotesSheetProps = {
  ref: Ref<SheetHandle>
  /** The saved note. */
  note: string
  inset: number
  /** False when the note was not saved; the sheet then stays, with what was typed. */
  onSave: (text: string) => Promise<boolean>
}

/** Adds, edits and clears the note of a wanted release. */
export function NotesSheet({ ref, note, inset, onSave }: NotesSheetProps) {
  const colors = useThemeColors()
  const sheet = useRef<SheetHandle>(null)
  const [typed, setTyped] = useState(note)
  // A refusal may come after the sheet was closed, so the next opening still has the text.
  const isUnsaved = useRef(false)
  const close = () => sheet.current?.close()

  useImperativeHandle(ref, () => ({
    open: () => {
      if (!isUnsaved.current) setTyped(note)
      sheet.current?.open()
    },
    close,
  }))

  const [save, isSaving] = useOneAtATime(async (text: string) => {
    isUnsaved.current = true
    if (!(await onSave(text))) return
    isUnsaved.current = false
    close()
  })

  const title = translate(note ? 'EditNote' : 'AddNotes')
  const button = {
    disable: isSaving,
    marginVertical: 'zero',
    paddingHorizontal: 'l',
    borderRadius: 4,
  } as const
  const footer = (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: inset }}>
      <Button {...button} variant="outline" label={translate('Clear')} onPress={() => save('')} />
      <Button {...button} label={translate('Save')} loading={isSaving} onPress={() => save(typed)} />
    </View>
  )

  return (
    <Sheet ref={sheet} title={title} isFull height="67%" footer={footer} onClose={() => Keyboard.dismiss()}>
      <View style={{ gap: 8, paddingVertical: 16, paddingHorizontal: inset || 16 }}>
        <TextField
          as={SheetTextInput}
          label={translate('MyNotes')}
          placeholder="Enter notes..."
          multiline
          maxLength={LIMIT}
          readOnly={isSaving}
          value={typed}
          onChangeText={setTyped}
          style={{
            height: 220,
            fontSize: 14,
            borderRadius: 8,
            borderColor: colors.borderMedium,
            backgroundColor: colors.backgroundBackground1,
          }}
        />
        <Text variant="F400S12" color="textSecondary" textAlign="right">{`${typed.length} / ${LIMIT}`}</Text>
      </View>
    </Sheet>
  )
}
