import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef, useState } from 'react'
import type { View } from 'react-native'

/** A button that ends within this distance of the screen's foot belongs to its footer. */
const FOOT_HEIGHT = 96
// Screens change and sheets slide while a toast shows, and neither tells a button that it has moved.
const MEASURE_EVERY_MS = 200

const buttons = new Set<() => View | null>()

/** A ref for a button, or a bar of them, that toasts must not cover while it stands at the foot of the screen. */
export function useFooterRef() {
  const ref = useRef<View>(null)
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    const getIfInFront = () => (navigation?.isFocused() === false ? null : ref.current)
    buttons.add(getIfInFront)
    return () => void buttons.delete(getIfInFront)
  }, [navigation])
  return ref
}

const measureRise = (button: View, floor: number) =>
  new Promise<number>((resolve) =>
    button.measureInWindow((_x, top, _width, height) =>
      resolve(height > 0 && top + height > floor - FOOT_HEIGHT ? floor - top : 0),
    ),
  )

/** How far the footer's buttons rise above `floor`, the lowest place in the window that is free to draw on. */
export function useFooterHeight(floor: number, isNeeded: boolean) {
  const [height, setHeight] = useState(0)
  useEffect(() => {
    if (!isNeeded) return
    const measure = async () => {
      const inFront = [...buttons].flatMap((getIfInFront) => getIfInFront() ?? [])
      setHeight(Math.max(0, ...(await Promise.all(inFront.map((button) => measureRise(button, floor))))))
    }
    void measure()
    const timer = setInterval(measure, MEASURE_EVERY_MS)
    return () => clearInterval(timer)
  }, [floor, isNeeded])
  return height
}
