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
  const sheet = useRef<SheetHandle>(null)
  const typed = useRef(note)
  const [opening, setOpening] = useState({ number: 0, text: note })
  // A refusal may come after the sheet was closed, so the next opening still has the text.
  const isUnsaved = useRef(false)
  const close = () => sheet.current?.close()

  useImperativeHandle(ref, () => ({
    open: () => {
      if (!isUnsaved.current) typed.current = note
      setOpening({ number: opening.number + 1, text: typed.current })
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
      <Button {...button} label={translate('Save')} loading={isSaving} onPress={() => save(typed.current)} />
    </View>
  )

  return (
    <Sheet ref={sheet} title={title} isFull height="67%" footer={footer} onClose={() => Keyboard.dismiss()}>
      <NoteField
        key={opening.number}
        initial={opening.text}
        inset={inset}
        readOnly={isSaving}
        onChange={(text) => {
          typed.current = text
        }}
      />
    </Sheet>
  )
}

type NoteFieldProps = { initial: string; inset: number; readOnly: boolean; onChange: (text: string) => void }

/**
 * It holds its own text. What a sheet is given from outside reaches it a moment late, and a field that gets its text
 * back late puts the cursor at the end.
 */
function NoteField({ initial, inset, readOnly, onChange }: NoteFieldProps) {
  const colors = useThemeColors()
  const [text, setText] = useState(initial)
  return (
    <View style={{ gap: 8, paddingVertical: 16, paddingHorizontal: inset || 16 }}>
      <TextField
        as={SheetTextInput}
        label={translate('MyNotes')}
        placeholder="Enter notes..."
        multiline
        maxLength={LIMIT}
        readOnly={readOnly}
        value={text}
        onChangeText={(typed) => {
          setText(typed)
          onChange(typed)
        }}
        style={{
          height: 220,
          fontSize: 14,
          borderRadius: 8,
          borderColor: colors.borderMedium,
          backgroundColor: colors.backgroundBackground1,
        }}
      />
      <Text variant="F400S12" color="textSecondary" textAlign="right">{`${text.length} / ${LIMIT}`}</Text>
    </View>
  )
}
