/*
 * Drives FindItem against the web implementation of the RFID platform, whose bench plays the
 * hardware. The tests press buttons or send distances and trigger events through the bench, then
 * read back the reader's locating flag and target. Alerts and the variants request are mocked, so
 * answers can be withheld or reordered. The reader is connected anew before each test because some
 * tests drop the connection.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { getInventoryVariants } from '@/api/items'
import { fallbackField } from '@/Components/VariantItem/fieldDisplay'
import type { Variant } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { browserReader } from '@/platform/rfid/browserReader'
import { onToast } from '@/platform/toast'
import { renderScreen } from '@/testing/renderScreen'
import { FindItem, type FindItemProps } from './FindItem'

// The component and the bench have to share one reader, so the web module is put in place of
// whichever one Jest would resolve.
jest.mock('@/platform/rfid', () => jest.requireActual('@/platform/rfid/index.web'))
jest.mock('@/platform/alert')
jest.mock('@/api/items', () => ({ getInventoryVariants: jest.fn() }))

const { bench, module: reader } = browserReader
const READER = 'Pellumo R1'
const variant = (fields: Partial<Variant>): Variant => ({ _id: '1', quantity: 1, variantStatus: 'ACTIVE', ...fields })
/**
 * The total equals the number of rows given, so the page claims to hold the whole list.
 */
const page = (...data: Variant[]) => ({ data, metadata: { total: data.length } })
/**
 * FindItem leaves out fields that are not aggregate, and without this one the cards would not show
 * the 'S1' and 'S2' the tests look for.
 */
const settings = [{ ...fallbackField('serialNumber'), aggregate: true }]

/**
 * The defaults give a tagged variant and no id, so nothing is loaded; isIgnoreVariantCountCheck
 * then keeps Start usable without rows.
 */
async function open(props: Partial<FindItemProps> = {}, rfidIdentification: 'tid' | 'epc' = 'epc') {
  const view = renderScreen(
    <FindItem
      barcode="BOX-1"
      initialSelectedVariant={variant({ epc: 'E1', tid: 'T1' })}
      isIgnoreVariantCountCheck
      {...props}
    />,
    { state: { application: { settings, data: { rfidIdentification } as never }, rfid: { connectedDevice: READER } } },
  )
  // Lets effects and already settled promises from mounting finish, so that the tests start from a
  // quiet screen.
  await act(async () => {})
  return view
}
/**
 * Start asks the reader asynchronously; awaiting the async act lets those answers arrive before
 * the next assertion.
 */
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)))
const showsStrength = (text: string) => expect(screen.getByTestId('signal-strength')).toHaveTextContent(text)

// clearAllMocks forgets calls but keeps implementations, so a test that needs certain variants has
// to set its own answer.
beforeEach(async () => {
  jest.clearAllMocks()
  jest.spyOn(console, 'log').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  await reader.connect(READER, 'epc')
})

// The last row asks for TID on a variant that has just an EPC, so aimAt falls back to 'E1'.
test.each([
  ['its EPC', 'epc', { epc: 'E1', tid: 'T1' }, 'E1'],
  ['its derived EPC', 'epc', { _epc: 'E2' }, 'E2'],
  ['its TID', 'tid', { epc: 'E1', tid: 'T1' }, 'T1'],
  ['its EPC where it has no TID', 'tid', { epc: 'E1' }, 'E1'],
] as const)('a variant is located by %s', async (_case, method, tag, target) => {
  await open({ initialSelectedVariant: variant(tag) }, method)
  // Opening the screen must not set a target; that waits for Start.
  expect(bench.reader()).toMatchObject({ locating: false, target: '' })
  await press('Start')
  expect(bench.reader()).toMatchObject({ locating: true, target })
})

test('the gauge follows the reader until Stop', async () => {
  await open()
  await press('Start')
  act(() => bench.distance(42))
  showsStrength('42%')
  await press('Stop')
  showsStrength('0%')
  expect(bench.reader()).toMatchObject({ locating: false, target: '' })
  // Starts the reader behind the component's back: the reader reports again while the component
  // still counts as stopped, so 80 must not reach the gauge.
  await reader.startLocateTag() // a reader that has not quite stopped yet
  act(() => bench.distance(80))
  showsStrength('0%')
})

// Every way out has to reset both the flag and the target. After the unmount there is no screen
// left to query, so the bench is what gets checked.
test.each([
  ['the screen loses its focus', () => navigateTo('BatchScan')],
  ['the reader goes', bench.loseReader],
  ['the variant is cleared', () => fireEvent.press(screen.getByTestId('find-item-clear'))],
  ['the view goes', () => screen.unmount()],
])('locating ends when %s', async (_case, happen) => {
  await open()
  await press('Start')
  await act(async () => void happen())
  expect(bench.reader()).toMatchObject({ locating: false, target: '' })
})

test('without a reader the user is led to the settings', async () => {
  const onClearSelection = jest.fn()
  const { getRoute } = await open({ onClearSelection })
  await reader.disconnect(READER)
  await press('Start')
  // The middle argument, the message, is skipped; the second button is the one that leads to the
  // settings.
  const [title, , buttons] = jest.mocked(alert).mock.calls[0]!
  expect(title).toBe('RFID device is not connected')
  act(() => buttons?.[1]?.onPress?.())
  expect(onClearSelection).toHaveBeenCalledWith(true)
  expect(getRoute()?.name).toBe('Settings')
  // The settings now cover the screen, so its button is found just with hidden elements included.
  screen.getByText('Start', { includeHiddenElements: true })
})

test('a reader that cannot be asked is told', async () => {
  const toasts: string[] = []
  const stopListening = onToast(({ title }) => toasts.push(title))
  await open()
  jest.spyOn(reader, 'isRFIDConnected').mockRejectedValueOnce(new Error('busy'))
  await press('Start')
  stopListening()
  expect(toasts).toEqual(['Something went wrong'])
  // The failed question leaves the component stopped, ready for another try.
  screen.getByText('Start')
})

describe('with the variants of an item', () => {
  // The id makes the variants load, and without a given variant the picker is shown.
  const props = { id: 'I', initialSelectedVariant: null, isIgnoreVariantCountCheck: false }

  test('one with a tag can be picked, and the trigger locates it; a release counts while the start still waits', async () => {
    jest
      .mocked(getInventoryVariants)
      .mockResolvedValue(
        page(variant({ _id: '1', serialNumber: 'S1' }), variant({ _id: '2', serialNumber: 'S2', epc: 'E2' })),
      )
    await open(props)
    await waitFor(() => screen.getByText('S1'))
    await press('S1')
    // S1 has neither EPC nor TID, so its card takes no press and the list stays.
    expect(screen.queryByText('Locating Variant')).toBeNull()
    await press('S2')
    screen.getByText('Locating Variant')
    await act(async () => bench.trigger('down'))
    expect(bench.reader()).toMatchObject({ locating: true, target: 'E2' })
    await act(async () => bench.trigger('up'))
    expect(bench.reader().locating).toBe(false)
    // Both events fall into one act, so the release comes before the start has finished its
    // asynchronous steps; the pending start must not go on to locate.
    await act(async () => {
      bench.trigger('down')
      bench.trigger('up')
    })
    expect(bench.reader().locating).toBe(false)
    screen.getByText('Start')
  })

  test('the answer to an older search is dropped', async () => {
    // Keeps each request open under its filters as JSON. The order of keys counts: variantStatus
    // comes before serialNumber, as fetchVariants builds them.
    const answers = new Map<string, (rows: ReturnType<typeof page>) => void>()
    jest
      .mocked(getInventoryVariants)
      .mockImplementation(({ filters }) => new Promise((answer) => answers.set(JSON.stringify(filters), answer)))
    await open(props)
    // Types a text, waits until the delayed request for it has gone out, and returns the function
    // that answers that request.
    const search = async (text: string, filters: object) => {
      fireEvent.changeText(screen.getByTestId('find-item-search-input'), text)
      await waitFor(() => expect([...answers.keys()]).toContain(JSON.stringify(filters)))
      return answers.get(JSON.stringify(filters))!
    }
    // The typed ' A ' is asked for as 'A', since FindItem trims the search.
    const answerOld = await search(' A ', { variantStatus: 'ACTIVE', serialNumber: 'A' })
    const answerNew = await search('B', { variantStatus: 'ACTIVE', serialNumber: 'B' })
    // The newer request is answered first, so the late answer to 'A' would replace B1 if it were
    // taken.
    await act(async () => answerNew(page(variant({ serialNumber: 'B1' }))))
    await act(async () => answerOld(page(variant({ serialNumber: 'A1' }))))
    screen.getByText('B1')
    expect(screen.queryByText('A1')).toBeNull()
  })
})
