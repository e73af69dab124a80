import '@/App/headStart'
import '@/i18n/intlData' // before anything formats a text
import '@/platform/bench'
import { registerRootComponent } from 'expo'
import { AppRegistry } from 'react-native'
import { AppConfig } from '@/api/AppConfig'
import { crashReport } from '@/platform/crashReport'
import { clearPhotos } from '@/platform/photoPicker/clearPhotos'
import { App } from './App'

crashReport.start(AppConfig.CRASH_REPORT_DSN)
clearPhotos()
AppRegistry.registerComponent('pellumo', () => App)
registerRootComponent(App) // under the name that Expo's own Android shell and page look for
