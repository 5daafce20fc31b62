import type { ImageRequireSource } from 'react-native'

const imageTable = <Name extends string>(table: Record<Name, ImageRequireSource>) => table

export const Images = imageTable({
  DefaultArtist: require('@assets/images/default_artist.png'),
  DefaultLabel: require('@assets/images/default_label.png'),
  VellomiLogo: require('@assets/images/vellomi_logo.png'),
  DefaultRelease: require('@assets/images/default_release.png'),
  BackwardButton: require('@assets/images/BackwardButton.png'),
  ForwardButton: require('@assets/images/ForwardButton.png'),
  User: require('@assets/images/userPlaceholder.png'),
  VellomiBlackLogo: require('@assets/images/vellomi_logo_black.png'),
  paypal: require('@assets/images/paypal.png'),
  bg: require('@assets/images/bg_overlay.png'),
  DefaultSellerPlaceholder: require('@assets/images/SellerAvatarDefault.png'),
  star: require('@assets/images/star.png'),
  starEmpty: require('@assets/images/star_filled.png'),
  halfStar: require('@assets/images/star_half.png'),
  photoLibrary: require('@assets/images/photo_library.png'),
  subscribe: require('@assets/images/subscribe.png'),
  dropdown: require('@assets/images/dropdown.png'),
  common_user: require('@assets/images/common_user.png'),
  star_outline: require('@assets/images/star_outline.png'),
  iOSMessage: require('@assets/images/iOSMessage.png'),
  ShareableTexture1: require('@assets/images/ShareableTexture1.png'),
  ShareableTexture2: require('@assets/images/ShareableTexture2.png'),
  ShareableTexture3: require('@assets/images/ShareableTexture3.png'),
  ShareableTexture1Black: require('@assets/images/ShareableTexture1Black.png'),
  ShareableTexture2Black: require('@assets/images/ShareableTexture2Black.png'),
  ShareableTexture3Black: require('@assets/images/ShareableTexture3Black.png'),
  UserProfileBg: require('@assets/images/emptyUserImage.png'),
})
