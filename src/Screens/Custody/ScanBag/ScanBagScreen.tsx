/*
 * Shows the scanned bag with its place and parent, and lets the user go on to the change of owner.
 * All data and decisions come from useScanBag; this screen only lays them out in a CodeStep.
 * Leaving goes through a question first.
 */
import { type MessageDescriptor, useIntl } from 'react-intl'
import { StyleSheet, Text } from 'react-native'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ProcessName } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { CodeStep } from '@/Screens/Custody/CodeStep'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { useScanBag } from './useScanBag'

/** The first step of the bag owner change: which bag, where it is and who holds it. */
export function ScanBagScreen({ navigation }: ScreenProps<{ scannedBarcode: string }>) {
  const { formatMessage } = useIntl()
  const { bagBarcode, details, refusal, clear, goOn, isLoading, invalidCodePopup } = useScanBag()
  useLeaveQuestion(navigation.goBack)
  useNoKeyboard()

  // Gives false for a missing or empty value, which React renders as nothing, so a bag without a
  // parent simply has fewer lines.
  const detail = (label: MessageDescriptor, value?: string) =>
    !!value && (
      <Text style={styles.detail}>
        {formatMessage(label)}
        <Text style={styles.value}>{value}</Text>
      </Text>
    )

  // The title and hasCode follow the code itself, not the answer to its lookup. A refusal is shown
  // in red but is not passed to CodeStep: Next still calls goOn, which answers with the refusal as
  // an alert instead of moving on.
  return (
    <CodeStep
      title={formatMessage(bagBarcode ? custodyMessages.confirmBag : custodyMessages.scanBag)}
      codeParams={{ name: ProcessName.ChangeBagOwner, returnScreen: 'ScanBagScreen' }}
      hasCode={!!bagBarcode}
      onNext={goOn}
      isBusy={isLoading}
      invalidCodePopup={invalidCodePopup}
    >
      <CodeBox label={formatMessage(custodyMessages.bag)} code={bagBarcode} onClear={clear} />
      {detail(messages.locationLabel, details?.location)}
      {detail(messages.parentLabel, details?.parent)}
      {detail(messages.parentLocationLabel, details?.parentLocation)}
      {!!refusal && (
        <Text role="alert" style={styles.refusal}>
          {refusal}
        </Text>
      )}
    </CodeStep>
  )
}

/**
 * The value is a Text nested in the detail, so it inherits the size and overrides just the font
 * and the colour.
 */
const styles = StyleSheet.create({
  detail: { marginBottom: scale(6), fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
  value: { fontFamily: NamedFonts.regular, color: NamedColors.Blue_1 },
  refusal: { textAlign: 'center', fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Red },
})
