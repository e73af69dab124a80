import { NamedColors } from '@/theme'

/** Seconds: the first wait before what failed is sent again, and the longest; each wait doubles the one before. */
export const RETRY_TIMEOUT = 120
export const RETRY_MAX_TIMEOUT = 3840

export const BackgroundServiceOptions = {
  taskName: 'Background Sync',
  taskTitle: 'Background Sync',
  taskDesc: 'Starting Background Sync',
  taskIcon: { name: 'ic_launcher_new', type: 'mipmap' },
  color: NamedColors.Blue_1,
  linkingURI: 'pellumoinventory://backgroundtask',
  parameters: {},
}
