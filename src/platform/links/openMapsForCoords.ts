import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '../toast'
import { openUrl } from '.'

/** Shows a position in the device's map app; does nothing when one of the coordinates is missing. */
export async function openMapsForCoords(latitude?: number | string, longitude?: number | string, label?: string) {
  if ((latitude ?? '') === '' || (longitude ?? '') === '') return
  try {
    await openUrl(`geo:0,0?q=${latitude},${longitude}(${encodeURIComponent(label || 'Location')})`)
  } catch {
    toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
  }
}
