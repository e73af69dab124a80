import { Alert } from 'react-native'
import { createAlertQueue } from './queue'

export const alert = createAlertQueue((...request) => Alert.alert(...request))
