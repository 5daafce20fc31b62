import { View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { FolderIcon, Star, ThreeDotIcon } from '@/icons'
import { formatDate } from '@/utils/formatDate'
import { joined } from '@/utils/joined'
import type { CollectionField, Folder } from '@/state/records'
import type { Copy } from '@/state/api/collectionRequests'
import { noteOf } from './noteOf'

type CopyCardProps = {
  copy: Copy
  folders: readonly Folder[]
  fields?: readonly CollectionField[]
  /** It is being saved or removed. */
  isBusy: boolean
  onOpenMenu: () => void
}

/** One copy: when it was added, its rating, its folder and what the user has noted. */
export function CopyCard({ copy, folders, fields = [], isBusy, onOpenMenu }: CopyCardProps) {
  const colors = useThemeColors()
  const iconSize = useFontScale() > 2.5 ? 25 : 20
  const folder = folders.find(({ id }) => id === copy.folder_id)
  const added = formatDate(copy.date_added, 'MMM DD, YYYY')

  return (
    <View
      style={{
        gap: 12,
        marginHorizontal: 16,
        padding: 12,
        borderWidth: 1,
        borderRadius: 8,
        borderColor: colors.borderLight,
        opacity: isBusy ? 0.4 : 1,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <CommonImage
          source={copy.basic_information.thumb}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: 48, height: 48, borderRadius: 4 }}
        />
        <View style={{ flex: 1 }}>
          <Text variant="F400S12" color="textSecondary" lineHeight={16}>
            Added
          </Text>
          <Text variant="F500S14" lineHeight={20}>
            {added}
          </Text>
        </View>
        <IconButton
          label={joined(', ', translate('ActionsMenu'), added, folder?.name)}
          disabled={isBusy}
          onPress={onOpenMenu}
        >
          <ThreeDotIcon color={colors.textPrimary} />
        </IconButton>
      </View>
      <View style={line}>
        <Star width={iconSize} height={iconSize} fill={colors.textPrimary} />
        <Text variant="F400P14lh20" flex={1}>
          {`${translate('Myrating')}: ${copy.rating} / 5`}
        </Text>
      </View>
      <View style={line}>
        <FolderIcon width={iconSize} height={iconSize} color={colors.textPrimary} />
        <Text variant="F400P14lh20" flex={1}>
          {`${translate('Folder')}: ${folder?.name ?? ''}`}
        </Text>
      </View>
      {fields.length > 0 && <Divider />}
      {fields.map((field) => (
        <View key={field.id} style={{ gap: 2 }}>
          <Text variant="F400S12" color="textSecondary" lineHeight={16}>
            {field.name}
          </Text>
          <Text variant="F400P14lh20">{noteOf(copy.notes, field) || '--'}</Text>
        </View>
      ))}
    </View>
  )
}

const line = { flexDirection: 'row', alignItems: 'center', gap: 8 } as const
