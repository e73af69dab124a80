// The whole app with the Android side of every facility, against the sandbox. Only the native modules are played.
import { runInThisContext } from 'node:vm'
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { AppConfig } from '@/api/AppConfig'
import { playedService } from '@/platform/testing/backgroundActions'
import { persistor } from '@/store'
import { App } from '../../App'
import type { StockVariant } from '../../sandbox/data'
import { type Sandbox, startSandbox } from '../../sandbox/server'

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
configure({ asyncUtilTimeout: 90_000 }) // a first run translates each screen as it opens

let sandbox: Sandbox
beforeAll(async () => {
  globalThis.fetch = runInThisContext('fetch') // the toolkit's own needs a device
  sandbox = await startSandbox({ port: 0, localPorts: false })
  AppConfig.DEFAULT_BASE_URL = sandbox.url
})
afterAll(async () => {
  await persistor.flush()
  await sandbox.close()
})

const deviceEvent = (name: string, text?: string) => act(async () => DeviceEventEmitter.emit(name, text))

async function boltsAt(place: string) {
  const { variants }: { variants: StockVariant[] } = await (await fetch(`${sandbox.url}/sandbox/data`)).json()
  return variants
    .filter(({ inventoryId, locationName }) => inventoryId === 'item-bolt-m8' && locationName === place)
    .reduce((sum, { quantity }) => sum + quantity, 0)
}

test('signs in, takes the built-in scanner and the back button, and books goods in through the service', async () => {
  render(<App />)
  expect(screen.toJSON()).toBeNull() // Android takes its splash screen away at the first view
  fireEvent.changeText(await screen.findByLabelText('Email address*'), 'ana@pellumo.example')
  fireEvent.changeText(screen.getByLabelText('Password*'), 'stock2026')
  fireEvent.changeText(screen.getByLabelText('Company Name*'), 'Pellumo')
  fireEvent.press(screen.getByRole('button', { name: 'Sign in to Pellumo' }))

  fireEvent.press(await screen.findByRole('button', { name: 'Goods In' }))
  await screen.findByTestId('scan-manual')
  await deviceEvent('onScan', 'A-03-03')
  await waitFor(() => expect(screen.getByTestId('batch-scan-location')).toHaveTextContent(/A-03-03/))
  // In one go: a code scanned again after its look-up has answered counts a whole pack.
  await act(async () => {
    for (const code of ['BOLT-M8', 'BOLT-M8\n']) DeviceEventEmitter.emit('onScan', code)
  })
  await screen.findByText(/Hexagon bolt/)

  await deviceEvent('hardwareBackPress')
  fireEvent.press(await screen.findByRole('button', { name: 'Cancel' }))
  expect(screen.getByTestId('batch-scan-counter')).toHaveTextContent('Items: 1 • Qty: 2')

  expect(await boltsAt('A-03-03')).toBe(0)
  fireEvent.press(screen.getByTestId('batch-scan-enter'))
  await screen.findByTestId('home-menu')
  await waitFor(async () => expect(await boltsAt('A-03-03')).toBe(2))
  await waitFor(() => expect(playedService.state).toBe('off'))
  expect(playedService.texts).toContain('Task 1 of 1 - Syncing 1 items -- Chunk: 1/1')
  expect(playedService.faults).toEqual([])
}, 300_000)
