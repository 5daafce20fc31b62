import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Children, isValidElement, useRef, useState, type ReactElement, type ReactNode } from 'react'
import { useForm } from 'react-hook-form'
import { ScrollView } from 'react-native'
import FlashMessage from 'react-native-flash-message'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from '@/components/forms/keyboard'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider as StoreProvider } from 'react-redux'
import { SheetHost } from '@/components/sheets/SheetHost'
import { PlusIcon, CartIcon, ShareNewIcon } from '@/icons'
import { store } from '@/state/store'
import { ThemeProvider, useTheme } from '@/theme/ThemeProvider'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { BackButton } from '@/components/headers/BackButton'
import { CustomCheckBox } from '@/components/forms/CustomCheckBox'
import { DropDown } from '@/components/forms/DropDown'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { ErrorView } from '@/components/loading/ErrorView'
import { FilterComponent } from '@/components/filters/FilterComponent'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { ImageSlider } from '@/components/images/ImageSlider'
import { Input } from '@/components/forms/Input'
import { PriceInput } from '@/components/forms/PriceInput'
import { RemoveConfirmationModal } from '@/components/sheets/RemoveConfirmationModal'
import { RenderShareBottomSheet } from '@/components/sheets/RenderShareBottomSheet'
import { SortSheet } from '@/components/filters/SortSheet'
import { StarRating } from '@/components/forms/StarRating'
import { TitleHeader } from '@/components/headers/TitleHeader'
import { userCollectionSortByValue, userCollectionSortOrder } from '@/components/filters/sortOptions'
import { useToast } from '@/components/notices/useToast'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { BlurViewScreen } from '@/components/notices/BlurViewScreen'
import { BottomToast } from '@/components/notices/BottomToast'
import { Button } from '@/components/buttons/Button'
import { CartButton, useCartIcon } from '@/components/headers/CartButton'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { CommonEmptyState } from '@/components/lists/CommonEmptyState'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonHeadLine } from '@/components/headers/CommonHeadLine'
import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { showErrorMessage, showInfoMessage, showSuccessMessage } from '@/components/notices/flashMessages'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { HeaderAngleRight } from '@/components/headers/HeaderAngleRight'
import { InfoHandlerModal } from '@/components/notices/InfoHandlerModal'
import { ListHeaderWithLoader } from '@/components/collection/ListHeaderWithLoader'
import { Loader } from '@/components/loading/Loader'
import { LogoHeader } from '@/components/headers/LogoHeader'
import { MenuBottomsheet } from '@/components/sheets/MenuBottomsheet'
import { PillButton } from '@/components/buttons/PillButton'
import { PurchaseHeader } from '@/components/headers/PurchaseHeader'
import { ScrollProvider } from '@/components/shell/ScrollProvider'
import { SearchInput } from '@/components/forms/SearchInput'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SimmerEffect } from '@/components/loading/SimmerEffect'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Text } from '@/components/primitives/Text'
import { TextField } from '@/components/forms/TextField'
import { View } from '@/components/primitives/View'
import { ReleaseBlocks } from './ReleaseBlocks'

const nothing = () => {}

const Stack = createNativeStackNavigator()

/** Some of the shared components, to look at and to try. */
export function ComponentsPage() {
  return (
    <GestureHandlerRootView>
      <SafeAreaProvider>
        <KeyboardProvider>
          <ThemeProvider>
            <StoreProvider store={store}>
              <NavigationContainer>
                <Stack.Navigator screenOptions={{ headerShown: false }}>
                  <Stack.Screen name="Components" component={Page} />
                </Stack.Navigator>
              </NavigationContainer>
              <SheetHost />
              <FlashMessage position="top" statusBarHeight={0} />
            </StoreProvider>
          </ThemeProvider>
        </KeyboardProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}

function Page() {
  const { colors, toggleDarkMode } = useTheme()
  const { toast, showToast } = useToast()
  return (
    <ScrollProvider>
      <ScrollView style={{ backgroundColor: colors.backgroundDefault }}>
        <Button label="Other scheme" onPress={toggleDarkMode} />
        <Block title="Buttons">
          <Button label="Primary" />
          <Button label="Outline" variant="outline" icon={<ShareNewIcon />} />
          <Button label="Loading" loading />
          <View flexDirection="row" flexWrap="wrap">
            <PillButton text="Filters" />
            <PillButton text="Chosen" close />
          </View>
        </Block>
        <Block title="Headers">
          <CommonHeader
            titleText="Release"
            FirstIconLogo={CartIcon}
            firstIconBadge={150}
            firstIconLabel={getItemLabel(150, 'cart')}
            SecondIconLogo={ShareNewIcon}
            secondIconBadge={3}
            secondIconLabel="Share"
          />
          <CommonHeader titleText="Centred" titleCentered />
          <CommonHeader titleText="With the cart" {...useCartIcon()} />
          <LogoHeader
            showLogo
            showProfile
            FirstIconLogo={<CartIcon color={colors.textPrimary} />}
            firstIconBadge={7}
            firstIconLabel={getItemLabel(7, 'cart')}
          />
          <LogoHeader titleText="Without the logo" />
          <CartButton />
          <CommonHeadLine
            headLineTitle="Purchases"
            showProfileImage
            showButton
            buttonText="Add"
            ExtraBtnIcon={PlusIcon}
          />
          <HeaderAngleRight headerText="Recently viewed" />
          <TitleHeader title="A dark header bar" />
          <View height={90}>
            <BackButton whiteIcon />
          </View>
          <PurchaseHeader titleText="Checkout" />
          <PurchaseHeader titleText="Pay now" fromHome />
          <CommonCountHeader header="24 items" />
          <ListHeaderWithLoader totalItems={1200} />
          <ListHeaderWithLoader isSyncing manualSyncProgress={40} />
        </Block>
        <Block title="Feedback">
          <Button label="Error" onPress={() => showErrorMessage()} />
          <Button label="Success" onPress={() => showSuccessMessage()} />
          <Button label="Info" onPress={() => showInfoMessage()} />
          <Button label="Toast" onPress={() => showToast('Saved')} />
          <ErrorNotice message="The rest of the list could not be loaded." onRetry={nothing} />
          <View height={200}>
            <ErrorView onRetry={nothing} />
          </View>
          <Loader wrapperStyle={{ height: 80 }} />
          <SimmerEffect width={200} height={40} />
          <View height={90}>
            <BottomToast message="Added to Wantlist" removeAfter={600000} />
          </View>
          <View height={90}>
            <BottomToast message="The message was not sent" variant="error" removeAfter={600000} />
          </View>
          <CommonEmptyState
            title="Nothing here yet"
            description="Releases that you add to your Wantlist show up here."
            buttonLabel="Search"
            onButtonPress={nothing}
            Icon={<CartIcon color={colors.textPrimary} />}
          />
        </Block>
        <Block title="Notices">
          <View height={90}>
            <BlurViewScreen>
              <Text color="lockedWhite">A notice over a dimmed screen</Text>
            </BlurViewScreen>
          </View>
          <ErrorHandlerModal
            title="Item unavailable"
            message="This item was sold."
            firstButtonText="Go back"
            firstButtonClickHandler={nothing}
            secoundButtonText="More"
            secondButtonClickHandler={nothing}
          />
          <InfoHandlerModal
            title="Remove item"
            message="Are you sure you want to remove "
            item="Blue Hour"
            showQuestionMark
            firstButtonText="Remove"
            firstButtonClickHandler={nothing}
            secondButtonText="Cancel"
            secondButtonClickHandler={nothing}
          />
          <MenuBottomsheet
            actions={[
              { title: 'Add to Collection', onPress: nothing, primary: true },
              { title: 'Share', onPress: nothing },
            ]}
          />
        </Block>
        <Block title="Releases and listings">
          <ReleaseBlocks showToast={showToast} />
        </Block>
        <Sheets />
        <Controls />
        <Block title="Texts and pictures">
          <HTMLBlock html={notes} fold={{ height: 200 }} />
          <AccessibleFootnotes htmlContent={notes} />
          <View height={120}>
            <TabFlatList
              data={facets[0]?.values}
              renderItem={({ item }) => <HeaderAngleRight headerText={item.title} />}
            />
          </View>
          <View height={120}>
            <TabScrollView>
              <Button label="The last of the content clears the tab bar" />
            </TabScrollView>
          </View>
          <ImageSlider imageListData={covers} showBottomSlider imageStyle={{ height: 200 }} />
        </Block>
      </ScrollView>
      {toast}
    </ScrollProvider>
  )
}

const facets = [
  {
    title: 'format',
    values: Array.from({ length: 30 }, (_, place) => ({
      title: `Format ${place}`,
      count: 3000 - place * 90,
    })),
  },
  {
    title: 'year',
    allows_multiple_values: false,
    values: [
      { title: '1987', count: 4 },
      { title: '--', count: 1 },
    ],
  },
]

const covers = Array.from({ length: 6 }, (_, place) => ({
  id: place,
  uri: picture(place),
  uri150: picture(place),
}))

function picture(place: number) {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><rect width="9" height="9" fill="hsl(${place * 60} 60% 50%)"/><circle cx="4.5" cy="4.5" r="3"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`
}

const notes = `<p>Recorded by <a href="/artist/12-Some-Name">Some &amp; Name</a> in <b>one</b> <i>night</i>.</p>
<blockquote>A guest said: too loud</blockquote><ul><li>First press</li><li>Second press</li></ul>
More at <a href="https://example.com/">their own site</a>.<script>alert(1)</script><br>And so on. ${'Much more to read. '.repeat(30)}`

function Sheets() {
  const small = useRef<SheetHandle>(null)
  const full = useRef<SheetHandle>(null)
  const field = useRef<SheetHandle>(null)
  const share = useRef<SheetHandle>(null)
  const remove = useRef<SheetHandle>(null)
  const sort = useRef<SheetHandle>(null)
  const filter = useRef<SheetHandle>(null)
  const [applied, setApplied] = useState({ by: 'YEAR', order: 'ASC' })
  return (
    <Block title="Sheets">
      <Button label="Small sheet" onPress={() => small.current?.open()} />
      <Sheet ref={small} title="Small">
        <Text padding="m">As high as this text.</Text>
      </Sheet>
      <Button label="Full sheet" onPress={() => full.current?.open()} />
      <Sheet ref={full} title="Full" isFull footer={<Button label="Apply" />}>
        {Array.from({ length: 60 }, (_, row) => (
          <Text key={row} padding="m">{`Row ${row}`}</Text>
        ))}
      </Sheet>
      <Button label="Sheet with a field" onPress={() => field.current?.open()} />
      <Sheet ref={field} title="Reply" isFull hasOwnScrolling footer={<Button label="Send" />}>
        <BottomSheetKeyboardAwareScrollView keyboardShouldPersistTaps="handled">
          {['Subject', 'Copy to', 'Message'].map((label) => (
            <View key={label} padding="m" height={260}>
              <TextField label={label} placeholder={label} />
            </View>
          ))}
        </BottomSheetKeyboardAwareScrollView>
      </Sheet>
      <Button label="Sort" onPress={() => sort.current?.open()} />
      <SortSheet
        ref={sort}
        sortBy={userCollectionSortByValue}
        sortOrder={userCollectionSortOrder}
        applied={applied}
        onApply={setApplied}
      />
      <Button label="Filter" onPress={() => filter.current?.open()} />
      <Sheet ref={filter} title="Filters" isFull hasOwnScrolling>
        <FilterComponent isBottomSheet data={facets} clearFilters={nothing} />
      </Sheet>
      <Button label="Remove" onPress={() => remove.current?.open()} />
      <RemoveConfirmationModal
        ref={remove}
        header="RemoveItemFromCollection"
        subHeader="WantToRemove"
        boldText="Blue Hour - The Quiet Ones"
        buttonText1="Remove"
        buttonText2="Cancel"
        onRemove={() => remove.current?.close()}
        onClose={() => remove.current?.close()}
      />
      <Button label="Share" onPress={() => share.current?.open()} />
      <Sheet ref={share} title="Share" hasOwnHeader>
        <RenderShareBottomSheet url="https://example.com" message="Look" title="Look" shareRef={share} />
      </Sheet>
    </Block>
  )
}

const appliedFilters = ['format-Format 1', 'year-Unknown']

function Controls() {
  const { control, handleSubmit } = useForm({ defaultValues: { name: '' } })
  const [country, setCountry] = useState('Select option')
  const [price, setPrice] = useState('')
  const [search, setSearch] = useState('')
  return (
    <Block title="Fields and choices">
      <SearchInput
        value={search}
        onChangeText={setSearch}
        clearSearchString={() => setSearch('')}
        placeholder="Search"
        testID="search"
      />
      <SearchInput readOnly placeholder="Search artists, albums and more" />
      <Input
        control={control}
        name="name"
        label="Name"
        placeholder="Your name"
        rules={{ required: 'Name is required' }}
      />
      <Button label="Save" onPress={handleSubmit(nothing)} />
      <TextField multiline label="Notes" placeholder="Notes" />
      <PriceInput label="Price" value={price} onChangeText={setPrice} placeholder="0.00" />
      <DropDown
        label="Country"
        title={country}
        data={[{ value: 'Portugal' }, { value: 'Japan' }]}
        selectItem={({ value }) => setCountry(value)}
      />
      <StarRating rating={3.5} starSize={24} readOnly />
      <StarRating rating={2} starSize={32} />
      <View flexDirection="row" style={{ gap: 16 }}>
        <CustomCheckBox selected />
        <CustomCheckBox />
      </View>
      <View height={500}>
        <FilterComponent data={facets} clearFilters={nothing} selectedItemsData={appliedFilters} />
      </View>
    </Block>
  )
}

/** Shows each component below its name. */
function Block({ title, children }: { title: string; children: ReactNode }) {
  const samples = elementsOf(children)
  return (
    <View padding="sm" style={{ gap: 8 }}>
      <Text variant="F700S24" accessibilityRole="header">
        {title}
      </Text>
      {samples.map((sample) => (
        <View key={sample.key}>
          <Text variant="F400S12" color="textSecondary">
            {nameOf(sample)}
          </Text>
          {sample}
        </View>
      ))}
    </View>
  )
}

const elementsOf = (children: ReactNode) =>
  Children.toArray(children).filter((child) => isValidElement<{ children?: ReactNode }>(child))

const nameOf = ({ type, props }: ReactElement<{ children?: ReactNode }>): string => {
  if (type === View) return elementsOf(props.children).map(nameOf)[0] ?? ''
  return typeof type === 'function' ? type.name : ''
}
