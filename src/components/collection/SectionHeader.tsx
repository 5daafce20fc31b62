import { SectionBand } from '@/components/lists/SectionBand'

/** The letter or year above a section of the collection or the wantlist. */
export const SectionHeader = ({ text }: { text: string }) => (
  <SectionBand
    title={text}
    textAlign="center"
    radius={16}
    style={{ marginTop: 4, marginBottom: 12, paddingVertical: 8 }}
  />
)
