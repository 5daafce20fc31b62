import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ImageSlider } from '@/components/images/ImageSlider'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { VellomiEntity } from '@/constants/entityTypes'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { PhotoLibraryIcon } from '@/icons'
import type { LabelRecord } from '@/state/records'
import { ProfileText } from '../shared/ProfileText'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import { LabelDiscography, LabelForSale, LabelLists } from './LabelSections'
import { useLabelPage } from './useLabelPage'

/** The page of a record label. */
export function SearchLabel() {
  const page = useLabelPage(useRouteParams(ROUTES.SEARCH_LABEL)?.resource_url ?? '')
  const { isLoading, error, retry } = page
  const label = isLoading ? undefined : page.label
  return (
    <Page hasCart loaded={{ data: label, isLoading, hasFailed: false, error, retry }}>
      {(label) => (
        <TabScrollView
          testID="label-page"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: 16 }}
        >
          <Pictures label={label} />
          <View style={{ gap: 16, padding: 16 }}>
            <Profile label={label} />
            <LabelDiscography label={label} albums={page.albums} retry={retry} />
            {page.forSale.items.length > 0 && <LabelForSale label={label} {...page.forSale} />}
            {!!page.lists?.totalCount && <LabelLists label={label} lists={page.lists} />}
          </View>
        </TabScrollView>
      )}
    </Page>
  )
}

function Pictures({ label: { id, name, images } }: { label: LabelRecord }) {
  const colors = useThemeColors()
  if (Array.isArray(images))
    return (
      <ImageSlider
        imageListData={images}
        resizeMode="contain"
        imageStyle={{ height: 300 }}
        showBottomSlider
        imageLabel={name}
        imageVellomiEntity={VellomiEntity.Label}
        logEventId={id}
      />
    )
  return (
    <View style={{ alignItems: 'center', gap: 12, paddingVertical: 40 }}>
      <PhotoLibraryIcon width={70} height={70} color={colors.textSecondary} />
      <Text variant="F400P14lh20">{translate('NoImagesAvailable')}</Text>
    </View>
  )
}

function Profile({ label }: { label: LabelRecord }) {
  const { name, profile, profile_html } = label
  const openDetails = useDebouncedOpen(() => openScreen(ROUTES.LABEL_FULL_PROFILE, { labelData: label }))
  return (
    <View style={{ gap: 8 }}>
      <Text role="heading" aria-label={name} variant="F500S28" numberOfLines={1}>
        {name}
      </Text>
      {!!profile &&
        (profile_html ? (
          <ProfileText html={profile_html} maxLines={5} />
        ) : (
          <Text variant="F400S16" color="textPrimary" lineHeight={20} numberOfLines={5}>
            {profile}
          </Text>
        ))}
      <TextLink
        label={translate('ViewAllLabelDetails')}
        onPress={openDetails}
        style={{ alignSelf: 'flex-start' }}
      />
    </View>
  )
}
