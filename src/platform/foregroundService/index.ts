import { offerNativeModule } from '../nativeModule'
import { createService, type ServiceNotice } from './createService'

const nothing = async () => {}

// Without the native service the task still runs, for as long as the system leaves the app alone.
export const ForegroundTaskService = createService(
  offerNativeModule<ServiceNotice>('ForegroundTaskService', { show: nothing, update: nothing, hide: nothing }, ''),
)
