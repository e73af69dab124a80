import { useIntl } from 'react-intl'
import { Button } from '@/Components/Button/Button'
import { CompleteOrderParts as Parts } from '@/Components/CompleteOrderParts/CompleteOrderParts'
import { CompleteOrderMessages as messages } from './messages'

interface CompleteOrderProps {
  completeOrder: () => void
  cancel: () => void
  isKit?: boolean
  /** for a process with words of its own */
  texts?: { question: string; confirm: string }
}

/** Asks whether the work is to be closed. It covers its parent for as long as it is drawn: draw it last. */
export function CompleteOrder({ completeOrder, cancel, isKit, texts }: CompleteOrderProps) {
  const { formatMessage } = useIntl()
  const question = texts?.question ?? formatMessage(isKit ? messages.completeKit : messages.completeOrder)
  return (
    <Parts.Container role="dialog" aria-label={question}>
      <Parts.HandImage />
      <Parts.Message>{question}</Parts.Message>
      <Parts.Buttons>
        <Button backgroundColor="Green_1" onPress={() => completeOrder()}>
          {texts?.confirm ?? formatMessage(messages.yes)}
        </Button>
        <Parts.ButtonGap />
        <Button backgroundColor="Red_1" onPress={() => cancel()}>
          {formatMessage(messages.no)}
        </Button>
      </Parts.Buttons>
    </Parts.Container>
  )
}
