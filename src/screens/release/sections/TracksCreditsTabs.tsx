import { useState, type ReactNode } from 'react'
import { TabCard } from '@/components/release/TabCard'
import { translate } from '@/i18n/translate'

const tabs = ['Tracks', 'Credits'] as const

/** The box with the tabs "Tracks" and "Credits". Only the chosen one is drawn. */
export function TracksCreditsTabs({ tracks, credits }: { tracks: ReactNode; credits: ReactNode }) {
  const [selectedTab, setSelectedTab] = useState<(typeof tabs)[number]>('Tracks')
  return (
    <TabCard
      tabs={tabs}
      titleOf={(tab) => translate(tab)}
      selectedTab={selectedTab}
      onSelect={setSelectedTab}
    >
      {selectedTab === 'Tracks' ? tracks : credits}
    </TabCard>
  )
}
