/*
 * Draws the settings page from the stored app settings and sends changes back to the store as
 * partial updates. Settings with a fixed list of choices come from the settings table in a loop,
 * while language, chunk size and RFID power have controls of their own. The page keeps no copy of
 * the values: a tap dispatches, the selector delivers the new settings, and the controls redraw
 * from them.
 */
import { Fragment } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { RfidPowerSettings } from '@/Components/RfidPowerSettings/RfidPowerSettings'
import { useStyles } from '@/Components/useColors'
import type { AppSettingsState } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { SUPPORTED_LOCALES } from '@/i18n'
import { useAppDispatch, useAppSelector } from '@/store'
import { resetAppSettings, updateAppSettings } from '@/store/userSettings'
import { DrawerScreen } from '../DrawerScreen'
import { ChunkSizeField } from './ChunkSizeField'
import { messages } from './messages'
import { SettingControl } from './SettingControl'
import { settings } from './settings'
import { createStyles } from './styles'

/** The handheld's own settings; every change is stored at once. */
export function AppSettings() {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const dispatch = useAppDispatch()
  // An unset locale shows as 'en' in the language dropdown below, without 'en' being stored.
  const appSettings = useAppSelector((state) => state.userSettings.appSettings)
  // Callers pass just the key they changed, such as { scanMode: 'rfid' }, so one control never
  // sends a stale value for another.
  const change = (part: Partial<AppSettingsState>) => dispatch(updateAppSettings(part))

  const askToReset = () => {
    // A chunk size still being typed is stored first; left for later, it would undo the reset.
    Keyboard.dismiss()
    // Cancelling keeps the current settings, including a chunk size that the blur above has just
    // stored.
    showConfirmation({
      title: formatMessage(messages.resetTitle),
      message: formatMessage(messages.resetMessage),
      onSuccessPress: () => dispatch(resetAppSettings()),
    })
  }

  // One element serves in several places, which React allows because elements are immutable. The
  // index check in the loop keeps it from appearing above the first setting.
  const divider = <View style={styles.divider} />
  return (
    <DrawerScreen title={messages.title} menuTestID="app-settings-menu">
      <KeyboardScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {settings.map((setting, index) => (
          <Fragment key={setting.key}>
            {index > 0 && divider}
            <SettingControl
              setting={setting}
              value={appSettings[setting.key]}
              onChange={(value) => change({ [setting.key]: value })}
            />
          </Fragment>
        ))}
        {divider}
        <AppDropdown
          label={formatMessage(messages.language)}
          value={appSettings.locale ?? 'en'}
          options={SUPPORTED_LOCALES.map(({ label, code }) => ({ label, value: code }))}
          onChange={(locale) => change({ locale })}
        />
        {divider}
        <ChunkSizeField chunkSize={appSettings.chunkSize} onChange={(chunkSize) => change({ chunkSize })} />
        {divider}
        <RfidPowerSettings hiddenWhenDisconnected />
        <AppButton
          look="outline"
          icon="rotate-ccw"
          label={formatMessage(messages.resetAllSettings)}
          testID="app-settings-reset"
          onPress={askToReset}
        />
      </KeyboardScrollView>
    </DrawerScreen>
  )
}
