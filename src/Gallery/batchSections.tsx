/*
 * Shows the parts of batch work in four sections, with made-up data and handlers that reach no
 * further than this page. Parts that can be changed get their value from the section's own state
 * and write it back there, so they can be tried out; the others get fixed values and a handler
 * that does nothing. The dialogs are drawn all the time and opened by name through one state. The
 * sample records at the module's top level are built once and shared, so the sections must not
 * change them.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { BatchScanListItem } from '@/Components/BatchScanListItem/BatchScanListItem'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { Button } from '@/Components/Button/Button'
import { ConfirmPreferredLocationModal } from '@/Components/ConfirmPreferredLocationModal/ConfirmPreferredLocationModal'
import { DateInput } from '@/Components/DateInput/DateInput'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import { QtyStepper } from '@/Components/QtyStepper/QtyStepper'
import { RegularText } from '@/Components/RegularText/RegularText'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import type { VariantSummaryItem } from '@/Components/VariantSummaryCard/VariantSummaryCard'
import type { PhotoFile } from '@/constants'
import { BatchItemCard } from '@/Screens/Batch/BatchItemCard/BatchItemCard'
import { LocateVariantModal } from '@/Screens/Batch/LocateVariantModal/LocateVariantModal'
import { LocationHeader } from '@/Screens/Batch/LocationHeader/LocationHeader'
import { Locations } from '@/Screens/Batch/Locations/Locations'
import { VariantsSummarySheet } from '@/Screens/Batch/VariantsSummarySheet/VariantsSummarySheet'
import { FieldInput } from '@/Screens/ItemEntry/FieldInput'
import { Case, type Section } from './Case'

const nothing = () => {}

function BatchParts() {
  // Moves only the first stepper; the disabled one stands at a fixed 1.
  const [quantity, setQuantity] = useState(3)
  return (
    <>
      <Case name="ScanActionsRow: switched on, idle, disabled">
        <ScanActionsRow
          actions={[{ icon: 'camera', variant: 'primary' }, { icon: 'keyboard' }, { icon: 'printer', disabled: true }]}
        />
      </Case>
      <LocationHeader label="From" locationName="Dock 4" onClear={nothing} />
      <Case name="QtyStepper: in use, disabled">
        <QtyStepper value={quantity} onChange={setQuantity} />
        <QtyStepper value={1} onChange={nothing} disabled />
      </Case>
      <BatchItemCard tag="BOX-1" name="Box of gloves" count={12} countTone="success" onPress={nothing} />
      <BatchItemCard tag="BOX-2" count={1} disposalCount={1} disposalTone="critical" onPress={nothing} />
      <BatchItemCard tag="BOX-3" count={0} countTone="danger" errorMessage="Unknown item" onAddManually={nothing} />
    </>
  )
}

/**
 * Shared by the first variant and the 2000 units below. The expiration date runs year, month, day,
 * unlike the '31/01/27' that the compact date input starts with.
 */
const gs1 = { batchNumber: 'N2611', expirationDate: '270131' }
/**
 * Two opposite cases: the first counts 5 where only 3 are available and can be changed and
 * removed; the second has no name in its title, but a position and a disposal warning, and can be
 * located.
 */
const variants: VariantSummaryItem[] = [
  {
    id: 'a',
    title: 'BOX-1 - Box of gloves',
    count: 5,
    gs1,
    availableQuantity: 3,
    onQuantityChange: nothing,
    onRemove: nothing,
  },
  {
    id: 'b',
    title: 'BOX-1',
    count: 2,
    gs1: { serialNumber: '12' },
    gps: { latitude: 41.3874, longitude: 2.1686 },
    disposalTone: 'warning',
    disposalMessage: 'No disposal date set',
    onLocate: nothing,
  },
]

/**
 * Used as it is for 'boxes'. For 'boxes to fill' 30 required pieces are added, which is no
 * multiple of 12: two boxes make 24 and 6 remain.
 */
const pack = { barcode: 'BOX-1', defaultQuantity: 12, defaultUnitName: 'pcs', defaultSecondaryQuantity: 5 }
/**
 * `as const` keeps the status a literal; in a plain object it would widen to string.
 */
const located = {
  _id: '1',
  tag: 'BOX-1',
  name: 'Gloves',
  variantData: { _id: '1', quantity: 12, variantStatus: 'ACTIVE' as const },
}
/**
 * Fills all three titles and both locations, so that the dialog is seen with everything it can be
 * told here.
 */
const question = {
  title: 'You have scanned an alternative location, please confirm?',
  title2: 'Warning: Items already exist in this location.',
  title3: 'Only 3 available here. Take them?',
  locationName: 'A-01-01',
  locationId: 'a',
  preferredLocationName: 'B-02-03',
  preferredLocationId: 'b',
}

function BatchDialogs() {
  // The name of the open dialog, empty for none; a single string means that two are never open
  // together. The names on the buttons must match the comparisons below. Both 'boxes' and 'boxes
  // to fill' open the box dialog, which tests only how the name begins.
  const [open, setOpen] = useState('')
  // Also serves as the answer to submit and confirm, so what was entered in a dialog is dropped.
  const close = () => setOpen('')
  return (
    <>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {['variants', 'boxes', 'boxes to fill', 'location', 'locate'].map((name) => (
          <View key={name} style={{ flexDirection: 'row', minWidth: 150 }}>
            <Button onPress={() => setOpen(name)}>{name}</Button>
          </View>
        ))}
      </View>
      <VariantsSummarySheet isVisible={open === 'variants'} onRequestClose={close} items={variants} title="BOX-1" />
      <BoxModePopupModal
        isVisible={open.startsWith('boxes')}
        onRequestClose={close}
        selectedInfo={open === 'boxes to fill' ? { ...pack, requiredQuantity: 30 } : pack}
        onSubmit={close}
      />
      <ConfirmPreferredLocationModal
        isVisible={open === 'location'}
        modalData={question}
        onConfirm={close}
        onRequestClose={close}
      />
      <LocateVariantModal visible={open === 'locate'} item={located} onRequestClose={close} />
    </>
  )
}

/**
 * Turns 'New' into the value 'NEW', which is what `FieldInputs` starts with.
 */
const options = ['New', 'Used'].map((label) => ({ label, value: label.toUpperCase() }))
/**
 * One field of each kind. The names are the keys under which `FieldInputs` keeps the values, so
 * they must differ from each other and from 'storageClass'.
 */
const fields = [
  { name: 'name', label: 'Name', type: 'text' as const },
  { name: 'weight', label: 'Weight', type: 'number' as const },
  { name: 'condition', label: 'Condition', type: 'list' as const, options },
  { name: 'expirationDate', label: 'Expiration date', type: 'date' as const },
]

function FieldInputs() {
  // Every value is kept as text under its field's name. Only the condition is filled at first, so
  // the other three fields start with the mandatory error.
  const [values, setValues] = useState<Record<string, string | undefined>>({ condition: 'NEW' })
  const [photo, setPhoto] = useState<PhotoFile>()
  // Builds on the latest values, not on those of this draw, so two changes in a row do not undo
  // each other. An undefined or empty value brings the field's error back.
  const change = (name: string, value?: string) => setValues((all) => ({ ...all, [name]: value }))
  return (
    <>
      {fields.map((field) => (
        <FieldInput
          key={field.name}
          field={field}
          value={values[field.name]}
          onChange={change}
          isMandatory
          error={values[field.name] ? undefined : '*Mandatory'}
        />
      ))}
      <NestedDropdown
        look="token"
        label="Storage class"
        options={['Ambient|Dry', 'Cold|Frozen']}
        value={values.storageClass}
        onChange={(path) => change('storageClass', path)}
      />
      <PhotoField
        look="token"
        addNewItem
        uri={photo?.uri}
        handleCapture={setPhoto}
        handleRemovePhoto={() => setPhoto(undefined)}
      />
    </>
  )
}

/**
 * A long list to try the unique row with, numbered from S-1 to S-2000. Built once, outside the
 * component, so that its identity stays the same between draws.
 */
const units = Array.from({ length: 2000 }, (_, index) => ({ ...gs1, serialNumber: `S-${index + 1}` }))
const NOT_FOUND = 'Item not found'

function OlderBatchParts() {
  const [quantity, setQuantity] = useState('3')
  // Shared by all four rows: opening the properties of one opens them in the others too. Only the
  // first row's lower details change with it.
  const [isOpen, setIsOpen] = useState(false)
  const [day, setDay] = useState<Date>()
  // What the rows have in common. Each spreads it first and then sets its own properties, so the
  // later ones win: the unique row shows '2000' in place of the shared quantity.
  const row = {
    itemTag: 'BOX-1',
    itemName: 'Box of gloves',
    quantity,
    enableQuantity: true,
    isUnique: false,
    items: [],
    isDisabled: false,
    isPropertiesOpen: isOpen,
    onPressDelete: nothing,
    onShowProperties: () => setIsOpen(!isOpen),
    handleQuantityChange: setQuantity,
  }
  return (
    <>
      <BatchScanListItem {...row} lowerDetails={<RegularText>{isOpen ? 'Details' : ''}</RegularText>} />
      <BatchScanListItem {...row} isDisabled lowerDetails={<RegularText>{NOT_FOUND}</RegularText>} />
      <BatchScanListItem {...row} isCompleted />
      <BatchScanListItem {...row} isUnique quantity={`${units.length}`} items={units} />
      <Locations
        locations={[
          { location: 'A-01-01', count: 12 },
          { location: 'A-01-02', count: 3 },
        ]}
      />
      <DateInput placeholder="Expiration date" initialDate={day} setDate={setDay} clearDate={() => setDay(undefined)} />
      <DateInput placeholder="Compact" compact initialDate="31/01/27" setDate={nothing} clearDate={nothing} />
    </>
  )
}

/**
 * Only the older parts stand on the white ground; the other sections take the colours of the
 * chosen scheme.
 */
export const batchSections: Section[] = [
  { title: 'Batch parts', Content: BatchParts },
  { title: 'Batch dialogs', Content: BatchDialogs },
  { title: 'Field inputs', Content: FieldInputs },
  { title: 'Older batch parts', isPalette: true, Content: OlderBatchParts },
]
