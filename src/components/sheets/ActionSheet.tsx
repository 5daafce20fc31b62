import type { RefObject } from 'react'
import { MenuBottomsheet, type MenuAction } from './MenuBottomsheet'
import { Sheet, type SheetHandle } from './Sheet'

type ActionSheetProps = {
  ref: RefObject<SheetHandle | null>
  /** Only for screen readers. */
  title: string
  actions: readonly MenuAction[]
}

/** A menu of actions. It closes before the chosen one begins. */
export function ActionSheet({ ref, title, actions }: ActionSheetProps) {
  const close = () => ref.current?.close()
  const closingActions = actions.map((action) => ({
    ...action,
    onPress: () => {
      close()
      action.onPress()
    },
  }))
  return (
    <Sheet ref={ref} title={title} hasOwnHeader>
      <MenuBottomsheet actions={closingActions} onClose={close} />
    </Sheet>
  )
}
