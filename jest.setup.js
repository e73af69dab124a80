jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'))
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
// The package's own mock shows a sheet's content all the time; this one shows it from present() to dismiss().
jest.mock('@gorhom/bottom-sheet', () => {
  const { useImperativeHandle, useState } = require('react')
  function BottomSheetModal({ ref, children: Content, onChange, onDismiss }) {
    const [shown, setShown] = useState(null)
    useImperativeHandle(ref, () => ({
      present: (data) => {
        setShown({ data })
        onChange?.(0)
      },
      dismiss: () => {
        setShown(null)
        onDismiss?.()
      },
    }))
    if (!shown) return null
    return typeof Content === 'function' ? <Content data={shown.data} /> : Content
  }
  return { ...require('@gorhom/bottom-sheet/mock'), BottomSheetModal }
})
