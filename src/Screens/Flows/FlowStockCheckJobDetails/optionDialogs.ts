import type { IntlShape, MessageDescriptor } from 'react-intl'
import type { FlowSettings } from '@/constants'
import { NamedColors } from '@/theme'
import type { ExitConfirmationOptions, ExitOption } from '../ExitConfirmationModal/ExitConfirmationModal'
import { messages } from './messages'

export type DialogKind = 'exit' | 'submit' | 'scanAnotherLocation' | 'complete' | 'completeForUser'

const BUTTONS = {
  save: { title: messages.submit, bg: NamedColors.Green_4 },
  cancel: { title: messages.cancel, bg: NamedColors.LightGray },
  saveAndExit: { title: messages.saveAndExit, bg: NamedColors.Green_4 },
  leave: { title: messages.leaveStockcheck, bg: NamedColors.Orange },
  yes: { title: messages.yes, bg: NamedColors.Green_4 },
  no: { title: messages.no, bg: NamedColors.Orange },
}
export type JobOption = ExitOption<keyof typeof BUTTONS>

export interface Dialog {
  kind: DialogKind
  flexDirection: 'row' | 'column'
}

/** The questions after a submit take turns in their layout, so that each is seen to be a new one. */
export function getNextDialog(kind: DialogKind, before: Dialog): Dialog {
  const isStacked = kind === 'exit' || (kind !== 'submit' && before.flexDirection === 'row')
  return { kind, flexDirection: isStacked ? 'column' : 'row' }
}

export function getDialogOptions(
  { kind, flexDirection }: Dialog,
  { settings, hasUnsent }: { settings?: FlowSettings; hasUnsent: boolean },
  formatMessage: IntlShape['formatMessage'],
): ExitConfirmationOptions<JobOption> {
  const text = (message?: MessageDescriptor) => message && formatMessage(message)
  const button = (id: JobOption['id'], desc?: MessageDescriptor): JobOption => ({
    id,
    title: formatMessage(BUTTONS[id].title),
    desc: text(desc),
    bg: BUTTONS[id].bg,
    color: id === 'cancel' ? NamedColors.black : NamedColors.white,
  })
  const dialog = (buttons: JobOption[], ...[title, desc, desc2]: (MessageDescriptor | undefined)[]) => ({
    title: text(title),
    desc: text(desc),
    desc2: text(desc2),
    flexDirection,
    buttons,
  })
  const cancel = button('cancel', messages.returnToStockcheck)
  const isAdjusting = settings?.shouldArchiveOnUpdate || settings?.shouldUnarchiveOnUpdate

  switch (kind) {
    case 'exit': {
      const saving = hasUnsent ? [button('saveAndExit', messages.saveAndExitDesc)] : []
      return dialog([...saving, button('leave', messages.progressWillBeLost), cancel])
    }
    case 'submit':
      return dialog([button('save', messages.saveStockcheck), cancel], messages.submitConfirmation)
    case 'scanAnotherLocation':
      return dialog([button('yes', messages.scanNewLocation), button('no')], messages.continueNewLocation)
    case 'complete':
      return dialog(
        [
          button('yes', isAdjusting ? messages.closeAndAdjustInventory : messages.completeForAllUsers),
          button('no', messages.stockcheckRemainsOpen),
        ],
        messages.finishStockcheck,
        messages.stockcheckWillBeCompleted,
        isAdjusting ? messages.adjustInventoryConfirmation : undefined,
      )
    case 'completeForUser':
      return dialog(
        [button('yes', messages.leaveStockcheckDesc), button('no', messages.stockcheckStillOpen)],
        messages.completeForUser,
        messages.userWillLeave,
      )
  }
}
