/*
 * Joins useCameraScan to the camera layout: the hook decides what becomes of a read code, and the
 * screen supplies the title and the refusal texts.
 */
import { CameraScanLayout } from '@/Components/CameraOverlayParts/CameraScanLayout'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { type CameraScanParams, useCameraScan } from './useCameraScan'

export function CameraScan({ navigation, route }: ScreenProps<CameraScanParams>) {
  const invalidCode = useInvalidCodeTexts('item')
  // With a name the title gains its step, as in "Goods in (1/3)"; without one it stays as given,
  // or empty.
  const { title = '', name } = route.params ?? {}
  const { isActive, isRejected, dismissRejection, onBarCodeRead } = useCameraScan(navigation, route.params ?? {})
  return (
    <CameraScanLayout
      title={name ? getStepTitle(title, name) : title}
      isActive={isActive}
      onBarCodeRead={onBarCodeRead}
      refusal={{
        show: isRejected,
        ...invalidCode,
        onHide: dismissRejection,
      }}
    />
  )
}
