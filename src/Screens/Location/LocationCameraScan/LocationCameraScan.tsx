/*
 * Shows the camera and passes each code it reads to the location step, one at a time. The outcome
 * decides what follows: an unknown location leads back, an invalid or failed one opens the camera
 * to further reads, and an invalid one also shows the refusal.
 */
import { CameraScanLayout } from '@/Components/CameraOverlayParts/CameraScanLayout'
import type { ScreenProps } from '@/navigation/routes'
import type { LocationStepParams } from '@/scanning/locationStep'
import { getStepTitle } from '@/scanning/stepTitle'
import { useCameraReads } from '@/scanning/useCameraReads'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { useLocationStep } from '@/scanning/useLocationStep'

/** Reads a location with the camera; the code goes on as it was read. */
export function LocationCameraScan({ navigation, route }: ScreenProps<LocationStepParams>) {
  const invalidCode = useInvalidCodeTexts('location')
  const params = route.params ?? {}
  const { isActive, isTaken, isRejected, setIsRejected } = useCameraReads()
  const { takeLocation, returnUnknown } = useLocationStep(navigation, params)

  async function onBarCodeRead({ data }: { data: string }) {
    if (isTaken.current) return
    // Set before the await, since the camera can report the same code again while the first is
    // still being looked up.
    isTaken.current = true
    const outcome = await takeLocation(data)
    if (outcome === 'unknown') return returnUnknown()
    // After other outcomes it stays taken, so a code still in view is not handled twice while the
    // screen is left.
    if (outcome === 'invalid' || outcome === 'failed') isTaken.current = false
    setIsRejected(outcome === 'invalid')
  }

  return (
    <CameraScanLayout
      title={getStepTitle(params.title, params.name)}
      isActive={isActive}
      onBarCodeRead={onBarCodeRead}
      refusal={{
        show: isRejected,
        ...invalidCode,
        onHide: () => setIsRejected(false),
      }}
    />
  )
}
