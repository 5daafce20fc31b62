import { Images } from '@/constants/images'
import { storage } from '@/core/storage'
import { lightColors } from '@/theme/colors'

export const CARD_SIZE = { width: 1080, height: 1920 }

/** A colour without its own `text` takes the theme's. A dark card has light textures, lines and logo. */
export const cardColors: readonly [CardColor, ...CardColor[]] = [
  { name: 'Black', ground: lightColors.shareProfileBlack, isDark: true, text: '#FFF' },
  { name: 'Blue', ground: lightColors.shareProfileBlue, isDark: true },
  { name: 'White', ground: lightColors.white, isDark: false, text: '#000' },
  { name: 'Beige', ground: lightColors.shareProfileBeige, isDark: false, text: '#000' },
  { name: 'Yellow', ground: lightColors.shareProfileYellow, isDark: false, text: '#000' },
  { name: 'Red', ground: lightColors.shareProfileRed, isDark: true },
]

type CardColor = { name: string; ground: string; isDark: boolean; text?: string }

export const textures = [
  { name: 'texture1', card: Images.ShareableTexture1, button: Images.ShareableTexture1Black },
  { name: 'texture2', card: Images.ShareableTexture2, button: Images.ShareableTexture2Black },
  { name: 'texture3', card: Images.ShareableTexture3, button: Images.ShareableTexture3Black },
] as const

export type CardLook = { color: number; texture: string; isDark: boolean }

export const storedLook = (): CardLook => ({
  color: storage.getNumber('storedShareSelectedColor') ?? 0,
  texture: storage.getString('storedShareSelectedTexture') ?? 'texture1',
  isDark: storage.getBoolean('storedShareSelectedDarkMode') ?? true,
})

export function storeLook({ color, texture, isDark }: CardLook) {
  storage.set('storedShareSelectedColor', color)
  storage.set('storedShareSelectedTexture', texture)
  storage.set('storedShareSelectedDarkMode', isDark)
}
