declare module '*.wasm' {
  const url: string
  export default url
}
declare module '*.ttf' {
  const asset: number
  export default asset
}
declare module '*.png' {
  const asset: number
  export default asset
}
declare module '*.jpg' {
  const asset: number
  export default asset
}
declare module 'expo-sqlite/web/worker' // metro.config.js finds it
// biome-ignore lint/suspicious/noReactNativeDeepImports: see src/platform/taps
declare module 'react-native/Libraries/Pressability/Pressability' {
  import type { GestureResponderEvent } from 'react-native'

  type Handler = (event: GestureResponderEvent) => void
  export default class Pressability {
    getEventHandlers(): { onResponderRelease?: Handler; onResponderTerminate?: Handler; onTouchEnd?: Handler }
  }
}
