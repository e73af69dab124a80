/*
 * Collects the label printers near the device and the ZPL templates in one slice. The printer
 * search hands over its result through the plain actions `clearPrinters` and `mergePrinters`; its
 * own payload is an empty list that no reducer reads, so its pending, fulfilled and rejected cases
 * just switch `isLoading`. Templates take the usual way instead, as the payload of their thunk.
 * `toPrinterDevices` stands between the searches and the slice and brings the three kinds of
 * answer to one type.
 */
import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { getLocalTemplates } from '@/api/items'
import { WebPrintingType } from '@/constants'
import { commonMessages, globalIntl, storeMessages } from '@/i18n'
import { request } from '@/platform/permissions'
import { ZebraPrinter } from '@/platform/printer'
import type { BluetoothPrinter, NetworkPrinter, UsbPrinter } from '@/platform/printer/types'
import { toast } from '@/platform/toast'
import { askForBluetooth, hasLocationPermission } from './runtimePermissions'
import type { RootState } from './types'

/** A label printer near the device; its name identifies it everywhere. */
export type PrinterDevice = { name: string; value: string } & (
  | ({ type: 'network' } & NetworkPrinter)
  | ({ type: 'usb'; usbIndex: number } & UsbPrinter)
  | ({ type: 'bluetooth' } & BluetoothPrinter)
)

interface PrintTemplate {
  fileName: string
  fileContent: string // ZPL
}

interface LocalPrinterState {
  isLoading: boolean
  devices: PrinterDevice[]
  templates: PrintTemplate[]
  searchString: string
}

export const localPrinterInitialState: LocalPrinterState = {
  isLoading: false,
  devices: [],
  templates: [],
  searchString: '',
}

/** The printers of the three searches as one list. An answer of another form adds none. */
export function toPrinterDevices(network: unknown, usb: unknown, bluetooth: unknown): PrinterDevice[] {
  // Only the outer form is checked; the entries are cast as they come. Network and USB answers
  // carry their list in `devices`, while the Bluetooth answer is the list itself.
  const listOf = <Device>(list: unknown) => (Array.isArray(list) ? (list as Device[]) : [])
  return [
    ...listOf<NetworkPrinter>((network as { devices?: unknown })?.devices).map((device) => {
      const { SYSTEM_NAME, DNS_NAME, PRODUCT_NAME } = device.extra ?? {}
      // With no SYSTEM_NAME, a DNS_NAME of "zebra" and the id 7 this gives "zebra (7)"; with none
      // of the three names, trimming leaves "(7)". The id keeps two printers of the same name
      // apart.
      const name = `${SYSTEM_NAME ?? DNS_NAME ?? PRODUCT_NAME ?? ''} (${device.deviceId})`.trim()
      return { ...device, type: 'network' as const, name, value: name }
    }),
    ...listOf<UsbPrinter>((usb as { devices?: unknown })?.devices).map((device, usbIndex) => ({
      ...device,
      type: 'usb' as const,
      usbIndex,
    })),
    ...listOf<BluetoothPrinter>(bluetooth).map((device) => ({
      ...device,
      type: 'bluetooth' as const,
      value: device.name,
    })),
  ]
}

/** Looks for printers on the network, USB and Bluetooth; only for tenants that print from the device. */
export const fetchBluetoothDevices = createAsyncThunk<[], void, { state: RootState }>(
  'localPrinter/fetchBluetoothDevices',
  async (_, { dispatch, getState, rejectWithValue }) => {
    const { application, userSettings } = getState()
    // Printers found earlier stay in the list here, as nothing has been cleared yet. Application
    // data that has not arrived also ends the search.
    if (application.data?.isQvra || application.data?.whichWebPrinting !== WebPrintingType.Local) return []
    const { formatMessage } = globalIntl
    try {
      await hasLocationPermission({
        title: formatMessage(storeMessages.attention),
        message: formatMessage(storeMessages.locationPermissionRequired),
        buttonPositive: formatMessage(storeMessages.proceed),
        buttonNegative: formatMessage(commonMessages.no),
      })
      await request('bluetoothConnect')
      dispatch(clearPrinters())
      dispatch(setSearchingString(formatMessage(storeMessages.searchingPrinters)))
      // A no ends the search as fulfilled, with a toast and a list that is already empty.
      if (!(await askForBluetooth())) {
        toast.error(formatMessage(commonMessages.bluetoothPermissionRequired))
        return []
      }
      await ZebraPrinter.enableBluetooth()
      // If one of the three searches fails, the whole step fails and the printers of the other two
      // are not added.
      const found = await Promise.all([
        ZebraPrinter.findNetworkPrinters(),
        ZebraPrinter.findUSBPrinters(),
        userSettings.appSettings.isPrinterBLE ? ZebraPrinter.scanDevices() : ZebraPrinter.scanDevicesClassic(),
      ])
      // Two searches may run at once; the later one replaces what the earlier one found.
      dispatch(clearPrinters())
      // `mergePrinters` only appends, so it relies on the clearing just before it. No await may
      // come between the two, or overlapping searches could list a printer twice.
      dispatch(mergePrinters(toPrinterDevices(...found)))
      return []
    } catch (error) {
      return rejectWithValue(error)
    }
  },
)

/**
 * An answer without `files` empties the templates; a failed call leaves the old ones, since no
 * case handles it.
 */
export const fetchLocalTemplates = createAsyncThunk(
  'localPrinter/fetchLocalTemplates',
  async (): Promise<PrintTemplate[]> => (await getLocalTemplates()).files ?? [],
)

const localPrinter = createSlice({
  name: 'localPrinter',
  initialState: localPrinterInitialState,
  reducers: {
    setSearchingString(state, { payload }: PayloadAction<string>) {
      state.searchString = payload
    },
    clearPrinters(state) {
      state.devices = []
    },
    mergePrinters(state, { payload }: PayloadAction<PrinterDevice[]>) {
      state.devices.push(...payload)
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(fetchBluetoothDevices.pending, (state) => {
        state.isLoading = true
      })
      .addCase(fetchBluetoothDevices.fulfilled, (state) => {
        state.isLoading = false
      })
      .addCase(fetchBluetoothDevices.rejected, (state) => {
        state.isLoading = false
      })
      .addCase(fetchLocalTemplates.fulfilled, (state, { payload }) => {
        state.templates = payload
      }),
})

export const localPrinterReducer = localPrinter.reducer
/**
 * The search thunk above uses these before their declaration, which works because its body runs
 * only once the module has loaded.
 */
export const { setSearchingString, clearPrinters, mergePrinters } = localPrinter.actions
