import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { useEvent } from '@/utils/useEvent'

/**
 * Takes the code that the camera or the manual entry hands back in the route parameter `scannedBarcode`: once, when the
 * screen is in front. The parameter is emptied, so that the same code can come again. While `isReady` is false (the
 * lines are not loaded yet, say) the code waits.
 */
export function useReturnedCode(onCode: (code: string) => unknown, { isReady = true } = {}) {
  const navigation = useNavigation<{ setParams: (params: { scannedBarcode: string }) => void }>()
  const params: { scannedBarcode?: string } | undefined = useRoute().params
  const code = useIsFocused() && isReady ? params?.scannedBarcode : undefined
  const take = useEvent((code: string) => {
    navigation.setParams({ scannedBarcode: '' })
    onCode(code)
  })
  useEffect(() => {
    if (code) take(code)
  }, [code, take])
}
