/** The icon buttons of a header. One without an icon is not drawn. */
export type HeaderIcons<Icon> = {
  FirstIconLogo?: Icon
  SecondIconLogo?: Icon
  ThirdIconLogo?: Icon
  firstIconClick?: () => void
  secondIconClick?: () => void
  thirdIconClick?: () => void
  firstIconBadge?: number
  secondIconBadge?: number
  thirdIconBadge?: number
  firstIconLabel?: string
  secondIconLabel?: string
  thirdIconLabel?: string
}

/** The same, one record for each button. */
export const headerIcons = <Icon>(props: HeaderIcons<Icon>) => [
  {
    name: 'first',
    icon: props.FirstIconLogo,
    button: { label: props.firstIconLabel, badge: props.firstIconBadge, onPress: props.firstIconClick },
  },
  {
    name: 'second',
    icon: props.SecondIconLogo,
    button: { label: props.secondIconLabel, badge: props.secondIconBadge, onPress: props.secondIconClick },
  },
  {
    name: 'third',
    icon: props.ThirdIconLogo,
    button: { label: props.thirdIconLabel, badge: props.thirdIconBadge, onPress: props.thirdIconClick },
  },
]
