import { colors } from '@/theme/colors'
import { badge } from './badge'
import { icon, mark, square } from './icon'
import { centred, turnable, turned } from './wrappers'

export type { IconProps } from './icon'
export * from './drawn'

// One row an icon. `npx node scripts/icons.ts` copies the shapes that are named here into shapes.ts.

// Controls

export const AccountIcon = icon({
  shape: 'mdiAccountCircleOutline',
  box: [32, 32],
  viewBox: [32, 32],
  color: '#000000',
  takes: 'color',
})
export const ArrowLeftIcon = icon({
  shape: 'mdiArrowLeftThick',
  box: [24, 24],
  largeBox: [40, 40],
  viewBox: [24, 24],
  color: 'black',
})
export const BackButtonIcon = icon({
  shape: 'mdiArrowLeftCircleOutline',
  box: [43, 43],
  largeBox: [33, 33],
  viewBox: [33, 33],
  tight: true,
  color: 'black',
  takes: 'nothing',
})
export const CollapseCloseIcon = turned(
  180,
  icon({ shape: 'mdiChevronUp', box: [16, 16], viewBox: [16, 16], color: '#0F0F0F' }),
)
export const CopyToClipBoardIcon = icon({
  shape: 'mdiContentCopy',
  box: [14, 14],
  viewBox: [14, 14],
  tight: true,
  color: '#2653D9',
  keepsEmptyColor: true,
  takes: 'color',
})
export const EditIcon = icon({ shape: 'mdiSquareEditOutline', box: [24, 24], color: '#000' })
export const ExternalLinkIcon = icon({
  shape: 'mdiOpenInNew',
  box: [18, 18],
  growsWithText: true,
  viewBox: [24, 24],
  color: 'black',
  takes: 'color',
})
export const Home = icon({ shape: 'mdiHomeOutline', box: [28, 29], largeBox: [38, 39] })
export const LockIcon = icon({
  shape: 'mdiLock',
  box: [24, 24],
  largeBox: [36, 36],
  viewBox: [24, 24],
  color: 'black',
  takes: 'color',
})
export const Settings = icon({
  shape: 'mdiCogOutline',
  box: [29, 29],
  largeBox: [39, 39],
  color: '#C3C3C3',
  keepsEmptyColor: true,
})
export const SettingsToggle = icon({
  shape: 'mdiTuneVertical',
  box: [30, 30],
  viewBox: [24, 24],
  color: '#31312F',
  takes: 'nothing',
})
export const SortIcon = icon({
  shape: 'mdiSort',
  box: [18, 12],
  viewBox: [18, 12],
  tight: true,
  color: 'black',
  takes: 'nothing',
})
export const ShopBagIcon = icon({
  shape: 'mdiShopping',
  box: [12, 15],
  viewBox: [12, 15],
  tight: true,
  color: '#31312F',
  takes: 'nothing',
})
export const ArrowRightWantlistIcon = icon({
  shape: 'mdiArrowRight',
  box: [20, 20],
  viewBox: [20, 20],
  color: '#F5F4EC',
})
export const TuneIcon = icon({ shape: 'mdiTuneVariant', box: [16, 16], viewBox: [16, 16], color: '#0F0F0F' })
export const AppSettings = icon({
  shape: 'mdiCellphoneCog',
  box: [24, 24],
  color: '#31312F',
  keepsEmptyColor: true,
})
export const ReadMoreArrowIcon = icon({
  shape: 'mdiChevronUp',
  box: [10, 7],
  viewBox: [10, 7],
  tight: true,
  color: '#2653D9',
  takes: 'color',
})
export const RightIcon = icon({
  shape: 'mdiCheck',
  box: [10, 8],
  viewBox: [10, 8],
  tight: true,
  color: '#ffffff',
})
export const ProfileIcon = icon({ shape: 'mdiAccount', box: [20, 20], largeBox: [30, 30], color: '#20201F' })
export const GridViewIcon = icon({
  shape: 'mdiViewGrid',
  box: [18, 19],
  viewBox: [18, 19],
  tight: true,
  color: '#F5F4EC',
  fixedColor: true,
})

export const ThreeDotIcon = turnable(
  icon({ shape: 'mdiDotsVertical', box: [24, 24], largeBox: [36, 36], viewBox: [24, 24], color: '#FFFFFF' }),
)
export const ThreeDotHorizontalIcon = turnable(
  icon({
    shape: 'mdiDotsHorizontal',
    box: [24, 24],
    largeBox: [36, 36],
    viewBox: [24, 24],
    color: '#E6E6E6',
  }),
)

// Media, rating, scanner and feedback

export const BarcodeScanIcon = icon({
  shape: 'mdiBarcode',
  box: [24, 24],
  largeBox: [36, 36],
  viewBox: [24, 24],
  color: 'black',
})
export const BarcodeScannerIcon = icon({
  shape: 'mdiBarcodeScan',
  box: [28, 28],
  viewBox: [20, 20],
  color: '#31312F',
})
export const FlashIcon = centred(
  icon({
    shape: 'mdiFlash',
    box: [11, 15],
    growsWithText: true,
    viewBox: [11, 15],
    tight: true,
    color: colors.white,
  }),
)
export const FlashSlashIcon = centred(
  icon({
    shape: 'mdiFlashOff',
    box: [11, 15],
    growsWithText: true,
    viewBox: [11, 15],
    tight: true,
    color: colors.white,
  }),
)
export const CameraSwitchIcon = centred(
  icon({
    shape: 'mdiCameraFlip',
    box: [13, 12],
    growsWithText: true,
    viewBox: [13, 12],
    tight: true,
    color: colors.white,
  }),
)
export const CheckCircleIcon = centred(
  icon({
    shape: 'mdiCheckCircleOutline',
    box: [24, 24],
    growsWithText: true,
    viewBox: [24, 24],
    color: colors.green126347,
  }),
)
export const CDPlayerIcon = icon({
  shape: 'mdiDisc',
  box: [16, 16],
  largeBox: [24, 24],
  viewBox: [16, 16],
  tight: true,
  color: '#6C6B68',
})
export const PauseIcon = icon({
  shape: 'mdiPause',
  box: [17, 18],
  viewBox: [17, 18],
  tight: true,
  color: 'black',
})
export const PhotoLibraryIcon = icon({
  shape: 'mdiImageMultiple',
  box: [21, 20],
  viewBox: [21, 20],
  tight: true,
  color: '#F5F4EC',
})
export const ErrorReleaseIcon = icon({
  shape: 'mdiAlertCircleOutline',
  box: [20, 21],
  tight: true,
  color: '#C00',
  keepsEmptyColor: true,
})
export const WarningIcon = icon({
  shape: 'mdiAlertOutline',
  box: [22, 22],
  viewBox: [22, 22],
  color: '#B95703',
})

// Order status

export const NewOrderIcon = badge('mdiStar', 'green')
export const BuyerContactedIcon = badge('mdiForum', 'blue', { grows: true })
export const InvoiceSentIcon = badge('mdiClipboardText', 'blue')
export const PaymentPendingIcon = badge('mdiSync', 'sand', { grows: true })
export const PaymentReceivedIcon = badge('mdiCashMultiple', 'sand', { grows: true })
export const InProgressIcon = badge('mdiClockFast', 'green')
export const ShippedIcon = badge('mdiTruckDelivery', 'green', { grows: true })
export const MergedIcon = badge('mdiArrowCollapseHorizontal', 'violet')
export const RefundSendIcon = badge('mdiArrowULeftTop', 'violet', { grows: true })
export const CancelledIcon = badge('mdiCancel', 'red')

export const NewOrderIconDisabled = badge('mdiStar', 'greyed', { width: 27 })
export const InvoiceSentDisabled = badge('mdiClipboardText', 'greyed')
export const PaymentPendingDisabled = badge('mdiSync', 'greyed')
export const PaymentReceivedDisabled = badge('mdiCashMultiple', 'greyed')
export const InProgressDisabled = badge('mdiClockFast', 'greyed')
export const ShippedIconDisabled = badge('mdiTruckDelivery', 'greyed')
export const MergedDisabled = badge('mdiArrowCollapseHorizontal', 'greyed')
export const RefundSentDisabled = badge('mdiArrowULeftTop', 'greyed', { grows: true })
export const CancelledDisabled = badge('mdiCancel', 'greyed')

// Marks of outside services

export const AmazonIcon = mark('faAmazon', [24, 27])
export const BandCampUIcon = mark('faBandcamp', [24, 24], [24, 24])
export const FaceBookSquareIcon = mark('faSquareFacebook', [24, 24], [24, 24])
export const GoogleIcon = mark('faGoogle', [24, 25])
export const IMDBIcon = mark('faImdb', [24, 27], [24, 27])
export const InstagramIcon = mark('faInstagram', [24, 24], [24, 24])
export const LinkedInIcon = mark('faLinkedin', [24, 27])
export const MixCloudIcon = mark('faMixcloud', [24, 24], [24, 24])
export const PinterestIcon = mark('faPinterest', [24, 24], [24, 24])
export const RedItSquareIcon = mark('faReddit', [24, 24])
export const SnapChatIcon = mark('faSnapchat', [24, 24])
export const SoundCloudIcon = mark('faSoundcloud', [24, 24], [24, 24])
export const TumblrIcon = mark('faTumblr', [24, 24], [24, 24])
export const TwitchIcon = mark('faTwitch', [24, 24])
export const TwitterIcon = mark('faTwitter', [24, 24], [24, 24])
export const VimeoSquareIcon = mark('faSquareVimeo', [24, 27])
export const VineIcon = mark('faVine', [16, 21])
export const WikipediaIcon = mark('faWikipediaW', [24, 19], [23, 19])
export const WordPressIcon = mark('faWordpress', [24, 24])
export const YouTubePlayIcon = mark('faYoutube', [24, 21], [23, 21])
export const YoutubeIcon = icon({
  shape: 'faYoutube',
  box: [38, 30],
  viewBox: [38, 30],
  tight: true,
  color: '#F5F4EC',
  fixedColor: true,
})

// Plain icons

export const AngleLeftIcon = square('mdiChevronLeft')
export const AngleRightIcon = square('mdiChevronRight')
export const AppleIcon = square('mdiApple')
export const ArrowDown = square('mdiChevronDown', 12)
export const ArrowForward = square('mdiArrowRight')
export const ArrowLeftNewIcon = square('mdiChevronLeft')
export const ArrowLeftThinIcon = square('mdiArrowLeftThin')
export const ArrowRightNewIcon = square('mdiArrowRight')
export const ArrowUpDownIcon = square('mdiSwapVertical')
export const BackIcon = square('mdiArrowLeft')
export const BagIcon = square('mdiShoppingOutline')
export const CalenderIcon = square('mdiCalendar')
export const CalenderViewMonthIcon = square('mdiViewComfy')
export const CameraIcon = square('mdiCamera')
export const CaretDownIcon = square('mdiMenuDown', 10)
export const CarousalListIcon = square('mdiViewCarousel')
export const CartIcon = square('mdiCart')
export const CartLogoIcon = square('mdiCart')
export const CartOutlineIcon = square('mdiCartOutline')
export const CheckIcon = square('mdiCheck', 14)
export const CheckListIcon = square('mdiFormatListChecks')
export const CheckNewIcon = square('mdiCheckBold', 12)
export const ChevronIcon = square('mdiChevronRight')
export const CloseBoldIcon = square('mdiCloseThick')
export const CloseCircle = square('mdiCloseCircle')
export const CloseIcon = square('mdiClose', 14)
export const CollapseIcon = square('mdiArrowCollapse')
export const CollapseOpenIcon = square('mdiChevronUp')
export const CollectionIcon = square('mdiMusicBoxMultipleOutline')
export const CollectionIconFocused = square('mdiMusicBoxMultiple')
export const CommentsIcon = square('mdiCommentMultipleOutline')
export const ConfigurationIcon = square('mdiTune')
export const CookiesIcon = square('mdiCookie')
export const CopyChainIcon = square('mdiLinkVariant')
export const DefaultLinkIcon = square('mdiLinkVariant')
export const DefaultProfileIcon = square('mdiAccountCircle')
export const DeleteIcon = square('mdiTrashCanOutline')
export const DocumentIcon = square('mdiFileDocumentOutline')
export const DollarIcon = square('mdiCurrencyUsd')
export const DollarIcon2 = square('mdiCash')
export const DownloadIcon = square('mdiDownload')
export const DropDownIcon = square('mdiMenuDown', 10)
export const EditDarkIcon = square('mdiSquareEditOutline')
export const EditWantlistIcon = square('mdiNoteEditOutline')
export const EmailIcon = square('mdiEmailOutline')
export const ErrorIcon = square('mdiAlertCircle')
export const ExclamationIcon = square('mdiAlertCircleOutline')
export const ExclamationMessageIcon = square('mdiMessageAlertOutline')
export const ExclamationNewIcon = square('mdiAlertCircle')
export const ExpandIcon = square('mdiArrowExpand')
export const ExternalLinkOpenIcon = square('mdiOpenInNew')
export const EyeCloseIcon = square('mdiEyeOffOutline')
export const EyeIcon = square('mdiEyeOutline')
export const FilterIcon = square('mdiFilter')
export const FolderIcon = square('mdiFolderOutline')
export const GlobeIcon = square('mdiEarth')
export const GroupIcon = square('mdiAccountGroup')
export const GroupIcon2 = square('mdiAccountMultiple')
export const HistoryIcon = square('mdiHistory')
export const HomeIcon = square('mdiHomeOutline')
export const IconOrderOutline = square('mdiPackageVariantClosed')
export const IconOrdersFilled = square('mdiClipboardList')
export const InventoryOutlineIcon = square('mdiArchiveOutline')
export const InvoiceSentOutline = square('mdiReceiptTextOutline')
export const LargeListIcon = square('mdiViewGrid')
export const ListIcon = square('mdiFormatListBulleted')
export const LocationIcon = square('mdiMapMarker')
export const Magic = square('mdiAutoFix')
export const MediaIcon = square('mdiAlbum')
export const MenuIcon = square('mdiMenu')
export const MessageAndroidIcon = square('mdiMessageText')
export const MessageIcon = square('mdiMessageOutline')
export const NewShopIcon = square('mdiStorefront')
export const NotificationIcon = square('mdiBellOutline')
export const OffersIcon = square('mdiHandshakeOutline')
export const OrderCancelledOutlinedIcon = square('mdiCloseCircleOutline')
export const OrderInvoiceSentIcon = square('mdiReceiptTextCheckOutline')
export const OrdersIcon = square('mdiClipboardListOutline')
export const OrderStatusIcon = square('mdiPackageVariantClosed')
export const PencilIcon = square('mdiPencil')
export const PlayIcon = square('mdiPlay', 16)
export const PlusCircleIcon = square('mdiPlusCircleOutline')
export const PlusIcon = square('mdiPlus')
export const PlusThinIcon = square('mdiPlus')
export const PreviousIcon = square('mdiSkipPrevious')
export const PurchaseFilledIcon = square('mdiShopping')
export const QuestionIcon = square('mdiHelpCircleOutline')
export const RatingCommentIcon = square('mdiMessageStarOutline')
export const ReloadIcon = square('mdiReload')
export const ReplyIcon = square('mdiReply')
export const Search = square('mdiMagnify')
export const SearchIcon = square('mdiMagnify')
export const SearchPlusIcon = square('mdiMagnifyPlusOutline')
export const SearchTabIcon = square('mdiMagnify')
export const SearchTabIconFocused = square('mdiMagnify')
export const SelectedWantlistIcon = square('mdiHeart')
export const SettingIcon = square('mdiCog')
export const SettingLogoIcon = square('mdiCog')
export const SettingThinIcon = square('mdiCogOutline')
export const ShareIcon = square('mdiShareVariant')
export const ShareNewIcon = square('mdiExportVariant')
export const ShoppingBagIcon = square('mdiShopping')
export const ShowLessIcon = square('mdiMenuUp', 10)
export const ShuffleIcon = square('mdiShuffle')
export const ShuffleOnIcon = square('mdiShuffleVariant')
export const SlidersIcon = square('mdiTuneVertical')
export const StoreIcon = square('mdiStorefrontOutline')
export const TagIcon = square('mdiTag')
export const TagPlusIcon = square('mdiTagPlusOutline')
export const UserListIcon = square('mdiPlaylistMusic')
export const ViewListIcon = square('mdiViewList')
export const WantlistIcon = square('mdiHeartOutline')
export const WantlistIconFocused = square('mdiHeart')
