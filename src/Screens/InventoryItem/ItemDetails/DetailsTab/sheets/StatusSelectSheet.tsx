/*
 * Offers the fixed statuses of an item in a sheet and reports the one pressed. There is no draft
 * and no Apply button: a press counts at once.
 */
import { useIntl } from 'react-intl'
import { useColors } from '@/Components/useColors'
import { statusMessages as messages } from './messages'
import { ChoiceRow, type ControlledSheet, DetailsSheet, Dot } from './SheetParts'

/**
 * Sets the order of the rows. The const assertion keeps the exact values as types, so that each
 * can index the messages.
 */
const STATUSES = ['ACTIVE', 'PAUSED', 'ARCHIVED'] as const

interface StatusSelectSheetProps extends ControlledSheet {
  /**
   * A value outside the list leaves every row unmarked.
   */
  value: string
  onChange: (status: string) => void
}

export function StatusSelectSheet({ value, onChange, ...sheet }: StatusSelectSheetProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  return (
    <DetailsSheet {...sheet} title={formatMessage(messages.title)}>
      {STATUSES.map((status) => (
        <ChoiceRow
          key={status}
          role="radio"
          title={formatMessage(messages[status])}
          isMarked={status === value}
          onPress={() => {
            // Also called for the status that is already set.
            onChange(status)
            sheet.onClose()
          }}
        >
          <Dot color={status === 'ACTIVE' ? colors.SUCCESS : colors.MUTED_FOREGROUND} />
        </ChoiceRow>
      ))}
    </DetailsSheet>
  )
}
