/*
 * Shows the questions and reports that can interrupt a batch, each one visible only while its
 * piece of state from the scanning hook is set. No state is kept here: an answer calls back into
 * tolerance, intake or submission, and the dialog goes away once they clear that state. Two of the
 * answers also start the booking again, one after the warning summary and one after the notice
 * about an occupied location.
 */
import { useIntl } from 'react-intl'
import { AlertModal } from '@/Components/AlertModal/AlertModal'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { ConfirmPreferredLocationModal } from '@/Components/ConfirmPreferredLocationModal/ConfirmPreferredLocationModal'
import { Images } from '@/Components/Images/Images'
import { ModalAlert } from '@/Components/ModalAlert/ModalAlert'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { messages } from './messages'
import { findEntry } from './scanList'
import type { Batch } from './useBatchScan'

type BatchDialogsProps = Pick<Batch, 'getList' | 'tolerance' | 'intake' | 'submission'>

/** What the screen asks and reports while scans come in and when they are booked. */
export function BatchDialogs({ getList, tolerance, intake, submission }: BatchDialogsProps) {
  // All the dialogs stay mounted and are switched by their visibility props, with a double
  // negation turning a state object or undefined into a boolean.
  const { formatMessage } = useIntl()
  const invalidCode = useInvalidCodeTexts('item')
  const { decision } = tolerance
  const { warningSummary, occupiedLocation, failure, submitBatch } = submission
  // The entry is looked up again on each render just for its name. When no entry matches, the note
  // under the message falls back to the tag and the serial number, and empty parts are filtered
  // out before joining.
  const doubted = decision && findEntry(getList(), decision.tag, decision.gs1)
  return (
    <>
      <ModalAlert
        isVisible={!!decision}
        picture={Images.Hands}
        title={formatMessage(messages.toleranceError)}
        message={formatMessage(messages.outOfTolerance)}
        note={[doubted?.name, decision?.tag, decision?.gs1.serialNumber].filter(Boolean).join(' • ')}
        outlineButton={{ label: formatMessage(messages.reject), onPress: tolerance.cancelAction }}
        solidButton={{ label: formatMessage(messages.accept), onPress: tolerance.acceptAction }}
        onDismiss={tolerance.dismiss}
      />
      <AlertPopup look="token" show={intake.isCodeInvalid} {...invalidCode} onHide={intake.dismissInvalidCode} />
      <BoxModePopupModal
        isVisible={!!intake.boxModeInfo}
        selectedInfo={intake.boxModeInfo}
        onSubmit={intake.submitBoxes}
        onRequestClose={intake.closeBoxMode}
      />
      <AlertModal
        alertModal={
          warningSummary && {
            title: formatMessage(messages.attention),
            message: [
              `• ${formatMessage(messages.cannotBeFound, { count: warningSummary.notFoundCount + warningSummary.variantCount })}`,
              formatMessage(messages.proceed),
            ].join('\n'),
          }
        }
        confirmAction={{
          text: formatMessage(messages.enter),
          onPress: () => {
            // Closing comes before the new attempt, so this handler cannot dismiss a summary that
            // the attempt raises afterwards.
            submission.closeWarningSummary()
            void submitBatch()
          },
        }}
        onRequestClose={submission.closeWarningSummary}
      />
      <ConfirmPreferredLocationModal
        isVisible={!!occupiedLocation}
        modalData={
          occupiedLocation && {
            title2: formatMessage(messages.itemsAtLocation),
            locationName: occupiedLocation.name,
            locationId: occupiedLocation.id,
          }
        }
        onConfirm={() => {
          submission.closeOccupiedLocation()
          // The argument is what sets this attempt apart from the one after the warning summary,
          // which passes none. The promise is not awaited, so the dialog does not wait for the
          // booking.
          void submitBatch(true)
        }}
        onRequestClose={submission.closeOccupiedLocation}
      />
      <ModalAlert
        isVisible={!!failure}
        title={formatMessage(messages.submitFailed)}
        message={failure}
        solidButton={{ label: formatMessage(messages.tapToClose), onPress: submission.closeFailure }}
        onDismiss={submission.closeFailure}
      />
    </>
  )
}
