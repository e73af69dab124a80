/*
 * Asks for one short text in a sheet and hands it over trimmed. The button and the keyboard's done
 * key share one submit step, which passes the value on and then closes the sheet.
 */
import { useIntl } from 'react-intl'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { useDraft } from '@/Components/Sheet/useDraft'
import { addValueMessages as messages } from './messages'
import { type ControlledSheet, DetailsSheet } from './SheetParts'

interface AddValueSheetProps extends ControlledSheet {
  label: string
  helperText: string
  minLength: number
  /**
   * Limits what can be typed, so spaces at the ends count here, though not for minLength.
   */
  maxLength: number
  /** gets the trimmed text */
  onSubmit: (value: string) => void
}

export function AddValueSheet({ label, helperText, minLength, maxLength, onSubmit, ...sheet }: AddValueSheetProps) {
  const { formatMessage } = useIntl()
  const [text, setText] = useDraft(sheet.isVisible, '')
  // Measured after trimming: with a minLength of 1, two spaces give 0 and are refused.
  const isValid = text.trim().length >= minLength

  function submit() {
    // The done key gets here even while the button is disabled.
    if (!isValid) return
    onSubmit(text.trim())
    sheet.onClose()
  }

  return (
    <DetailsSheet
      {...sheet}
      title={formatMessage(messages.title, { label })}
      buttons={{
        outlineButton: { label: formatMessage(messages.cancel), onPress: sheet.onClose },
        solidButton: { label: formatMessage(messages.add), disabled: !isValid, onPress: submit },
      }}
    >
      <AppTextInput
        label={label}
        placeholder={label}
        helper={helperText}
        value={text}
        maxLength={maxLength}
        onChangeText={setText}
        returnKeyType="done"
        onSubmitEditing={submit}
      />
    </DetailsSheet>
  )
}
