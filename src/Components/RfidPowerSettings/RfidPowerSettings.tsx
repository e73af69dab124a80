/*
 * Shows the RFID reader's power settings and writes changes to the store. The auto gain flag in
 * the store picks between one slider, under the key `main`, and one for each listed process. Each
 * slider reads and writes its own key, so the values of the mode not shown stay stored while the
 * user switches. A parent can put the percentages back through the ref.
 */
import { type Ref, useImperativeHandle } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { PowerSliderControl } from '@/Components/PowerSliderControl/PowerSliderControl'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { ProcessName } from '@/constants'
import { useAppDispatch, useAppSelector } from '@/store'
import { rfidInitialState, setAutoGain, updatePowerSettings } from '@/store/rfid'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

/** The processes that have a power of their own under auto gain. */
const PROCESS_POWER_DEFAULTS = [
  { key: ProcessName.GoodsIn, label: messages.labelGoodsIn },
  { key: ProcessName.GoodsOut, label: messages.labelGoodsOut },
  { key: ProcessName.AssociateTag, label: messages.labelAssociateTag },
  { key: ProcessName.FlowOrders, label: messages.labelFlowOrders },
  { key: ProcessName.Locationing, label: messages.labelLocationing },
  { key: ProcessName.Search, label: messages.labelSearch },
  { key: ProcessName.StockCheck, label: messages.labelStockCheck },
].map((row) => ({ ...row, percent: rfidInitialState.powerSettings[row.key] ?? 100 }))

/**
 * Lets a parent with its own reset button trigger the reset without knowing the default powers.
 */
export interface RfidPowerSettingsHandle {
  /** Puts every percentage back; auto gain stays as it is. */
  reset: () => void
}

interface RfidPowerSettingsProps {
  /**
   * Shown for `main` while nothing is stored, and written to `main` by a reset.
   */
  defaultPower?: number
  /**
   * Draws nothing while no reader is connected. The ref's `reset` works all the same, as it is set
   * up before that check.
   */
  hiddenWhenDisconnected?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
  ref?: Ref<RfidPowerSettingsHandle>
}

/** The reader's power: one for every process, or one for each. Scan screens apply it when they come to the front. */
export function RfidPowerSettings({
  defaultPower = 100,
  hiddenWhenDisconnected = false,
  style,
  testID,
  ref,
}: RfidPowerSettingsProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const dispatch = useAppDispatch()
  // Reduced to a boolean, so other changes to the connected device do not render the panel again.
  const isConnected = useAppSelector((state) => !!state.rfid.connectedDevice)
  // Without a reader configuration the selector gives undefined, which cannot be destructured,
  // hence the empty object; the range then reads 0 to 300. These limits only feed the text: the
  // sliders work in percent and are not given them.
  const { min = 0, max = 300 } = useAppSelector((state) => state.rfid.readerConfig?.power) ?? {}
  const autoGain = useAppSelector((state) => state.rfid.autoGain)

  useImperativeHandle(
    ref,
    () => ({
      // `main` comes after the spread so that `defaultPower` wins over the initial state's own
      // value. The auto gain flag is not part of this update, so the panel stays in the mode the
      // user chose.
      reset: () => dispatch(updatePowerSettings({ ...rfidInitialState.powerSettings, main: defaultPower })),
    }),
    [defaultPower, dispatch],
  )

  // Has to stay below the hooks: React needs the same hooks to run in every render, and the
  // connection can change between two of them.
  if (hiddenWhenDisconnected && !isConnected) return null
  return (
    <View style={[styles.panel, style]} testID={testID}>
      <View>
        <StyledText role="heading" variant="SEMIBOLD" color={colors.FOREGROUND}>
          {formatMessage(messages.powerHeading)}
        </StyledText>
        <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.range, { min, max })}
        </StyledText>
      </View>
      <Pressable
        onPress={() => dispatch(setAutoGain(!autoGain))}
        role="checkbox"
        aria-checked={autoGain}
        style={styles.autoGain}
      >
        <View style={[styles.box, autoGain && styles.checked]}>
          {autoGain && <Icon name="check" size={14} color={colors.PRIMARY_FOREGROUND} />}
        </View>
        <StyledText type="sm" color={colors.FOREGROUND}>
          {formatMessage(messages.autoGain)}
        </StyledText>
      </Pressable>
      {autoGain ? (
        <View style={styles.processes}>
          {PROCESS_POWER_DEFAULTS.map(({ key, label, percent }) => (
            <ProcessPowerSlider key={key} name={key} label={formatMessage(label)} fallback={percent} />
          ))}
        </View>
      ) : (
        <ProcessPowerSlider name="main" label={formatMessage(messages.labelDefault)} fallback={defaultPower} />
      )}
    </View>
  )
}

/**
 * The key is a process name or `main`; it also ends the slider's test id, as in `rfid-power-main`.
 */
interface ProcessPowerSliderProps {
  /** power key */
  name: string
  label: string
  /** shown while nothing is stored */
  fallback: number
  disabled?: boolean
}

/**
 * A component of its own so that each slider subscribes to its own key: moving one does not render
 * the panel or the other sliders through the store. The update names a single key, and the other
 * stored powers are kept.
 */
export function ProcessPowerSlider({ name, label, fallback, disabled }: ProcessPowerSliderProps) {
  const dispatch = useAppDispatch()
  // Zero is a valid stored power, so the check below is for a number and not for truthiness: a
  // stored 0 shows as 0, and only a missing value shows the fallback.
  const stored = useAppSelector((state) => state.rfid.powerSettings[name])
  return (
    <PowerSliderControl
      label={label}
      value={typeof stored === 'number' ? stored : fallback}
      onCommit={(percent) => dispatch(updatePowerSettings({ [name]: percent }))}
      disabled={disabled}
      testID={`rfid-power-${name}`}
    />
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    panel: { gap: SPACING[3] },
    autoGain: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: 44, gap: SPACING[2] },
    box: {
      width: 20,
      height: 20,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.SM,
    },
    checked: { borderColor: colors.PRIMARY, backgroundColor: colors.PRIMARY },
    processes: { paddingTop: SPACING[3], gap: SPACING[2], borderTopWidth: 1, borderTopColor: colors.BORDER },
  })
