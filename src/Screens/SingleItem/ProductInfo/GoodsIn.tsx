/*
 * Draws the quantity step and chains three hooks, each fed by the one before: useArrivingItem
 * brings the item and tells whether it can be booked, useQuantity holds the amount for that item,
 * and useSave books both. Their results decide which cards are shown. Save in the footer starts
 * the booking, and two modals put the questions that come up on the way, one about the tolerance
 * and one about an occupied location.
 */
import { type ComponentRef, useEffect, useRef } from 'react'
import { useIntl } from 'react-intl'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { ConfirmPreferredLocationModal } from '@/Components/ConfirmPreferredLocationModal/ConfirmPreferredLocationModal'
import { Images } from '@/Components/Images/Images'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ModalAlert } from '@/Components/ModalAlert/ModalAlert'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { useColors, useStyles } from '@/Components/useColors'
import { ProcessName } from '@/constants'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { WarningCard } from '../CardParts'
import { createStyles } from '../styles'
import { messages } from './messages'
import type { StepProps } from './ProductInfo'
import { PackCard, QuantityBlock } from './QuantityBlock'
import { ProductData, Properties, ScannedTag, StepFrame, StepLocation } from './StepParts'
import { useArrivingItem } from './useArrivingItem'
import { useQuantity } from './useQuantity'
import { useSave } from './useSave'

/** Takes the quantity of one scanned item, and books it in. */
export function GoodsIn(step: StepProps) {
  const { params } = step
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Undefined while the store has no processes or none fits the params, hence the optional access
  // further down.
  const process = useAppSelector((state) => findProcess(state.application.data?.processes, params))
  // True only if the connection is gone and the process allows for it. Without a connection but
  // also without that flag it stays false, and the hooks below take the online way.
  const isOffline = useAppSelector((state) => !state.application.connectivity) && !!process?.useOffine
  // The item may be missing, so what reads it below must cope with that. tolerance holds its own
  // question: isAsking opens the first modal, and accept, reject and dismiss are its answers.
  const { item, failure, isLoading, canBook, tolerance } = useArrivingItem(step, isOffline)
  const quantity = useQuantity(item)
  // Gets the plain number and not the quantity object, so what is booked is the amount as last
  // rendered.
  const saving = useSave(step, { process, item, quantity: quantity.value, isOffline })
  // Set while a save waits for the user's word on an occupied location. It opens the second modal,
  // where confirming calls saveAnyway and closing calls giveUp.
  const { occupiedLocation } = saving
  // No other process has anything to save here, and none may book goods in by mistake.
  const canSave = canBook && params.name === ProcessName.GoodsIn
  // A pack needs box mode and both default amounts, and a 0 counts as missing. With 10 as
  // defaultQuantity and 0 as defaultSecondaryQuantity there is no PackCard, just the
  // QuantityBlock.
  const hasPacks = !!process?.enableBoxMode && !!item?.defaultQuantity && !!item.defaultSecondaryQuantity

  // On a small screen the quantity lies beneath the fold, and what a press of Save brings stands at the top.
  const body = useRef<ComponentRef<typeof KeyboardScrollView>>(null)
  // Runs when one of the two values changes and not at each render, so it does not pull the user
  // back up while typing a quantity. The same error text twice in a row scrolls again only if it
  // was cleared in between.
  useEffect(() => {
    if (saving.saveError || params.locationName) body.current?.scrollTo({ y: 0 })
  }, [saving.saveError, params.locationName])

  // The quantity is open to editing unless the process says false outright; a missing flag counts
  // as yes. A serial number locks it as well, because it stands for one single piece. Save is left
  // out altogether when canSave is false, not merely disabled.
  return (
    <StepFrame {...step} isLoading={isLoading}>
      <KeyboardScrollView
        ref={body}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.column, styles.blocks]}
      >
        <StepLocation {...step} />
        {!!saving.saveError && <WarningCard text={saving.saveError} />}
        {canBook && <ScannedTag {...step} />}
        <ProductData params={params} />
        <Properties name={item?.name} gs1Fields={params.gs1Fields} />
        {canSave && hasPacks && <PackCard item={item} quantity={quantity} />}
        {canSave && (
          <QuantityBlock
            quantity={quantity}
            unitName={item?.unitName}
            isEditable={process?.enableQuantity !== false && !params.gs1Fields?.serialNumber}
          />
        )}
        {!!failure && <WarningCard text={failure} />}
      </KeyboardScrollView>
      {canSave && (
        <ScanFooterButtons
          solidButton={{ icon: 'circle-check', label: formatMessage(messages.save), onPress: saving.save }}
          style={styles.footer}
        />
      )}
      {saving.isSaving && <BusyOverlay />}
      <ModalAlert
        isVisible={tolerance.isAsking}
        picture={Images.Hands}
        title={formatMessage(messages.toleranceError)}
        message={formatMessage(messages.outOfTolerance)}
        outlineButton={{ label: formatMessage(messages.reject), color: colors.DESTRUCTIVE, onPress: tolerance.reject }}
        solidButton={{ label: formatMessage(messages.accept), color: colors.SUCCESS, onPress: tolerance.accept }}
        onDismiss={tolerance.dismiss}
      />
      <ConfirmPreferredLocationModal
        isVisible={!!occupiedLocation}
        modalData={
          occupiedLocation && {
            title2: formatMessage(messages.itemAlreadyExistWarning),
            locationName: occupiedLocation.name,
            locationId: occupiedLocation._id,
          }
        }
        onConfirm={saving.saveAnyway}
        onRequestClose={saving.giveUp}
      />
    </StepFrame>
  )
}
