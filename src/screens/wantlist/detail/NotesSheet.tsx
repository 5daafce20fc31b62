import { useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { Keyboard, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextField } from '@/components/forms/TextField'
import { useKeptRecordForm, type Unsaved } from '@/components/forms/useRecordForm'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'

const LIMIT = 255

type Note = { text: string }

/** By release. A refusal may come after the sheet was closed, so the next opening still has the text. */
const refused = userMap<number, Unsaved<Note>>()

type NotesSheetProps = {
  ref: RefObject<SheetHandle | null>
  releaseId: number
  /** The saved note. */
  note: string
  inset: number
  /** False when the note was not saved; the sheet then stays, with what was typed. */
  onSave: (text: string) => Promise<boolean>
}

/** Adds, edits and clears the note of a wanted release. */
export function NotesSheet({ ref, releaseId, note, inset, onSave }: NotesSheetProps) {
  const shown = useRef(note)
  const [save, isSaving] = useOneAtATime(async (text: string) => {
    if (text !== note) {
      refused.set(releaseId, { changes: { text }, record: { text: note } })
      if (!(await onSave(text))) return
    }
    refused.delete(releaseId)
    ref.current?.close()
  })
  const clear = useFinalPress(() => save(''), note)

  const title = translate(note ? 'EditNote' : 'AddNotes')
  const button = {
    disable: isSaving,
    marginVertical: 'zero',
    paddingHorizontal: 'l',
    borderRadius: 4,
  } as const
  const footer = (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: inset }}>
      <Button {...button} variant="outline" label={translate('Clear')} onPress={clear} />
      <Button {...button} label={translate('Save')} loading={isSaving} onPress={() => save(shown.current)} />
    </View>
  )

  return (
    <Sheet ref={ref} title={title} isFull height="67%" footer={footer} onClose={() => Keyboard.dismiss()}>
      <NoteField
        releaseId={releaseId}
        note={note}
        inset={inset}
        readOnly={isSaving}
        onShow={(text) => {
          shown.current = text
        }}
      />
    </Sheet>
  )
}

type NoteFieldProps = {
  releaseId: number
  note: string
  inset: number
  readOnly: boolean
  /** Told the text that stands in the field. */
  onShow: (text: string) => void
}

/**
 * It holds its own text. What a sheet is given from outside reaches it a moment late, and a field that gets its text
 * back late puts the cursor at the end.
 */
function NoteField({ releaseId, note, inset, readOnly, onShow }: NoteFieldProps) {
  const colors = useThemeColors()
  const { values, change } = useKeptRecordForm<number, Note>(refused, releaseId, { text: note })
  const { text } = values
  const tell = useEffectEvent(onShow)
  useEffect(() => tell(text), [text])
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
        onChangeText={(typed) => change({ text: typed })}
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
