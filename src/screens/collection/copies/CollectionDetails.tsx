import { useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { Loader } from '@/components/loading/Loader'
import { ActionSheet } from '@/components/sheets/ActionSheet'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import type { OwnedRelease } from '@/components/routing/routeParams'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Text } from '@/components/primitives/Text'
import { useToast } from '@/components/notices/useToast'
import { ROUTES } from '@/constants/routes'
import { withTimeLimit } from '@/core/withTimeLimit'
import { translate } from '@/i18n/translate'
import { PlusCircleIcon } from '@/icons'
import type { Copy } from '@/state/api/collectionRequests'
import { counted } from '@/utils/counted'
import { CopyCard } from './CopyCard'
import { ReleaseSummary } from './ReleaseSummary'
import { useCopies } from './useCopies'
import { useFieldsAndFolders } from './useFieldsAndFolders'

/** How long the message about a new copy waits for the copy itself, in milliseconds. */
const PATIENCE = 5000

/** All copies of one release in the user's collection. */
export function CollectionDetails() {
  const { release, header = 'In my Collection' } = useRouteParams(ROUTES.COLLECTION_DETAILS)
  const userName = useSignedInName()
  const colors = useThemeColors()
  return (
    <AuthInteractionGuard>
      <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
        <CommonHeader titleText={header} {...useCartIcon()} />
        {userName && <Copies release={release} userName={userName} />}
      </View>
    </AuthInteractionGuard>
  )
}

function Copies({ release, userName }: { release: OwnedRelease; userName: string }) {
  const { copies, isLoading, hasFailed, retry, reload, ...actions } = useCopies(release.vellomiId, userName)
  const reading = useRef<Promise<unknown>>(undefined)
  useWhenChanged(['copies', 'return'], () => {
    reading.current = withTimeLimit(reload(), PATIENCE).catch(() => {})
  })
  const fieldsAndFolders = useFieldsAndFolders(userName)
  const { fields, folders } = fieldsAndFolders
  const { toast, showToast } = useToast()
  const menu = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState<Copy>()
  const [busy, setBusy] = useState<readonly number[]>([])

  const openMenu = (copy: Copy) => {
    setChosen(copy)
    menu.current?.open()
  }
  /** A copy can be chosen again once its write has ended, so that nobody edits what is out of date. */
  const whileBusy = <Result,>({ instance_id }: Copy, write: Promise<Result>) => {
    setBusy((others) => [...others, instance_id])
    return write.finally(() => setBusy((others) => others.filter((id) => id !== instance_id)))
  }
  const edit = () => {
    if (!chosen) return
    openScreen(ROUTES.EDIT_COLLECTION_DETAILS, {
      item: chosen,
      fields,
      availableFolders: folders,
      releaseVellomiId: release.vellomiId,
      onSave: (changes) => whileBusy(chosen, actions.save(chosen, changes)),
    })
  }
  const remove = async () => {
    if (!chosen) return
    const end = await whileBusy(chosen, actions.remove(chosen))
    if (end === 'refused') showErrorMessage('The copy could not be removed. Please try again.')
  }
  const [add] = useOneAtATime(async () => {
    const end = await actions.add()
    if (end === 'done') {
      // Whoever takes the add back before the new copy is in sight would remove an older one.
      await reading.current
      showToast(translate('AddedAnotherCopy'))
    }
    if (end === 'refused') showToast(translate('CouldNotAddAnotherCopy'), 'error')
  })

  if (isLoading || fieldsAndFolders.isLoading) return <Loader />
  if (hasFailed && copies.length === 0)
    return <ErrorView message="Your copies could not be loaded." onRetry={retry} />
  return (
    <>
      <TabScrollView>
        <View style={{ gap: 16, paddingVertical: 16 }}>
          <ReleaseSummary release={release} />
          <Text variant="F700S18" accessibilityRole="header" marginHorizontal="m">
            {`${counted(copies.length, 'copy', 'copies')} in your Collection`}
          </Text>
          {fieldsAndFolders.hasFailed && (
            <View style={{ marginHorizontal: 16 }}>
              <ErrorNotice
                message="Your folders and notes could not be loaded."
                onRetry={fieldsAndFolders.retry}
              />
            </View>
          )}
          {copies.map((copy) => (
            <CopyCard
              key={copy.instance_id}
              copy={copy}
              folders={folders}
              fields={fields}
              isBusy={busy.includes(copy.instance_id)}
              onOpenMenu={() => openMenu(copy)}
            />
          ))}
        </View>
      </TabScrollView>
      <AddButton onPress={() => add()} />
      {/* Above the button. */}
      <View style={{ position: 'absolute', start: 0, end: 0, bottom: 96 }}>{toast}</View>
      <ActionSheet
        ref={menu}
        title={release.title}
        actions={[
          { title: 'Edit', onPress: edit },
          { title: 'Remove from Collection', onPress: () => void remove() },
        ]}
      />
    </>
  )
}

function AddButton({ onPress }: { onPress: () => void }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{
        position: 'absolute',
        bottom: 16,
        right: 16,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 2,
        minWidth: 80,
        minHeight: 80,
        padding: 8,
        borderRadius: 40,
        backgroundColor: colors.primaryMain,
      }}
    >
      <PlusCircleIcon color={colors.textPrimaryInverse} />
      <Text variant="F500S12" color="textPrimaryInverse">
        Add copy
      </Text>
    </Pressable>
  )
}
