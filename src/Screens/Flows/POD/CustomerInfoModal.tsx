/*
 * Shows a sheet for editing the customer's name and email and the name of the receiver. Typing
 * changes only a draft that starts from `initial`; the save button hands the draft to the caller,
 * while cancelling hands over nothing. The inputs are built from `CUSTOMER_FIELDS`, so a field
 * added there also needs a label and a placeholder in `messages`.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useDraft } from '@/Components/Sheet/useDraft'
import { SPACING } from '@/theme'
import { messages } from './messages'
import { CUSTOMER_FIELDS, type Customer } from './proof'

interface CustomerInfoModalProps {
  isVisible: boolean
  /**
   * Runs on cancel, on the sheet's own request to close, and after a save.
   */
  onClose: () => void
  /** gets the texts as typed */
  onSave: (customer: Customer) => void
  initial: Customer
}

export function CustomerInfoModal({ isVisible, onClose, onSave, initial }: CustomerInfoModalProps) {
  const { formatMessage } = useIntl()
  const [customer, setCustomer] = useDraft(isVisible, initial)
  // Passes the draft on without trimming or checking it. Empty texts are accepted here and are
  // reported by `findMissing` when the proof is fulfilled.
  const save = () => {
    onSave(customer)
    onClose()
  }
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onClose}
      title={formatMessage(messages.editCustomerInfoTitle)}
      testID="pod-customer"
      footer={
        <ScanFooterButtons
          outlineButton={{ label: formatMessage(messages.cancelButton), onPress: onClose }}
          solidButton={{ label: formatMessage(messages.saveButton), icon: 'circle-check', onPress: save }}
          style={styles.footer}
        />
      }
    >
      <View style={styles.fields}>
        {CUSTOMER_FIELDS.map((field) => (
          <AppTextInput
            key={field}
            label={formatMessage(messages[`${field}Label`])}
            placeholder={formatMessage(messages[`${field}Placeholder`])}
            value={customer[field]}
            onChangeText={(text) => setCustomer((held) => ({ ...held, [field]: text }))}
            {...(field === 'customerEmail' ? { keyboardType: 'email-address' } : { autoCapitalize: 'words' })}
          />
        ))}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  fields: { gap: SPACING[4], padding: SPACING[4] },
  footer: { paddingHorizontal: SPACING[4] },
})
