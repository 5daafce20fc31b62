import { Pressable } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { translate } from '@/i18n/translate'
import type { ImageRecord } from '@/state/records'

export const pictureLabel = (index: number, count: number) =>
  index === 0 ? translate('PrimaryImage') : `${translate('SecondaryImage')}, ${index + 1} of ${count}`

type ThumbnailProps = { image: ImageRecord; label: string; size: number; onPress: () => void }

export const Thumbnail = ({ image, label, size, onPress }: ThumbnailProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress}>
    <CommonImage source={image.uri150} style={{ width: size, height: size }} />
  </Pressable>
)
