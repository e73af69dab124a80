import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { RfidPowerSettings, type RfidPowerSettingsHandle } from '@/Components/RfidPowerSettings/RfidPowerSettings'
import { Sheet } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

export interface RfidSettingsSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  defaultPower?: number
  testID?: string
}

/** The reader's power settings, as the scan screens open them. */
export function RfidSettingsSheet({ isVisible, onRequestClose, defaultPower, testID }: RfidSettingsSheetProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const panel = useRef<RfidPowerSettingsHandle>(null)
  const title = formatMessage(messages.title)
  const header = (
    <View style={styles.header}>
      <Icon name="circuit-board" size={20} color={colors.FOREGROUND} />
      <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.title}>
        {title}
      </StyledText>
      <Pressable
        onPress={onRequestClose}
        role="button"
        accessibilityLabel="close"
        testID={testID && `${testID}-close`}
        style={styles.close}
      >
        <Icon name="x" color={colors.FOREGROUND} />
      </Pressable>
    </View>
  )
  const footer = (
    <View style={styles.footer}>
      <Pressable
        onPress={() => panel.current?.reset()}
        role="button"
        testID={testID && `${testID}-reset`}
        style={styles.reset}
      >
        <Icon name="rotate-ccw" size={16} color={colors.PRIMARY_FOREGROUND} />
        <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY_FOREGROUND}>
          {formatMessage(messages.reset)}
        </StyledText>
      </Pressable>
    </View>
  )
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={title}
      header={header}
      footer={footer}
      maxHeight={0.7}
      testID={testID}
    >
      <RfidPowerSettings
        ref={panel}
        defaultPower={defaultPower}
        testID={testID && `${testID}-power`}
        style={styles.panel}
      />
    </Sheet>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[2] },
    title: { flex: 1 },
    close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -SPACING[2] },
    panel: { padding: SPACING[4] },
    footer: {
      paddingHorizontal: SPACING[4],
      paddingTop: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
    reset: {
      flexDirection: 'row',
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      gap: SPACING[2],
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.PRIMARY,
    },
  })
