/*
 * Renders one entry of the settings table under its title and reports the chosen option's value
 * through onChange. The number of options picks the control: two give a switch, any other number
 * gives a row of chips. Neither control holds state, so what looks chosen follows the value prop
 * and moves only when the parent passes a new one.
 */
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { Setting, SettingOption } from './settings'
import { createStyles } from './styles'

/**
 * The value is matched against the option values with ===, so it has to be one of them, or
 * undefined where that stands for a choice.
 */
interface SettingControlProps {
  setting: Setting
  value: SettingOption['value']
  onChange: (value: SettingOption['value']) => void
}

/**
 * Hands its props on unchanged, so both controls share one contract. The printer mode, with two
 * options, becomes a switch; the scan mode, with three, becomes chips.
 */
export function SettingControl(props: SettingControlProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  const { title, options } = props.setting
  return (
    <View style={styles.setting}>
      <StyledText variant="MEDIUM" type="base" color={colors.FOREGROUND}>
        {formatMessage(title)}
      </StyledText>
      {options.length === 2 ? <ToggleSwitch {...props} /> : <ChipRow {...props} />}
    </View>
  )
}

/**
 * The switch sits between its two titles. A title picks its own option whatever the present state,
 * while the track flips to the other one.
 */
function ToggleSwitch({ setting, value, onChange }: SettingControlProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  // Position carries the meaning: the first option is off, the second is on. The cast relies on
  // the length check in SettingControl.
  const [off, on] = setting.options as [SettingOption, SettingOption]
  // An unset value counts as off, since undefined === true is false.
  const isOn = value === on.value
  const title = (option: SettingOption, isChosen: boolean) => (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected: isChosen }}
      onPress={() => onChange(option.value)}
      style={styles.switchTitle}
    >
      <StyledText type="sm" color={isChosen ? colors.FOREGROUND : colors.MUTED_FOREGROUND}>
        {formatMessage(option.title)}
      </StyledText>
    </Pressable>
  )
  return (
    <View style={styles.switchRow}>
      {title(off, !isOn)}
      <Pressable
        accessibilityRole="switch"
        accessibilityLabel={formatMessage(setting.title)}
        accessibilityState={{ checked: isOn }}
        aria-checked={isOn}
        hitSlop={8}
        onPress={() => onChange(isOn ? off.value : on.value)}
        style={[styles.track, isOn && styles.trackOn]}
      >
        <View style={styles.thumb} />
      </Pressable>
      {title(on, isOn)}
    </View>
  )
}

/**
 * Works as a radio group in which tapping the active chip reports the same value again instead of
 * clearing it.
 */
function ChipRow({ setting, value, onChange }: SettingControlProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  return (
    <View style={styles.chips} accessibilityRole="radiogroup" accessibilityLabel={formatMessage(setting.title)}>
      {setting.options.map((option) => {
        // An option whose value is undefined is active while the setting is unset, so "Default"
        // lights up then. String() below gives that option the key 'undefined', distinct from
        // 'true' and 'false'.
        const isActive = option.value === value
        return (
          <Pressable
            key={String(option.value)}
            accessibilityRole="radio"
            accessibilityState={{ checked: isActive }}
            aria-checked={isActive}
            onPress={() => onChange(option.value)}
            style={[styles.chip, isActive && styles.chipActive]}
          >
            <StyledText
              type="sm"
              variant={isActive ? 'MEDIUM' : 'REGULAR'}
              color={isActive ? colors.PRIMARY : colors.FOREGROUND}
            >
              {formatMessage(option.title)}
            </StyledText>
          </Pressable>
        )
      })}
    </View>
  )
}
