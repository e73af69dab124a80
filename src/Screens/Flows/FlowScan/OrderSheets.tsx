import { useIntl } from 'react-intl'
import { AlertModal } from '@/Components/AlertModal/AlertModal'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import { NamedColors } from '@/theme'
import { AddNotesModal } from '../AddNotesModal/AddNotesModal'
import { ExitConfirmationModal } from '../ExitConfirmationModal/ExitConfirmationModal'
import { ExtraInfoModal } from '../ExtraInfoModal/ExtraInfoModal'
import { SortModal } from '../SortModal/SortModal'
import { messages } from './messages'
import type { SortOrder } from './sections'
import type { FlowScan } from './useFlowScan'

/** The sheets and dialogs that are about the step as a whole. */
export function OrderSheets(scan: FlowScan) {
  const { step, ledger, lists, alerts, sheet, setSheet } = scan
  const { formatMessage } = useIntl()
  const close = () => setSheet(undefined)
  return (
    <>
      <AddNotesModal
        isVisible={sheet === 'notes'}
        initialNotes={ledger.order.notes ?? ''}
        loading={scan.isSavingNotes}
        onSubmit={scan.saveNotes}
        onRequestClose={close}
      />
      <ExtraInfoModal
        isVisible={sheet === 'extraInfo'}
        fields={step.settings.extraInfoFields}
        initialData={scan.extraInfo}
        onSubmit={scan.setExtraInfo}
        onRequestClose={close}
      />
      <SortModal<SortOrder | null>
        isVisible={sheet === 'sort'}
        title={formatMessage(messages.sortByTitle)}
        options={[
          { label: formatMessage(messages.sortOptionNone), value: null },
          { label: formatMessage(messages.sortOptionLocationAsc), value: 'asc' },
          { label: formatMessage(messages.sortOptionLocationDesc), value: 'desc' },
        ]}
        value={lists.sortOrder}
        onChange={(order) => {
          lists.chooseSortOrder(order)
          close()
        }}
        onClose={close}
      />
      <RfidSettingsSheet isVisible={sheet === 'rfidSettings'} onRequestClose={close} testID="flowscan-rfid-settings" />
      <ExitDialog {...scan} />
      <AlertModal {...alerts.modal} />
    </>
  )
}

function ExitDialog({ ledger: { pendingCount }, ending, sheet, setSheet }: FlowScan) {
  const { formatMessage } = useIntl()
  const submitAndExit = {
    id: 'submitAndExit',
    title: formatMessage(messages.exitSubmitAndExit),
    desc: formatMessage(messages.exitSubmitAndExitDesc, { count: pendingCount }),
    bg: NamedColors.Green_4,
    color: NamedColors.white,
  }
  const leave = {
    id: 'leave',
    title: formatMessage(messages.exitLeave),
    desc: formatMessage(messages.exitLeaveDesc),
    bg: NamedColors.Orange,
    color: NamedColors.white,
  }
  const cancel = {
    id: 'cancel',
    title: formatMessage(messages.exitCancel),
    desc: formatMessage(messages.exitCancelDesc),
    bg: NamedColors.LightGray,
    color: NamedColors.black,
  }
  return (
    <ExitConfirmationModal
      isVisible={sheet === 'exit'}
      options={{ flexDirection: 'column', buttons: pendingCount ? [submitAndExit, leave, cancel] : [leave, cancel] }}
      onRequestClose={() => setSheet(undefined)}
      onOptionPress={({ id }) => {
        if (id === submitAndExit.id) ending.submitAndExit()
        if (id === leave.id) ending.leave()
      }}
    />
  )
}
