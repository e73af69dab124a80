/*
 * Puts the RFID power settings panel in a titled sheet whose footer holds a reset action.
 * Visibility belongs to the caller: a request to close is only passed on through onRequestClose.
 * The footer stands outside the panel, so its button reaches the panel's reset through a ref.
 */
import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { RfidPowerSettings, type RfidPowerSettingsHandle } from '@/Components/RfidPowerSettings/RfidPowerSettings'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetAction } from '@/Components/Sheet/SheetAction'
import { SPACING } from '@/theme'
import { messages } from './messages'

interface RfidSettingsSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  defaultPower?: number
  /**
   * Also the stem of the inner ids: "rfid" gives "rfid-reset" and "rfid-power".
   */
  testID?: string
}

/** The reader's power settings, as the scan screens open them. */
export function RfidSettingsSheet({ isVisible, onRequestClose, defaultPower, testID }: RfidSettingsSheetProps) {
  const { formatMessage } = useIntl()
  // Null while the panel is not mounted, which is why the footer calls it with ?. and such a press
  // does nothing.
  const panel = useRef<RfidPowerSettingsHandle>(null)
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.title)}
      titleIcon="circuit-board"
      footer={
        <SheetAction
          icon="rotate-ccw"
          label={formatMessage(messages.reset)}
          onPress={() => panel.current?.reset()}
          testID={testID && `${testID}-reset`}
        />
      }
      maxHeight={0.7}
      testID={testID}
    >
      <RfidPowerSettings
        ref={panel}
        defaultPower={defaultPower}
        testID={testID && `${testID}-power`}
        style={{ padding: SPACING[4] }}
      />
    </Sheet>
  )
}
