import { View, type ImageRequireSource } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'

type CoverProps = {
  source: string | null | undefined
  placeholder: ImageRequireSource
  /** Without it the cover is as wide as its cell. */
  size?: number
}

export const Cover = ({ source, placeholder, size }: CoverProps) => (
  <View style={{ width: size ?? '100%', aspectRatio: 1, borderRadius: 2, overflow: 'hidden' }}>
    <CommonImage
      source={source}
      defaultSource={placeholder}
      resizeMode="cover"
      style={{ width: '100%', height: '100%' }}
    />
  </View>
)
