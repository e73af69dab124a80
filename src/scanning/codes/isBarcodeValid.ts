import type { Process, ScanSettings } from '@/constants'

/** Checks a code against the patterns of the process, else of the tenant. A broken pattern stops nobody's work. */
export function isBarcodeValid(code: string, isLocation: boolean, tenantSettings?: ScanSettings, process?: Process) {
  const settings = [process?.scanSettings, tenantSettings].find((candidate) => candidate?.enabled)
  const pattern = isLocation ? settings?.locationPattern : settings?.itemPattern || settings?.itemPatternBarcode
  if (!pattern) return true
  try {
    return new RegExp(pattern).test(code)
  } catch (error) {
    console.log('[isBarcodeValid]', error)
    return true
  }
}
