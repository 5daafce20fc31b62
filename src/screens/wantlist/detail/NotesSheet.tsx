import type { RefObject } from 'react'
import { Keyboard, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { BusyFields } from '@/components/forms/BusyFields'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'

const LIMIT = 255

/** Keyed by release id. */
const noteDrafts = formDrafts<{ text: string }>()

type NoteProps = {
  releaseId: number
  /** The saved note. */
  note: string
  inset: number
}

type NotesSheetProps = NoteProps & {
  ref: RefObject<SheetHandle | null>
  /** False when the note was not saved; the sheet then stays, with what was typed. */
  onSave: (text: string) => Promise<boolean>
}

/** Adds, edits and clears the note of a wanted release. */
export function NotesSheet({ ref, onSave, ...props }: NotesSheetProps) {
  const { releaseId, note } = props
  const close = () => ref.current?.close()
  useWhenAccepted(noteDrafts, String(releaseId), close)
  return (
    <Sheet
      ref={ref}
      title={translate(note ? 'EditNote' : 'AddNotes')}
      isFull
      height="67%"
      footer={<NoteButtons {...props} onSave={onSave} close={close} />}
      onClose={() => Keyboard.dismiss()}
    >
      <NoteField {...props} />
    </Sheet>
  )
}

const useNote = ({ releaseId, note }: NoteProps) =>
  useFormDraft(noteDrafts, String(releaseId), { text: note })

function NoteButtons({
  onSave,
  close,
  ...props
}: NoteProps & Pick<NotesSheetProps, 'onSave'> & { close: () => void }) {
  const { note, inset } = props
  const { values, isSending, send, drop } = useNote(props)
  const save = (text: string) => {
    if (text !== note) return send(() => onSave(text))
    drop()
    close()
  }
  const clear = useDeliberatePress(() => save(''), note)
  const button = {
    disable: isSending,
    marginVertical: 'zero',
    paddingHorizontal: 'l',
    borderRadius: 4,
  } as const
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: inset }}>
      <Button {...button} variant="outline" label={translate('Clear')} onPress={clear} />
      <Button {...button} label={translate('Save')} loading={isSending} onPress={() => save(values.text)} />
    </View>
  )
}

function NoteField(props: NoteProps) {
  const colors = useThemeColors()
  const { values, isSending, change, discard } = useNote(props)
  return (
    <BusyFields
      isBusy={isSending}
      discard={discard}
      style={{ gap: 8, paddingVertical: 16, paddingHorizontal: props.inset || 16 }}
    >
      <TextField
        as={SheetTextInput}
        label={translate('MyNotes')}
        placeholder="Enter notes..."
        multiline
        maxLength={LIMIT}
        value={values.text}
        onChangeText={(text) => change({ text })}
        style={{
          height: 220,
          fontSize: 14,
          borderRadius: 8,
          borderColor: colors.borderMedium,
          backgroundColor: colors.backgroundBackground1,
        }}
      />
      <Text
        variant="F400S12"
        color="textSecondary"
        textAlign="right"
      >{`${values.text.length} / ${LIMIT}`}</Text>
    </BusyFields>
  )
}
