/*
 * Lays out samples of the batch components, among them item cards with different counts and tones,
 * as one titled section. Only the stepper changes anything: its quantity sits in local state,
 * while the other handlers given here do nothing.
 */
import { useState } from 'react'
import { BatchItemCard } from '@/Components/BatchItemCard/BatchItemCard'
import { LocationHeader } from '@/Components/LocationHeader/LocationHeader'
import { QtyStepper } from '@/Components/QtyStepper/QtyStepper'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { Case, type Section } from './Case'

const nothing = () => {}

function BatchParts() {
  // The stepper gets its value from outside, so without this state a press would not change the
  // number shown.
  const [quantity, setQuantity] = useState(3)
  return (
    <>
      <Case name="ScanActionsRow: switched on, idle, disabled">
        <ScanActionsRow
          actions={[{ icon: 'camera', variant: 'primary' }, { icon: 'keyboard' }, { icon: 'printer', disabled: true }]}
        />
      </Case>
      <LocationHeader label="From" locationName="Dock 4" onClear={nothing} />
      <QtyStepper value={quantity} onChange={setQuantity} />
      <BatchItemCard tag="BOX-1" name="Box of gloves" count={12} countTone="success" onPress={nothing} />
      <BatchItemCard tag="BOX-2" count={1} disposalCount={1} disposalTone="critical" onPress={nothing} />
      <BatchItemCard tag="BOX-3" count={0} countTone="danger" errorMessage="Unknown item" onAddManually={nothing} />
    </>
  )
}

export const batchSections: Section[] = [{ title: 'Batch parts', Content: BatchParts }]
