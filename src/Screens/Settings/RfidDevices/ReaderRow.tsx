/*
 * Draws one reader with its name, optional address and a button that both connects and
 * disconnects. It holds no state: the parent passes the connection flags, and a press hands the
 * whole device back for the parent to decide which way to go.
 */
import { useIntl } from 'react-intl'
import { ActivityIndicator, Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { RfidDevice } from '@/constants'
import { messages } from './messages'
import { createStyles } from './styles'

interface ReaderRowProps {
  /**
   * The name also forms the button's testID, so tests find a row by it.
   */
  device: RfidDevice
  /**
   * The first row gets no divider style.
   */
  isFirst: boolean
  isConnected: boolean
  /**
   * Also true while this reader is being disconnected, because the same store field marks both.
   */
  isConnecting: boolean
  /**
   * Set on all rows while one reader is busy. The busy row shows a spinner at full strength and
   * the others are dimmed.
   */
  isDisabled: boolean
  onPress: (device: RfidDevice) => void
}

export function ReaderRow({ device, isFirst, isConnected, isConnecting, isDisabled, onPress }: ReaderRowProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Serves the spinner, check mark and label alike, so they match the button's connected or
  // unconnected look.
  const color = isConnected ? colors.SUCCESS : colors.PRIMARY_FOREGROUND
  const label = formatMessage(isConnected ? messages.connected : messages.connect)
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <Icon
        name={isConnected ? 'bluetooth-connected' : 'bluetooth'}
        size={20}
        color={isConnected ? colors.SUCCESS : colors.MUTED_FOREGROUND}
      />
      <View style={styles.texts}>
        <StyledText variant="MEDIUM" type="base" color={colors.FOREGROUND} numberOfLines={1}>
          {device.name}
        </StyledText>
        {!!device.address && (
          <StyledText type="xs" color={colors.MUTED_FOREGROUND} numberOfLines={1}>
            {device.address}
          </StyledText>
        )}
      </View>
      <Pressable
        role="button"
        testID={`zebra-device-${device.name}`}
        accessibilityLabel={`${label}, ${device.name}`}
        accessibilityState={{ disabled: isDisabled, busy: isConnecting }}
        disabled={isDisabled}
        onPress={() => onPress(device)}
        style={({ pressed }) => [
          styles.connect,
          isConnected && styles.connectConnected,
          isDisabled && !isConnecting && styles.disabled,
          pressed && styles.pressed,
        ]}
      >
        {isConnecting ? (
          <ActivityIndicator size="small" color={color} />
        ) : (
          <>
            {isConnected && <Icon name="check" size={16} color={color} />}
            <StyledText variant="MEDIUM" type="sm" color={color}>
              {label}
            </StyledText>
          </>
        )}
      </Pressable>
    </View>
  )
}
