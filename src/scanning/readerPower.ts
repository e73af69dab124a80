import { store } from '@/store'
import { setCurrentPower } from '@/store/rfid'
import { readerConfigSettled } from './readerDevices'
import { PellumoRFID } from './rfidScanner'

/** Gives the reader the power that the user chose for a process; `key` is a process name. Never fails. */
export async function adjustRFIDPower(key: string) {
  try {
    // A reader that was just connected still has to tell its range.
    await readerConfigSettled()
    const { readerConfig, autoGain, powerSettings } = store.getState().rfid
    if (!readerConfig) return
    const powerOf = (percent: number) => (percent / 100) * readerConfig.power.max
    if (!autoGain) {
      await store.dispatch(setCurrentPower({ power: powerOf(powerSettings.main ?? 100) }))
    } else if (await PellumoRFID.isRFIDConnected()) {
      const percent = powerSettings[key] || 100
      await store.dispatch(setCurrentPower({ power: powerOf(percent), successMessage: `Auto Gain (${percent}%)` }))
    }
  } catch (error) {
    console.log('[adjustRFIDPower] error', error)
  }
}
