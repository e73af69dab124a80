import { twoDigits } from '@/constants'

/** When a scan or a pick was recorded, in the device's time: "02:05 PM 03/02/24". Empty for what is no time. */
export function formatScanTime(instant?: string) {
  const time = new Date(instant ?? Number.NaN)
  if (Number.isNaN(time.getTime())) return ''
  const hours = time.getHours()
  const clock = [hours % 12 || 12, time.getMinutes()].map(twoDigits).join(':')
  const day = [time.getDate(), time.getMonth() + 1, time.getFullYear() % 100].map(twoDigits).join('/')
  return `${clock} ${hours < 12 ? 'AM' : 'PM'} ${day}`
}
