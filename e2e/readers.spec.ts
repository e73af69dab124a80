/*
 * Takes one reader through connecting, a process that switches its trigger, a lost connection and
 * a disconnection by hand, comparing the page with the state that the bench reports.
 */
import { bench, connectReader, expect, press, test } from './fixtures'

test('a reader is connected from the menu, lost, connected again and let go', async ({ app }) => {
  await app.getByTestId('home-menu').filter({ visible: true }).click()
  await app.getByText('RFID Devices', { exact: true }).filter({ visible: true }).first().click()
  await connectReader(app)
  expect(await bench(app, 'reader')).toMatchObject({ connected: 'Pellumo R1', mode: 'both' })

  await bench(app, 'back')
  await press(app, 'Kits') // which asks for a barcode
  // Polled, because the trigger is switched some time after the tile is pressed.
  await expect.poll(() => bench(app, 'reader')).toMatchObject({ trigger: 'BARCODE' })
  await bench(app, 'back')

  await app.getByTestId('home-menu').filter({ visible: true }).click()
  await press(app, /^RFID Devices/)
  await bench(app, 'loseReader')
  await expect(app.getByText('No device connected')).toBeVisible()
  await app.getByRole('button', { name: 'Refresh list' }).click()
  await app.getByRole('button', { name: 'Connect, Pellumo R1' }).click()
  // The same entry works both ways: pressed while connected, it lets the reader go.
  await app.getByRole('button', { name: 'Connected, Pellumo R1' }).click()
  await expect(app.getByRole('button', { name: 'Connect, Pellumo R1' })).toBeVisible()
  expect(await bench(app, 'reader')).toMatchObject({ connected: '' })
})
