import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { ProcessName, type RfidDevice } from '@/constants'
import { showAlert } from '@/dialogs'
import { commonMessages, globalIntl, storeMessages } from '@/i18n'
import { ReaderBarcodeBridge } from '@/platform/readerBarcode'
import { PellumoRFID } from '@/platform/rfid'
import type { ReaderConfig } from '@/platform/rfid/types'
import { toast } from '@/platform/toast'
import type { AppThunk, RootState } from './types'

/** Percentages of the reader's maximum power: `main` for every process, or one for each under auto gain. */
export type PowerSettings = Partial<Record<string, number>>

interface RfidState {
  devices: RfidDevice[]
  connectedDevice: string // name; empty when none
  lastConnectedDevice?: string
  connectionCount?: number
  readerConfig?: ReaderConfig
  currentPower?: number
  isConnectingDevice: string | null
  autoGain: boolean
  powerSettings: PowerSettings
}

const initialPowerSettings: PowerSettings = {
  main: 100,
  [ProcessName.GoodsIn]: 100,
  [ProcessName.GoodsOut]: 100,
  [ProcessName.AssociateTag]: 5,
  [ProcessName.FlowOrders]: 100,
  [ProcessName.Locationing]: 100,
  [ProcessName.Search]: 5,
  [ProcessName.StockCheck]: 100,
}

export const rfidInitialState: RfidState = {
  devices: [],
  connectedDevice: '',
  isConnectingDevice: null,
  autoGain: false,
  powerSettings: initialPowerSettings,
}

/** Reads the connected reader's power range. */
export const getReaderConfig = createAsyncThunk('rfid/getReaderConfig', async () => {
  console.log('getReaderConfig ..... start')
  try {
    const config = await PellumoRFID.getReaderConfig()
    console.log('getReaderConfig ..... end', config)
    return config
  } catch (error) {
    console.error('[getReaderConfig]', error)
    throw error
  }
})

interface PowerChange {
  power: number // in the reader's own unit
  successMessage?: string
  showError?: boolean
}

export const setCurrentPower = createAsyncThunk(
  'rfid/setCurrentPower',
  async ({ power, successMessage, showError }: PowerChange) => {
    console.log('[setCurrentPower] start', power)
    try {
      await PellumoRFID.setPower(power)
    } catch (error) {
      console.log('[setCurrentPower] error', error)
      if (showError) {
        showAlert({
          title: globalIntl.formatMessage(commonMessages.error),
          message: (error as Error)?.message || globalIntl.formatMessage(storeMessages.failedToUpdateRfidPower),
        })
      }
      throw error
    }
    toast.success(
      successMessage ?? globalIntl.formatMessage(storeMessages.rfidPowerUpdated, { power: Math.round(power) }),
    )
    return power
  },
)

const rfidSlice = createSlice({
  name: 'rfid',
  initialState: rfidInitialState,
  reducers: {
    updateDevices(state, { payload }: PayloadAction<{ devices: RfidDevice[]; reset?: boolean; isAttached?: boolean }>) {
      if (payload.reset) {
        state.devices = payload.devices
        return
      }
      const device = payload.devices[0]
      if (!device) return
      const index = state.devices.findIndex(({ name }) => name === device.name)
      if (payload.isAttached && index < 0) state.devices.push(device)
      else if (!payload.isAttached && index >= 0) state.devices.splice(index, 1)
    },
    onConnectDevice(state, { payload: name }: PayloadAction<string>) {
      state.connectedDevice = name
      if (!name) return
      state.lastConnectedDevice = name
      state.connectionCount = (state.connectionCount ?? 0) + 1
    },
    onDisconnectDevice(state, { payload: name }: PayloadAction<string>) {
      if (name === state.connectedDevice) state.connectedDevice = ''
    },
    setIsConnectingDevice(state, { payload }: PayloadAction<string | null>) {
      state.isConnectingDevice = payload
    },
    setAutoGain(state, { payload }: PayloadAction<boolean>) {
      state.autoGain = payload
    },
    updatePowerSettings(state, { payload }: PayloadAction<PowerSettings | undefined>) {
      Object.assign(state.powerSettings, payload)
    },
    updateReaderConfig(state, { payload }: PayloadAction<{ key: keyof ReaderConfig; value: unknown }>) {
      if (state.readerConfig) Object.assign(state.readerConfig, { [payload.key]: payload.value })
    },
    clearRfid(state) {
      state.devices = []
      state.connectedDevice = ''
      state.lastConnectedDevice = ''
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(getReaderConfig.fulfilled, (state, { payload }) => {
        if (!payload) return
        state.readerConfig = payload
        state.currentPower = payload.currentPower?.[0]
      })
      .addCase(setCurrentPower.fulfilled, (state, { payload }) => {
        state.currentPower = payload
      })
      .addCase('userSettings/RESET_USER_SETTINGS', (state) => {
        state.powerSettings = initialPowerSettings
      })
  },
})

export const {
  updateDevices,
  onConnectDevice,
  onDisconnectDevice,
  setIsConnectingDevice,
  setAutoGain,
  updatePowerSettings,
  updateReaderConfig,
} = rfidSlice.actions
export const rfidReducer = rfidSlice.reducer

/** A text of its own for each connection, empty without one. A reader that comes back has forgotten what it was set to. */
export const selectConnection = ({ rfid }: RootState) =>
  rfid.connectedDevice && `${rfid.connectedDevice} ${rfid.connectionCount}`

/** Disconnects the reader and forgets every reader. */
export const clearRfid = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { connectedDevice, devices } = getState().rfid
  if (connectedDevice) {
    try {
      await PellumoRFID.disconnect(connectedDevice)
      if (devices.find(({ name }) => name === connectedDevice)?.isBarcodeAvailable)
        await ReaderBarcodeBridge.disconnect(connectedDevice)
    } catch (error) {
      console.log('[clearRfid]', error)
    }
  }
  dispatch(rfidSlice.actions.clearRfid())
}
