/*
 * Shows the scanning, order and reader parts with sample data. Each section component holds its
 * own small state, such as the chosen tab, the last press or whether a sheet is open, and passes
 * it down with handlers that write it back. Most handlers end there or do nothing;
 * connectFirstReader is the exception, as it asks the reader code for devices and connects to one.
 * The sample constants are shared at module level and are not changed.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AlertModal } from '@/Components/AlertModal/AlertModal'
import { Button } from '@/Components/Button/Button'
import { CompleteOrderParts } from '@/Components/CompleteOrderParts/CompleteOrderParts'
import { FindItem } from '@/Components/FindItem/FindItem'
import { SignalMeter } from '@/Components/FindItem/SignalMeter'
import { Images } from '@/Components/Images/Images'
import { getStatusStyles } from '@/Components/OrderDetailsParts/getStatusStyles'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { PowerSliderControl } from '@/Components/PowerSliderControl/PowerSliderControl'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { RfidPowerSettings } from '@/Components/RfidPowerSettings/RfidPowerSettings'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { ArrowBar } from '@/Components/ScanPrompt/ArrowBar'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ScanWays } from '@/Components/ScanPrompt/ScanPrompt'
import { StockCheckLocateVariantModal } from '@/Components/StockCheckLocateVariantModal/StockCheckLocateVariantModal'
import { StyledText } from '@/Components/StyledText/StyledText'
import { TopTab, TopTabs } from '@/Components/TopTabs/TopTabs'
import { useColors } from '@/Components/useColors'
import { VariantCard } from '@/Components/VariantCard/VariantCard'
import { fallbackField } from '@/Components/VariantItem/fieldDisplay'
import { OrderStatus, type Variant } from '@/constants'
import {
  CenteredCountTabBar,
  ENUMS,
  ScanActionBar,
  ScanFlowRow,
  ScanLineItem,
  ScanStatsBar,
  SectionTabs,
} from '@/Screens/Flows/ScanKit/ScanKit'
import { connectReader, getAvailableDevices } from '@/scanning/readerDevices'
import { Case, type Section } from './Case'

/**
 * Stands in for handlers whose result has nothing to show here, and stays the same function
 * between draws.
 */
const nothing = () => {}
const texts = {
  order: 'Order No. SO-1042',
  pallet: 'PAL-7',
  place: 'Dock 4',
  none: 'No items to pick',
  question: 'Is the order complete?',
  yes: 'Yes',
  no: 'No',
  flag: 'Remove flag',
  quantity: 'Quantity',
  open: 'Open',
  connect: 'Connect the reader',
}

function BarsAndTabs() {
  // Must start as one of the tab keys below: 'left', 'done' or 'notes'.
  const [tab, setTab] = useState('left')
  // Name of the one active tile, or an empty string when none is active.
  const [filter, setFilter] = useState('')
  // Returns a press handler for the given name. Pressing 'critical' sets it, pressing it again
  // clears it, and pressing 'warning' in between moves the choice there, so two tiles can't be
  // active together.
  const toggle = (name: string) => () => setFilter(filter === name ? '' : name)
  // Built on each draw because the active flags depend on the filter. The first tile has no
  // handler and so takes no part in filtering. Both bars below get this same array, so a press in
  // one marks the tile in the other.
  const tiles = [
    { icon: 'circle-check', label: 'Completed', value: '60%', fillPct: 60 },
    {
      icon: 'octagon-alert',
      label: 'Critical',
      value: 3,
      tone: 'danger' as const,
      onPress: toggle('critical'),
      active: filter === 'critical',
    },
    {
      icon: 'triangle-alert',
      label: 'Warning',
      value: 12,
      tone: 'warning' as const,
      onPress: toggle('warning'),
      active: filter === 'warning',
    },
  ]
  // The tabs cover a count of zero, a four-digit count and no count at all, which are different
  // cases: 0 is passed as a number, while 'Notes' leaves the prop out.
  return (
    <>
      <ScanStatsBar tiles={tiles} />
      <ScanStatsBar tiles={tiles} compact />
      <ScanActionBar
        actions={[
          { icon: 'circuit-board', variant: 'primary', active: true },
          { icon: 'camera' },
          { icon: 'printer', variant: 'neutral' },
          { icon: 'pencil', variant: 'primary', disabled: true },
          { icon: 'settings', compact: true },
        ]}
      />
      <SectionTabs
        activeKey={tab}
        onTabChange={setTab}
        tabs={[
          { key: 'left', label: 'To do', count: 0 },
          { key: 'done', label: 'Done', count: 1500 },
          { key: 'notes', label: 'Notes' },
        ]}
      />
    </>
  )
}

/**
 * Kept at module level because the tabs receive it as a component type. A function created inside
 * CountTabs would be a new type on each draw, and React would mount the page afresh.
 */
function TabPage() {
  const colors = useColors()
  return <StyledText color={colors.FOREGROUND}>{texts.none}</StyledText>
}

/**
 * The object keys serve as route names, so initialRouteName has to be one of them. The titles come
 * from the same keys with the first letter raised: 'extras' becomes 'Extras'. The counts 999 and
 * 1000 lie on both sides of the step from three digits to four. The 'as never' cast lets a plain
 * number through the type of tabBarBadge.
 */
function CountTabs() {
  return (
    <View style={styles.tabs}>
      <TopTabs tabBar={(props) => <CenteredCountTabBar {...props} />} initialRouteName="incomplete">
        {Object.entries({ completed: 12, incomplete: 999, extras: 1000 }).map(([name, count]) => (
          <TopTab
            key={name}
            name={name}
            component={TabPage}
            options={{ title: name[0]!.toUpperCase() + name.slice(1), tabBarBadge: count as never }}
          />
        ))}
      </TopTabs>
    </View>
  )
}

function Lines() {
  // One ref object handed to all three ScanFlowRows, so they share what is stored in it. Writing
  // to a ref causes no draw.
  const openRow = useRef(null)
  // Text of the latest press, delete or info event, drawn above the rows so that the effect of a
  // gesture can be seen.
  const [last, setLast] = useState('')
  // Props common to the three ScanFlowRows. The handlers get the item back and name it by its tag,
  // so a sample without a tag would read 'pressed undefined'.
  const row = {
    onPress: (item: { tag?: string }) => setLast(`pressed ${item.tag}`),
    onDelete: (item: { tag?: string }) => setLast(`deleted ${item.tag}`),
    deleteLabel: 'Delete',
    openSwipeRef: openRow,
    rfidLabel: 'RFID',
  }
  // Goes to the first row only. Its currentStepKey has to equal the stepKey in that row's
  // stepStatus, here 'pick', for the filled quantity of 4 to belong to the current step.
  const step = { isOrders: true, tapToSelect: true, currentStepKey: 'pick' }
  const colors = useColors()
  // The rows go from a full record, through one with just a long tag and a total, to a disabled
  // one with a total of 0. The line item's flatMap makes two badges for each of four tones, one
  // plain and one soft. That gives eight, labelled 1, 1, 2, 2 up to 4, 4.
  return (
    <>
      <StyledText type="xs" color={colors.MUTED_FOREGROUND} testID="gallery-last-press">
        {last}
      </StyledText>
      <ScanFlowRow
        {...row}
        {...step}
        sectionType={ENUMS.INCOMPLETE}
        onInfoPress={(item) => setLast(`info ${item.tag}`)}
        item={{
          inventoryId: '1',
          _sku: 'SKU-1',
          name: 'Cordless drill 18 V',
          tag: 'BOX-0001',
          quantity: 10,
          _quantityOut: 5,
          warningQuantity: 2,
          criticalQuantity: 1,
          stepStatus: [{ stepKey: 'pick', filledQuantity: 4 }],
          itemDetails: { epc: '30' },
        }}
        testID="gallery-row-1"
      />
      <ScanFlowRow {...row} item={{ tag: 'BOX-UNKNOWN-WITH-A-LONG-CODE-0123456789', totalQuantity: 3 }} unitName="kg" />
      <ScanFlowRow {...row} item={{ inventoryId: 'loading', tag: 'BOX-0003', totalQuantity: 0 }} disabled isLast />
      <ScanLineItem
        code="SKU-9"
        name="An article whose name is so long that it takes a second line on a phone"
        tag="BOX-0009"
        qtyUnit="pcs"
        badges={(['critical', 'warning', 'success', 'info'] as const).flatMap((tone, index) => [
          { tone, label: `${index + 1}` },
          { tone, label: `${index + 1}`, soft: true },
        ])}
      />
    </>
  )
}

function PaletteParts() {
  // Set by the camera button. While it is false the question is not mounted at all; yes and no
  // both just close it.
  const [isAsking, setIsAsking] = useState(false)
  // Taken out under capitalised names because JSX reads a lower-case tag as a built-in element.
  const { BatchButtonContainer, BatchButtonShadow, BatchButton, BatchButtonImage, QuantityHeader } = ProcessScanParts
  const Parts = OrderDetailsParts
  // The colour and the icon come from one call, so they belong to the same status. The colour goes
  // to the order heading, and the icon is drawn there and in the history heading.
  const { color, IconComponent } = getStatusStyles(OrderStatus.processing)
  return (
    <View style={styles.order}>
      <Parts.Container>
        <Parts.Heading color={color}>
          <Parts.HeaderRow>
            <IconComponent />
            <Parts.HeadingText>{texts.order}</Parts.HeadingText>
          </Parts.HeaderRow>
          <Parts.PalletNumberText>{texts.pallet}</Parts.PalletNumberText>
        </Parts.Heading>
        <Parts.LocationHeader>
          <Parts.LocationIcon />
          <Parts.LocationText>{texts.place}</Parts.LocationText>
          <Parts.CancelButton accessibilityLabel="clear location">
            <Parts.CancelCircleIcon />
          </Parts.CancelButton>
        </Parts.LocationHeader>
        <Parts.Subheading>
          <BatchButtonContainer>
            <BatchButtonShadow>
              <BatchButton accessibilityLabel="camera" onPress={() => setIsAsking(true)}>
                <BatchButtonImage source={Images.CameraGrey} />
              </BatchButton>
            </BatchButtonShadow>
            <BatchButtonShadow>
              <BatchButton accessibilityLabel="enter" disabled>
                <BatchButtonImage source={Images.Edit} />
              </BatchButton>
            </BatchButtonShadow>
          </BatchButtonContainer>
          <Parts.SubheadingRight>
            <QuantityHeader>{texts.quantity}</QuantityHeader>
          </Parts.SubheadingRight>
        </Parts.Subheading>
        <Parts.CompletedIndicator>
          <Parts.NoResultsText>{texts.none}</Parts.NoResultsText>
        </Parts.CompletedIndicator>
      </Parts.Container>
      <ScanHistoryParts.Heading>
        <IconComponent />
        <ScanHistoryParts.HeadingText>{texts.order}</ScanHistoryParts.HeadingText>
        <ProcessScanParts.RemoveButton>
          <ProcessScanParts.RemoveButtonText>{texts.flag}</ProcessScanParts.RemoveButtonText>
        </ProcessScanParts.RemoveButton>
        <ScanHistoryParts.CloseButton>
          <ScanHistoryParts.CloseIcon />
        </ScanHistoryParts.CloseButton>
      </ScanHistoryParts.Heading>
      {isAsking && (
        <CompleteOrderParts.Container>
          <CompleteOrderParts.HandImage />
          <CompleteOrderParts.Message>{texts.question}</CompleteOrderParts.Message>
          <CompleteOrderParts.Buttons>
            <Button backgroundColor="Green_1" onPress={() => setIsAsking(false)}>
              {texts.yes}
            </Button>
            <CompleteOrderParts.ButtonGap />
            <Button backgroundColor="Red_1" onPress={() => setIsAsking(false)}>
              {texts.no}
            </Button>
          </CompleteOrderParts.Buttons>
        </CompleteOrderParts.Container>
      )}
    </View>
  )
}

/**
 * The full sample for the first card and the locate window. It has no tag of its own, so the tag
 * is passed beside it and must be kept alike in both places by hand.
 */
const variant: Variant = {
  _id: '1',
  quantity: 12,
  variantStatus: 'ACTIVE',
  locationName: 'Cold store, shelf 4',
  gpsLocation: { lat: 41.3874, lng: 2.1686 },
  serialNumber: 'SN-2027-0042',
  expirationDate: '2027-06-30T00:00:00.000Z',
  updatedAt: '2026-02-03T14:05:00.000Z',
  epc: '3034257BF7194E4000001A85',
}
/**
 * The spread comes first so that the label and type given here win over those of the fallback
 * field. The type is marked const because a plain string would not fit the narrower field type.
 */
const fields = [
  { ...fallbackField('tag'), label: 'Tag' },
  { ...fallbackField('serialNumber'), label: 'Serial number' },
  { ...fallbackField('expirationDate'), label: 'Expiry', type: 'date' as const },
  { ...fallbackField('updatedAt'), label: 'Updated', type: 'date' as const },
  { ...fallbackField('gpsLocation'), label: 'Position', type: 'gps_location' as const },
]

/**
 * Takes the first device in the order the reader code lists them. An empty list makes reader
 * undefined, and the press then does nothing. The connection is not kept in this component's
 * state, so closing the section does not end it from here.
 */
async function connectFirstReader() {
  const [reader] = await getAvailableDevices()
  if (reader) await connectReader(reader, 'epc')
}

/**
 * The second card gets the same fields with a variant that has nothing but its id, status and a
 * quantity of 0, so the empty values can be compared with the full card. The locate window stays
 * mounted and is shown or hidden by isVisible alone.
 */
function Locate() {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Case name="VariantCard">
        <VariantCard variant={variant} fields={fields} tag="BOX-0001" onLocatePress={nothing} onPrintPress={nothing} />
      </Case>
      <Case name="VariantCard: nothing known">
        <VariantCard
          variant={{ _id: '2', quantity: 0, variantStatus: 'ACTIVE' }}
          fields={fields}
          shouldRenderAllAllowedFields
          onPress={nothing}
          onLocatePress={nothing}
        />
      </Case>
      <Case name="Signal meter">
        <SignalMeter isLocating />
      </Case>
      <Case name="FindItem: nothing to choose from" height={400}>
        <FindItem barcode="BOX-0001" />
      </Case>
      <Button onPress={connectFirstReader}>{texts.connect}</Button>
      <Button onPress={() => setIsOpen(true)}>{texts.open}</Button>
      <StockCheckLocateVariantModal
        isVisible={isOpen}
        onRequestClose={() => setIsOpen(false)}
        itemDetails={{ item: { name: 'Cordless drill 18 V', tag: 'BOX-0001' }, variant }}
      />
    </>
  )
}

function Power() {
  // Shared by both sliders, so a value committed on the first also moves the disabled one.
  // RfidPowerSettings gets nothing from here and does not follow it.
  const [percent, setPercent] = useState(46)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <PowerSliderControl label="Power" value={percent} onCommit={setPercent} testID="gallery-power" />
      <PowerSliderControl label="Disabled" value={percent} onCommit={setPercent} disabled />
      <RfidPowerSettings />
      <Button onPress={() => setIsOpen(true)}>{texts.open}</Button>
      <RfidSettingsSheet isVisible={isOpen} onRequestClose={() => setIsOpen(false)} testID="gallery-rfid" />
    </>
  )
}

/**
 * The modal has no separate open flag: content means open and undefined means closed. The
 * dismissal and the 'Repeat' action share one close function, so either way the state returns to
 * closed and the button can open it again.
 */
function Alerts() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Button onPress={() => setIsOpen(true)}>{texts.open}</Button>
      <AlertModal
        alertModal={isOpen ? alertContent : undefined}
        onRequestClose={close}
        autocompleteAlertSeconds={5}
        confirmAction={{ text: 'Repeat', onPress: close }}
      />
    </>
  )
}

/**
 * Needs no state, as its handlers do nothing: clearing the code box leaves the code in place.
 */
const Prompt = () => (
  <>
    <ScanWays onManual={nothing} onCamera={nothing} />
    <CodeBox label="Bag ID" code="BAG-20417-1" onClear={nothing} />
    <ArrowBar onPress={nothing} />
  </>
)

/**
 * Two headings with the same two lines each. Alerts reads it only while drawing, so it may stand
 * below that component. Being built once, it stays the same object while the alert is open.
 */
const alertContent = {
  title: 'Step not complete',
  sections: ['BOX-0001', 'BOX-0002'].map((heading) => ({ heading, lines: ['Not on the order', 'Wrong location'] })),
}

/**
 * Content takes the component itself, not a drawn element, so each section's state begins when it
 * is mounted and is lost when it is unmounted.
 */
export const scanKitSections: Section[] = [
  { title: 'Scan bars', Content: BarsAndTabs },
  { title: 'Count tabs', Content: CountTabs },
  { title: 'Scan rows', Content: Lines },
  { title: 'Process parts', isPalette: true, Content: PaletteParts },
  { title: 'Scan prompt', isPalette: true, Content: Prompt },
  { title: 'Locate', Content: Locate },
  { title: 'Reader power', Content: Power },
  { title: 'Alert', isPalette: true, Content: Alerts },
]

/**
 * Fixed heights, so these two sections take the same room whatever they contain.
 */
const styles = StyleSheet.create({ tabs: { height: 120 }, order: { height: 420 } })
