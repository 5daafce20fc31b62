import { useRef, useState } from 'react'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openCopiesForSale } from '@/components/routing/openPage'
import { MenuBottomsheet } from '@/components/sheets/MenuBottomsheet'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { UserCount } from '@/state/records'
import { useReleaseMarks, type MarkAction, type MarkChange } from './useReleaseMarks'

type Action = MarkAction | 'findCopies'

/** Without marks the menu only offers to add. */
type MenuRelease = { id: number; title?: string | null; marks?: UserCount }

type MenuOptions = {
  /** In the order shown. */
  entries?: readonly (keyof typeof actionOf)[]
  /** Where the screen words an action in its own way. */
  titles?: Partial<Record<Action, string>>
  /** For the screen's own marks and events. */
  onChange?: (change: MarkChange) => void
}

const actionOf = {
  collection: (marks) => (marks?.in_collection ? 'removeFromCollection' : 'addToCollection'),
  wantlist: (marks) => (marks?.in_wantlist ? 'removeFromWantlist' : 'addToWantlist'),
  forSale: () => 'findCopies',
} satisfies Record<string, (marks?: UserCount) => Action>

const usualTitles: Record<Action, string> = {
  addToCollection: translate('AddtoCollection'),
  removeFromCollection: 'Remove from Collection',
  addToWantlist: translate('AddtoWantlist'),
  removeFromWantlist: translate('RemoveFromWantlist'),
  findCopies: translate('FindCopiesForSale'),
}

/** The three-dot menu of a list of releases: draw `menu` once, and call `openMenu` from a row. */
export function useReleaseMenu({ entries = ['collection', 'wantlist'], titles, onChange }: MenuOptions = {}) {
  const changeMark = useReleaseMarks(onChange)
  const [release, setRelease] = useState<MenuRelease>()
  const sheet = useRef<SheetHandle>(null)
  const close = () => sheet.current?.close()

  const openMenu = (chosen: MenuRelease) => {
    setRelease(chosen)
    sheet.current?.open()
  }

  const choose = (action: Action) =>
    actOrOfferSignIn(() => {
      close()
      if (action === 'findCopies') openCopiesForSale(release)
      else if (release) void changeMark(action, release.id)
    })

  const actions = entries.map((entry) => {
    const action = actionOf[entry](release?.marks)
    return { title: titles?.[action] ?? usualTitles[action], onPress: () => choose(action) }
  })

  const menu = (
    <Sheet ref={sheet} title={release?.title || translate('ActionsMenu')} hasOwnHeader>
      <MenuBottomsheet actions={actions} onClose={close} />
    </Sheet>
  )
  return { menu, openMenu }
}
