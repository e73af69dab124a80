jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'))
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
// A sheet has gone as soon as it is told to close.
jest.mock('@gorhom/bottom-sheet', () => {
  const { useImperativeHandle } = require('react')
  const ignore = () => {}
  function BottomSheet({ ref, children, onClose }) {
    useImperativeHandle(ref, () => ({ forceClose: () => onClose?.(), snapToIndex: ignore }))
    return children
  }
  const handlers = { handleOnStart: ignore, handleOnChange: ignore, handleOnEnd: ignore, handleOnFinalize: ignore }
  const useBottomSheetGestureHandlers = () => ({ handlePanGestureHandler: handlers })
  return {
    ...require('@gorhom/bottom-sheet/mock'),
    __esModule: true,
    default: BottomSheet,
    useBottomSheetGestureHandlers,
  }
})

// A menu opens where its field was measured, so a test's field has a place too.
jest
  .requireActual('@react-native/jest-preset/jest/MockNativeMethods')
  .default.measureInWindow.mockImplementation((answer) => answer(20, 100, 320, 48))

// Device storage, network and permissions in unit tests.
jest.mock('expo-sqlite', () => require('./src/platform/testing/expoSqlite'))
jest.mock('expo-secure-store', () => require('./src/platform/testing/storage').createStorage())
jest.mock('expo-crypto', () => ({ randomUUID: () => require('node:crypto').randomUUID() }))
jest.mock('@react-native-community/netinfo', () => {
  const state = { isConnected: true, isInternetReachable: true }
  const addEventListener = (listener) => {
    listener(state)
    return () => {}
  }
  return { __esModule: true, default: { fetch: async () => state, addEventListener } }
})
jest.mock('react-native/Libraries/PermissionsAndroid/PermissionsAndroid', () => ({
  __esModule: true,
  default: {
    request: async () => 'granted',
    requestMultiple: async (names) => Object.fromEntries(names.map((name) => [name, 'granted'])),
  },
}))
require('react-native').NativeModules.PermissionsAndroid = { shouldShowRequestPermissionRationale: async () => false }
jest.mock('react-native-background-actions/src/RNBackgroundActionsModule', () =>
  require('./src/platform/testing/backgroundActions'),
)

// Harmless here: the navigation state is never saved, a drawer entry may share its name with its first screen, and
// the drawer's package still reads a deprecated module.
const { warn } = console
console.warn = (...texts) => {
  if (!/Non-serializable values were found|screens with the same name nested|InteractionManager/.test(texts[0]))
    warn(...texts)
}
