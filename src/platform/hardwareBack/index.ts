import { BackHandler, type NativeEventSubscription } from 'react-native'
import { addBackListener, askBackListeners } from './backListeners'
import type { OnBack } from './types'

let subscription: NativeEventSubscription | undefined

export const onBack: OnBack = (listener, options) => {
  // The system asks its newest subscriber first, and the navigation container is one of them.
  subscription?.remove()
  subscription = BackHandler.addEventListener('hardwareBackPress', askBackListeners)
  return addBackListener(listener, options)
}
