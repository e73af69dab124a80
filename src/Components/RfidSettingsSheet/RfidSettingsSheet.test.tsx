/*
 * Walks the settings sheet through one session against a store that starts with two stored powers:
 * the single slider, then auto gain, then a reset. Later steps build on the state left by earlier
 * ones.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { RfidSettingsSheet } from './RfidSettingsSheet'

/**
 * Finds a slider by its label and checks the value it reports to assistive technology.
 */
const shows = (name: string, now: number) => expect(screen.getByLabelText(name)).toHaveAccessibilityValue({ now })

test('one power for all or one for each process; a reset keeps that choice', async () => {
  const { store } = renderScreen(<RfidSettingsSheet isVisible onRequestClose={() => {}} testID="rfid" />, {
    state: { rfid: { powerSettings: { main: 0, search: 40 } } },
  })
  screen.getByText('Minimum: 0dBm • Maximum: 300 dBm')
  // The stored 0 is shown as it is and not replaced by the default.
  shows('Default', 0)
  expect(screen.getByLabelText('Default minus')).toBeDisabled()
  fireEvent.press(screen.getByLabelText('Default plus'))
  // One press takes `main` from 0 to 1 and leaves the stored `search` alone.
  expect(store.getState().rfid.powerSettings).toEqual({ main: 1, search: 40 })

  fireEvent.press(screen.getByText('Auto Gain'))
  expect(screen.queryByText('Default')).toBeNull()
  shows('Search', 40)
  shows('Associate Tag', 5) // nothing stored
  await act(async () => void fireEvent.press(screen.getByTestId('rfid-reset')))
  shows('Search', 5)
  // The reset takes `main` from 1 to 100 and `search` from 40 to 5, with auto gain still on.
  expect(store.getState().rfid).toMatchObject({ autoGain: true, powerSettings: { main: 100, search: 5 } })
})
