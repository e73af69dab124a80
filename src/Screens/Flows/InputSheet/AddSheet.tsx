import type { ReactNode } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { NamedColors } from '@/theme'
import { InputSheet } from './InputSheet'

interface AddSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  onSubmit: () => void
  /** false leaves the sheet open at a press */
  canSubmit?: boolean
  texts: Record<'title' | 'submit' | 'close', MessageDescriptor>
  children: ReactNode
}

/** Adds something to an order's line. The sheet closes first: its opener tells how that went. */
export function AddSheet({ onSubmit, canSubmit = true, texts, ...sheet }: AddSheetProps) {
  const { formatMessage } = useIntl()
  const submit = () => {
    if (!canSubmit) return
    sheet.onRequestClose()
    onSubmit()
  }
  return (
    <InputSheet
      {...sheet}
      title={formatMessage(texts.title)}
      buttons={[
        { label: formatMessage(texts.submit), onPress: submit },
        { label: formatMessage(texts.close), onPress: sheet.onRequestClose, color: NamedColors.Orange },
      ]}
    />
  )
}
