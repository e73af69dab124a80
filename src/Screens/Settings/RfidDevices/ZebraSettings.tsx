/*
 * Shows the connection status above a list of readers, with a spinner while the list loads and a
 * hint when it is empty. Data and actions come from useReaderDevices; each row gets flags worked
 * out by comparing its name with the connected and the busy reader. A press goes back to the hook,
 * whose store updates then redraw the card and the rows.
 */
import { useIntl } from 'react-intl'
import { ActivityIndicator, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { messages } from './messages'
import { ReaderRow } from './ReaderRow'
import { createStyles } from './styles'
import { useReaderDevices } from './useReaderDevices'

/** Which reader is connected, and the readers to choose from. */
export function ZebraSettings() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Both connectedDevice and isConnectingDevice hold reader names, not flags. With R1 and R2
  // listed and R1 connecting, R1 shows the spinner, and both buttons are disabled.
  const { devices, connectedDevice, isConnectingDevice, isLoading, refresh, toggleConnection } = useReaderDevices()

  // Rows are keyed and matched by name, so names must be unique: two readers of one name would
  // both show as connected. The refresh button is left out during loading, which prevents a second
  // scan from it, and while a reader is connected.
  return (
    <>
      <StatusCard connectedDevice={connectedDevice} />
      {isLoading ? (
        <ActivityIndicator size="large" color={colors.PRIMARY} style={styles.spinner} />
      ) : devices.length === 0 ? (
        <View style={styles.empty}>
          <Icon name="bluetooth-off" size={32} color={colors.MUTED_FOREGROUND} />
          <StyledText variant="MEDIUM" type="base" color={colors.FOREGROUND}>
            {formatMessage(messages.noAvailableDevice)}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
            {formatMessage(messages.noDevicesHint)}
          </StyledText>
        </View>
      ) : (
        <View style={styles.section}>
          <StyledText variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND}>
            {formatMessage(messages.availableDevices)}
          </StyledText>
          <View style={styles.list}>
            {devices.map((device, index) => (
              <ReaderRow
                key={device.name}
                device={device}
                isFirst={index === 0}
                isConnected={device.name === connectedDevice}
                isConnecting={device.name === isConnectingDevice}
                isDisabled={!!isConnectingDevice}
                onPress={toggleConnection}
              />
            ))}
          </View>
        </View>
      )}
      {!isLoading && !connectedDevice && (
        <AppButton
          icon="rotate-ccw"
          label={formatMessage(messages.refreshList)}
          testID="zebra-refresh"
          onPress={refresh}
        />
      )}
    </>
  )
}

/**
 * Reads the connection from the name alone: an empty one gives the disconnected look and the
 * pairing hint. A connected reader's name is cut to one line, while the hint may wrap. The polite
 * live region lets a screen reader announce a change without interrupting speech.
 */
function StatusCard({ connectedDevice }: { connectedDevice: string }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const isConnected = !!connectedDevice
  return (
    <View style={[styles.status, isConnected && styles.statusConnected]} aria-live="polite">
      <View style={[styles.badge, isConnected && styles.badgeConnected]}>
        <Icon
          name={isConnected ? 'bluetooth-connected' : 'bluetooth-off'}
          color={isConnected ? colors.PRIMARY_FOREGROUND : colors.MUTED_FOREGROUND}
        />
      </View>
      <View style={styles.texts}>
        <StyledText variant="SEMIBOLD" type="base" color={colors.FOREGROUND}>
          {formatMessage(isConnected ? messages.statusConnected : messages.statusDisconnected)}
        </StyledText>
        <StyledText type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={isConnected ? 1 : undefined}>
          {connectedDevice || formatMessage(messages.statusDisconnectedHint)}
        </StyledText>
      </View>
    </View>
  )
}
