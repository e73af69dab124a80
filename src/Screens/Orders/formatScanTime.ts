import { formatDate } from '@/utils/formatDate'

/** When a scan or a pick was recorded, in the device's time: "02:05 PM 03/02/24". Empty for what is no time. */
export const formatScanTime = (instant?: string) => formatDate(new Date(instant ?? Number.NaN), 'hh:mm A DD/MM/YY')
