/*
 * Shows what frames a screen: texts, icons, headers, buttons, the location chip and the parts of a
 * scan step. The sections hold no state of their own; each draws its parts side by side in fixed
 * states, and presses lead nowhere. Where only a property differs, the variants come from a short
 * list that is mapped, so adding an entry adds a sample. `frameSections` hands the components
 * themselves to the gallery, which draws them under their titles.
 */
import { StyleSheet, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { BlinkingDot } from '@/Components/BlinkingDot/BlinkingDot'
import { Button } from '@/Components/Button/Button'
import { Icon, MaterialIcon } from '@/Components/Icon/Icon'
import { Navigation } from '@/Components/Navigation/Navigation'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScanLocationChip } from '@/Components/ScanLocationChip/ScanLocationChip'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { CircleCheckIcon, FlagIcon, OrderInProgressIcon, RFIDIcon } from '@/Components/VectorIcons/VectorIcons'
import { Case, type Section } from './Case'

/**
 * Given where a part should be seen with its handler; left out where the sample is meant to show
 * the part without one.
 */
const nothing = () => {}
/**
 * 'Location: ' ends with a space because the place follows in the same line of text, giving
 * 'Location: Dock 4'.
 */
const texts = {
  title: 'Stock check',
  longTitle: 'A title that is too long for the room it has',
  submit: 'Submit',
  step: 'Scan location',
  place: 'Dock 4',
  hint: 'Scan the barcode of the location',
  enter: 'Enter manually',
  preferred: 'Preferred',
  hall: 'Hall 3',
  location: 'Location: ',
}

function Texts() {
  const colors = useColors()
  // `as const` keeps the sizes as literals, which `type` asks for; a plain list would be one of
  // strings. Each line names its own size, so that they can be told apart.
  return (['xs', 'sm', 'base', 'xl', '2xl'] as const).map((type) => (
    <StyledText key={type} type={type} variant="MEDIUM" color={colors.FOREGROUND}>
      Pallet 42 ({type})
    </StyledText>
  ))
}

/**
 * Goes from a full header to one with no properties at all, which shows what is drawn by default.
 * The second screen title has a text that is too long and two buttons, one of them disabled, so
 * that they compete for the room.
 */
function Headers() {
  return (
    <>
      <Case name="AppHeader: back, title, state and actions">
        <AppHeader
          onBackPress={nothing}
          title="Inventory"
          subtitle="Hall 3"
          showNetworkStatus
          showRfidStatus
          actions={[{ icon: 'filter', active: true }, { icon: 'menu' }]}
        />
      </Case>
      <Case name="AppHeader: nothing given">
        <AppHeader />
      </Case>
      <Case name="Navigation">
        <Navigation />
      </Case>
      <Case name="ScreenTitle">
        <ScreenTitle>{texts.title}</ScreenTitle>
        <ScreenTitle
          buttons={[
            { label: 'Cancel', color: 'red' },
            { label: 'Done', color: 'green', disable: true },
          ]}
        >
          {texts.longTitle}
        </ScreenTitle>
      </Case>
    </>
  )
}

/**
 * The pair of footer buttons is tried with icons, while loading, and with words too long for a
 * narrow screen; the French samples are best looked at in the 360 wide phone. The last case leaves
 * out the outline button, so the solid one stands alone.
 */
function Buttons() {
  return (
    <>
      <Case name="AppIconButton: idle, active, disabled">
        <View style={styles.row}>
          <AppIconButton icon="filter" />
          <AppIconButton icon="filter" active />
          <AppIconButton icon="filter" disabled />
        </View>
      </Case>
      <Case name="ScanFooterButtons">
        <ScanFooterButtons
          outlineButton={{ label: 'Cancel', icon: 'x', onPress: nothing }}
          solidButton={{ label: 'Complete the order', icon: 'check', onPress: nothing }}
        />
      </Case>
      <Case name="ScanFooterButtons: loading, disabled">
        <ScanFooterButtons
          outlineButton={{ label: 'Cancel', onPress: nothing, disabled: true }}
          solidButton={{ label: 'Complete', onPress: nothing, loading: true }}
        />
      </Case>
      <Case name="ScanFooterButtons: long words">
        <ScanFooterButtons
          outlineButton={{ label: 'Réinitialisations', icon: 'x', onPress: nothing }}
          solidButton={{ label: 'Enregistrer et terminer cette commande', icon: 'check', onPress: nothing }}
        />
      </Case>
      <Case name="ScanFooterButtons: one">
        <ScanFooterButtons solidButton={{ label: 'Complete', onPress: nothing }} />
      </Case>
    </>
  )
}

/**
 * The JSON of each look is both its key and its caption: `{ outline: true }` is drawn under
 * 'Button {"outline":true}'. Two looks must therefore not give the same JSON, which would happen
 * if they differed only in a function, since JSON leaves functions out.
 */
function PaletteButtons() {
  return (
    <>
      {[
        {},
        { outline: true },
        { disabled: true },
        { disabled: true, greyOnDisabled: true },
        { backgroundColor: 'Green_1' as const },
      ].map((look) => (
        <Case key={JSON.stringify(look)} name={`Button ${JSON.stringify(look)}`}>
          <View style={styles.row}>
            <Button {...look}>{texts.submit}</Button>
          </View>
        </Case>
      ))}
    </>
  )
}

/**
 * The three chips differ in what they are given: the first can be pressed and cleared, the second
 * has a long label and no handlers, the third can only be cleared and has the destructive tone.
 */
function LocationChips() {
  return (
    <>
      <ScanLocationChip label="Dock 4" onClear={nothing} onPress={nothing} />
      <ScanLocationChip label="A place whose name does not fit into one line of the chip at all" icon="map-pin" />
      <ScanLocationChip label="Not found" tone="destructive" onClear={nothing} />
    </>
  )
}

/**
 * `Icon` takes its names here as plain strings, so a misspelt one is not found by the compiler,
 * while the `MaterialIcon` names are kept as literals. The flag appears twice, to compare its
 * default with the black, bordered one.
 */
function Icons() {
  const colors = useColors()
  return (
    <View style={styles.row}>
      {['truck', 'package-open', 'circle-x', 'arrow-down-a-z'].map((name) => (
        <Icon key={name} name={name} color={colors.FOREGROUND} />
      ))}
      {(['radiobox-marked', 'radiobox-blank', 'close'] as const).map((name) => (
        <MaterialIcon key={name} name={name} color={colors.FOREGROUND} />
      ))}
      <CircleCheckIcon />
      <FlagIcon />
      <FlagIcon color="black" bordered />
      <OrderInProgressIcon color={colors.FOREGROUND} />
      <RFIDIcon color={colors.FOREGROUND} />
      <BlinkingDot />
    </View>
  )
}

/**
 * Puts the parts together as a scan step would: a header, a row with the location, and a body with
 * hint, dashes, buttons and the preferred location. The dashes may use their index as key, because
 * their number is fixed at 74 and they never change places.
 */
function StepParts() {
  // Only a shorter way to write these parts. The names keep their capital letter, without which
  // JSX would take them for built-in elements.
  const { HeaderRow, HeaderTitle, HeaderTitleValue, DispatchIcon, CloseButton, CloseIcon } = ScanStepParts
  return (
    <View style={styles.step}>
      <ScanStepParts.Container>
        <ScanStepParts.Header>
          <ScanStepParts.TitleWrapper>
            <ScanStepParts.AttentionIcon />
            <ScanStepParts.Title>{texts.step}</ScanStepParts.Title>
          </ScanStepParts.TitleWrapper>
        </ScanStepParts.Header>
        <HeaderRow>
          <DispatchIcon />
          <HeaderTitle>
            {texts.location}
            <HeaderTitleValue>{texts.place}</HeaderTitleValue>
          </HeaderTitle>
          <CloseButton accessibilityLabel="clear location">
            <CloseIcon />
          </CloseButton>
        </HeaderRow>
        <ScanStepParts.Body>
          <ScanStepParts.Information>
            <ScanStepParts.InfoIcon />
            <ScanStepParts.InformationText>{texts.hint}</ScanStepParts.InformationText>
          </ScanStepParts.Information>
          <ScanStepParts.DashContainer>
            {Array.from({ length: 74 }, (_, index) => (
              <ScanStepParts.Dash key={index} />
            ))}
          </ScanStepParts.DashContainer>
          <ScanStepParts.Buttons>
            <Button>{texts.enter}</Button>
            <ScanStepParts.PhotoButton accessibilityLabel="camera">
              <ScanStepParts.CameraIcon />
            </ScanStepParts.PhotoButton>
          </ScanStepParts.Buttons>
          <ScanStepParts.PreferredLocation>{texts.preferred}</ScanStepParts.PreferredLocation>
          <ScanStepParts.PreferredLocationValue>{texts.hall}</ScanStepParts.PreferredLocationValue>
        </ScanStepParts.Body>
      </ScanStepParts.Container>
    </View>
  )
}

/**
 * The components are passed on, not called: the gallery draws each as an element, so hooks such as
 * `useColors` run inside the section itself.
 */
export const frameSections: Section[] = [
  { title: 'Texts', Content: Texts },
  { title: 'Icons', Content: Icons },
  { title: 'Headers', Content: Headers },
  { title: 'Buttons', Content: Buttons },
  { title: 'Palette buttons', isPalette: true, Content: PaletteButtons },
  { title: 'Location chip', Content: LocationChips },
  { title: 'Step parts', isPalette: true, Content: StepParts },
]

/**
 * The step gets a fixed height because the gallery's scroll view sets none for its content, so a
 * part that fills its parent would have nothing to measure itself by. The rows wrap, so samples
 * that do not fit the phone's width move to the next line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  step: { height: 640 },
})
