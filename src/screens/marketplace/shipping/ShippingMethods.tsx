import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import type { Loaded } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { ArrowLeftNewIcon } from '@/icons'
import type { ShippingPolicy } from '@/state/records'
import { counted } from '@/utils/counted'

const FIRST_COUNTRIES = 5

type ShippingMethodsProps = { shipsFrom?: string; policies: Loaded<ShippingPolicy[]>; inset: number }

export function ShippingMethods({ shipsFrom, policies, inset }: ShippingMethodsProps) {
  return (
    <>
      {!!shipsFrom && (
        <Block title="Ships from" inset={inset}>
          <Line text={shipsFrom} />
        </Block>
      )}
      {policies.isLoading && <Loader size="small" wrapperStyle={{ height: 80 }} />}
      {policies.hasFailed && (
        <View style={{ paddingHorizontal: inset, paddingTop: 16 }}>
          <ErrorNotice message="The shipping policies could not be loaded." onRetry={policies.retry} />
        </View>
      )}
      {policies.data?.map(({ countries, methods }, index) => (
        <View key={index}>
          <Block title="Ships to" inset={inset}>
            <Destinations countries={countries ?? []} />
          </Block>
          <Block title={translate('Methods')} inset={inset}>
            {methods?.map((method, place) => (
              <Method key={place} {...method} />
            ))}
          </Block>
        </View>
      ))}
    </>
  )
}

function Destinations({ countries }: { countries: string[] }) {
  const colors = useThemeColors()
  const [isShown, setShown] = useState(false)
  return (
    <>
      {countries.slice(0, isShown ? undefined : FIRST_COUNTRIES).map((country) => (
        <Line key={country} text={country} />
      ))}
      {countries.length > FIRST_COUNTRIES && (
        <Pressable
          role="button"
          aria-expanded={isShown}
          onPress={() => setShown(!isShown)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            alignSelf: 'flex-start',
            gap: 6,
            minHeight: 44,
          }}
        >
          <Text variant="F500S14" textDecorationLine="underline">
            {translate(isShown ? 'ShowLess' : 'ShowMore')}
          </Text>
          <View style={{ transform: [{ rotate: isShown ? '90deg' : '270deg' }] }}>
            <ArrowLeftNewIcon width={15} height={17} color={colors.textPrimary} />
          </View>
        </Pressable>
      )}
    </>
  )
}

function Method({ name, ranges, ...texts }: ShippingPolicy['methods'][number]) {
  const colors = useThemeColors()
  const isFree = name === 'Free Shipping'
  return (
    <View
      style={[
        { gap: 4, paddingTop: 4 },
        isFree && { marginTop: 8, paddingTop: 12, borderTopWidth: 1, borderColor: colors.borderLight },
      ]}
    >
      <Text variant="F500S14">{isFree ? translate('GetFreeShipping') : name}</Text>
      <Line text={texts.delivery_estimation_description} />
      <Line text={texts.constraint_description} />
      {!isFree &&
        ranges?.map(({ max, description }, index) => (
          <Text key={index} variant="F400P14lh20">
            <Text variant="F700S14">{counted(max, 'item')} -</Text> {description}
          </Text>
        ))}
    </View>
  )
}

function Block({ title, inset, children }: { title: string; inset: number; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        gap: 4,
        paddingHorizontal: inset,
        paddingVertical: 16,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <Heading text={title} />
      {children}
    </View>
  )
}

export const Heading = ({ text }: { text: string }) => (
  <Text variant="F700S16" accessibilityRole="header">
    {text}
  </Text>
)

const Line = ({ text }: { text?: string }) => !!text && <Text variant="F400P14lh20">{text}</Text>
