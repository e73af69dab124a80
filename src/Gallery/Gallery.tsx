/*
 * Draws sample sections below a bar of choices for colour scheme, width and section. A new scheme
 * or width first changes what `Appearance` and `Dimensions` answer, then the key of the device
 * view, so that everything inside is built anew and reads the new answers. The bar lies outside
 * that view and its state belongs to `Gallery`, so both outlive the rebuild. The replaced
 * functions hold for the whole page and are not put back.
 */
import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useCallback, useMemo, useState } from 'react'
import { Appearance, Dimensions, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { SheetProvider } from '@/Components/Sheet/SheetProvider'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { ConfirmPopupProvider } from '@/Components/useConfirm'
import { NamedColors, SPACING } from '@/theme'
import { batchSections } from './batchSections'
import type { Section } from './Case'
import { dialogSections } from './dialogSections'
import { fieldSections } from './fieldSections'
import { frameSections } from './frameSections'
import { listSections } from './listSections'
import { photoSections } from './photoSections'
import { scanKitSections } from './scanKitSections'

/**
 * The order here is the order on the page and in the bar. Titles serve as keys in both, so they
 * must differ across all the lists.
 */
const sections: Section[] = [
  ...frameSections,
  ...fieldSections,
  ...listSections,
  ...photoSections,
  ...scanKitSections,
  ...batchSections,
  ...dialogSections,
]

/**
 * Undefined plays no width: the real window's size is read and the device view takes the full
 * width.
 */
const widths = { Window: undefined, Phone: 360, Tablet: 900 }
type Width = keyof typeof widths
type Scheme = 'light' | 'dark'

/**
 * Fetched while the module loads, before `playDevice` writes over them; fetched later, they would
 * be the played answers.
 */
const browser = { getColorScheme: Appearance.getColorScheme, getSize: Dimensions.get.bind(Dimensions) }

/** What is drawn from now on takes the device for one with this colour scheme and this width. */
function playDevice(scheme: Scheme, width: number | undefined) {
  // Only the width is replaced: a window of 1200 by 800 played as a phone gives 360 by 800. The
  // height is the one at the time of the call.
  const played = { ...browser.getSize('window'), ...(width && { width }) }
  // Whoever subscribes from now on is never called, so a change of the system's scheme cannot
  // disturb the chosen one.
  Object.assign(Appearance, { getColorScheme: () => scheme, addChangeListener: () => ({ remove: () => {} }) })
  // The screen's size stays real even while a window width is played.
  Object.assign(Dimensions, {
    get: (name: 'window' | 'screen') => (width && name === 'window' ? played : browser.getSize(name)),
  })
}

const Stack = createNativeStackNavigator()

/** Every shared part in its states, to build and to look at. "?gallery=Results" shows the sections of that name only. */
export function Gallery() {
  // Any answer but 'dark', null included, starts as light.
  const [scheme, setScheme] = useState<Scheme>(browser.getColorScheme() === 'dark' ? 'dark' : 'light')
  const [width, setWidth] = useState<Width>('Window')
  // Without the parameter the search is empty, and an empty search matches every title.
  const [search, setSearch] = useState(new URLSearchParams(location.search).get('gallery') ?? '')
  // Has to run while drawing: an effect would come only after the parts below had read the old
  // device.
  useMemo(() => playDevice(scheme, widths[width]), [scheme, width])
  // Keeps one component until the search changes. A new function on each draw would be a new
  // component to React, and the screen would lose its state each time.
  const Shown = useCallback(() => <Sections search={search} />, [search])

  // One radio button per option; the empty option, which stands for no search, is labelled 'all'.
  const choices = <Choice extends string>(options: Choice[], chosen: Choice, choose: (option: Choice) => void) =>
    options.map((option) => (
      <Pressable
        key={option}
        onPress={() => choose(option)}
        role="radio"
        aria-checked={option === chosen}
        style={[styles.choice, option === chosen && styles.chosen]}
      >
        <StyledText type="sm">{option || 'all'}</StyledText>
      </Pressable>
    ))
  return (
    <>
      <ScrollView horizontal style={styles.bar} contentContainerStyle={styles.choices}>
        {choices(['light', 'dark'], scheme, setScheme)}
        {choices(Object.keys(widths) as Width[], width, setWidth)}
        {choices(['', ...sections.map(({ title }) => title)], search, setSearch)}
      </ScrollView>
      <View key={`${scheme} ${width}`} style={[styles.device, { width: widths[width] ?? '100%' }]}>
        <ConfirmPopupProvider>
          <NavigationContainer
            theme={scheme === 'dark' ? DarkTheme : DefaultTheme}
            documentTitle={{ formatter: () => 'Gallery' }}
          >
            <SheetProvider>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name="Gallery" component={Shown} />
              </Stack.Navigator>
            </SheetProvider>
          </NavigationContainer>
        </ConfirmPopupProvider>
      </View>
    </>
  )
}

function Sections({ search }: { search: string }) {
  const colors = useColors()
  // Part of a title is enough and case is ignored, so 'Buttons' shows 'Palette buttons' too.
  const shown = sections.filter(({ title }) => title.toLowerCase().includes(search.toLowerCase()))
  return (
    <ScrollView style={{ backgroundColor: colors.BACKGROUND }} contentContainerStyle={styles.sections}>
      {shown.map(({ title, isPalette, Content }) => (
        <View key={title} testID={`gallery-${title}`}>
          <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.title}>
            {title}
          </StyledText>
          <View style={[styles.section, isPalette && styles.palette]}>
            <Content />
          </View>
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, backgroundColor: NamedColors.white, borderBottomWidth: 1, borderColor: NamedColors.LightGray },
  choices: { alignItems: 'center', padding: SPACING[1], gap: SPACING[1] },
  choice: { minHeight: 32, justifyContent: 'center', paddingHorizontal: SPACING[2], borderRadius: 6 },
  chosen: { backgroundColor: NamedColors.LightBlue },
  device: { flex: 1, overflow: 'hidden' },
  sections: { padding: SPACING[4] },
  title: { marginTop: SPACING[4], marginBottom: SPACING[2] },
  section: { gap: SPACING[2] },
  palette: { backgroundColor: NamedColors.white },
})
