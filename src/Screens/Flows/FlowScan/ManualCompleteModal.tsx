import { useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, TextInput, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useDraft } from '@/Components/Sheet/useDraft'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { FlowOrderItem, FlowStep, Gs1Fields } from '@/constants'
import { useAppSelector } from '@/store'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { getFilledQuantity } from '../ScanFlowRow/describeFlowItem'
import { ScanFooterButtons } from '../ScanKit/ScanKit'
import { messages } from './messages'
import type { Scan } from './payloads'

interface ManualCompleteModalProps {
  /** the sheet is shown as long as this is set */
  data?: FlowOrderItem | null
  currentStep: FlowStep
  onClose: () => void
  onSubmit: (quantity: number, fields?: Gs1Fields) => void
  isLoading?: boolean
  /** the last barcode scanned while the sheet is open */
  scanData?: Scan
  setScanData: (scan?: Scan) => void
}

/** What typed digits come to: at least one, and no more than the line lacks. */
const settleQuantity = (typed: string, remaining: number) =>
  Math.min(Number(typed) || 1, remaining > 0 ? remaining : Number.POSITIVE_INFINITY)

/** Asks for a quantity of one line, in place of scanning each unit. */
export function ManualCompleteModal(props: ManualCompleteModalProps) {
  const { data, currentStep, onClose, onSubmit, isLoading = false, setScanData } = props
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const isVisible = !!data
  const line = useLastShown(isVisible, data)
  const scanData = useLastShown(isVisible, props.scanData)
  const remaining = line ? (line.quantity ?? 0) - getFilledQuantity(line, currentStep.key) : 0
  const [typed, setTyped] = useDraft(isVisible, String(remaining))
  const quantity = Number(typed)
  const { tag, name } = line?.inventoryDetails ?? {}

  const renderStep = (direction: 'minus' | 'plus', next: number, isAtEnd: boolean) => (
    <GlyphButton
      icon={`${direction}-circle`}
      size={32}
      color={colors.PRIMARY}
      label={nameAction(direction === 'minus' ? 'less' : 'more', nameAction('quantity'))}
      disabled={isAtEnd || isLoading}
      onPress={() => setTyped(String(next))}
      style={(isAtEnd || isLoading) && styles.off}
      testID={`manual-complete-${direction}`}
    />
  )
  const footer = (
    <ScanFooterButtons
      style={styles.footer}
      solidButton={{
        icon: 'circle-check',
        label: formatMessage(messages.submit),
        loading: isLoading,
        // A tap in a sheet leaves the field its focus, so the rule for leaving it has not been applied.
        onPress: () => onSubmit(settleQuantity(typed, remaining), scanData?.parsedGs1Fields),
        testID: 'manual-complete-submit',
      }}
    />
  )

  return (
    <Sheet
      {...{ isVisible, footer }}
      onRequestClose={onClose}
      title={formatMessage(messages.manualTitle)}
      titleType="base"
      testID="manual-complete"
    >
      <View style={styles.content}>
        <View style={styles.row}>
          <View style={styles.fill}>
            {!!tag && (
              <StyledText variant="SEMIBOLD" color={colors.FOREGROUND} numberOfLines={1}>
                {tag}
              </StyledText>
            )}
            {!!name && (
              <StyledText type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={2}>
                {name}
              </StyledText>
            )}
          </View>
          {!scanData && <ScanFieldsButton />}
        </View>
        {scanData && <ScannedFields fields={scanData.parsedGs1Fields} onClear={() => setScanData(undefined)} />}
        <View style={[styles.row, styles.centred]}>
          {renderStep('minus', quantity - 1, quantity <= 1)}
          <TextInput
            value={typed}
            onChangeText={(text) => /^\d*$/.test(text) && setTyped(text)}
            onBlur={() => setTyped(String(settleQuantity(typed, remaining)))}
            keyboardType="number-pad"
            selectTextOnFocus
            accessibilityLabel={nameAction('quantity')}
            style={styles.input}
            testID="manual-complete-quantity"
          />
          {renderStep('plus', quantity + 1, quantity >= remaining)}
        </View>
      </View>
    </Sheet>
  )
}

/** Only a prompt: scans reach the sheet whether or not it was pressed. */
function ScanFieldsButton() {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const [wasPressed, setWasPressed] = useState(false)
  return (
    <AppButton
      look="outline"
      label={formatMessage(messages.scanFields)}
      onPress={() => setWasPressed(true)}
      style={[styles.scanFields, wasPressed && styles.pressed]}
      testID="manual-complete-scan-fields"
    />
  )
}

function ScannedFields({ fields, onClear }: { fields: Gs1Fields; onClear: () => void }) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const definitions = useAppSelector((state) => state.application.settings)
  const title = formatMessage(messages.scannedFields)
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <StyledText variant="SEMIBOLD" type="sm" color={colors.FOREGROUND} style={styles.fill}>
          {title}
        </StyledText>
        <GlyphButton
          icon="x"
          size={18}
          color={colors.FOREGROUND}
          label={nameAction('clear', title)}
          onPress={onClear}
          style={styles.clear}
          testID="manual-complete-clear-scan"
        />
      </View>
      {definitions?.map(({ name, label, aggregate }) => {
        const value = aggregate && fields[name as keyof Gs1Fields]
        return value ? (
          <StyledText key={name} type="sm" color={colors.MUTED_FOREGROUND}>
            {`${label}: ${value}`}
          </StyledText>
        ) : null
      })}
    </View>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: { gap: SPACING[4], paddingVertical: SPACING[3], paddingHorizontal: SPACING[4] },
    row: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    centred: { justifyContent: 'center' },
    fill: { flex: 1 },
    scanFields: { maxWidth: '50%', paddingHorizontal: SPACING[3] },
    pressed: { opacity: 0.6 },
    off: { opacity: 0.4 },
    card: { gap: SPACING[1], padding: SPACING[3], borderRadius: RADIUS.FIELD, backgroundColor: colors.MUTED },
    clear: { margin: -SPACING[3] },
    input: {
      width: 104,
      height: 48,
      paddingVertical: 0,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      textAlign: 'center',
      fontFamily: FONTS.SEMIBOLD,
      fontSize: 20,
      color: colors.FOREGROUND,
    },
    footer: { paddingTop: SPACING[2], paddingHorizontal: SPACING[4] },
  })
