import { useState } from 'react'
import type { UnitKey } from '@/api/orders'
import type { BoxModeInfo, BoxModePopupModalProps } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { toParagraphs } from '@/dialogs'
import type { ScreenNavigation } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { createTurns } from '@/platform/turns'
import { useIsMounted } from '@/utils/useIsMounted'

interface PackCount {
  quantity: number
  unitKey: UnitKey
}

/** Thrown where a scan needs its screen, and the user has left it. */
export class ScreenLeftError extends Error {}

/**
 * The ways in which a scan asks the user, each as something to wait for. The answer is empty when they back out. `place`
 * is the order or pallet by name: who has left it may be busy with another by the time a dialog comes up.
 */
export function useScanQuestions(navigation: ScreenNavigation, place: string) {
  const [boxQuestion, setBoxQuestion] = useState<{ info: BoxModeInfo; answer: (count?: PackCount) => void }>()
  const [inTurn] = useState(createTurns)
  const isMounted = useIsMounted()

  /**
   * Gives the position of the button pressed. Each is raised once the one before is answered, or the question of a
   * second scan would pass for a double tap of the first.
   */
  const showDialog = (title: string, message: string, buttons: string[]) =>
    inTurn(
      () =>
        new Promise<number | undefined>((answer) => {
          const choices = buttons.map((text, index) => ({ text, onPress: () => answer(index) }))
          alert(title, toParagraphs(isMounted() ? '' : place, message), choices, { onDismiss: () => answer(undefined) })
        }),
    )

  function askForPacks(info: BoxModeInfo) {
    if (!isMounted()) throw new ScreenLeftError()
    return new Promise<PackCount | undefined>((answer) => setBoxQuestion({ info, answer }))
  }

  function closeBoxSheet(count?: PackCount) {
    setBoxQuestion(undefined)
    boxQuestion?.answer(count)
  }

  /** Opens a screen, and settles with what that has answered once this one is in front again. */
  function askOnScreen<Answer>(open: (answer: (given: Answer) => void) => void) {
    if (!isMounted()) throw new ScreenLeftError()
    return new Promise<Answer | undefined>((resolve) => {
      let answer: Answer | undefined
      const stopListening = navigation.addListener('focus', () => {
        stopListening()
        resolve(answer)
      })
      open((given) => {
        answer = given
      })
    })
  }

  const boxSheet: BoxModePopupModalProps = {
    isVisible: !!boxQuestion,
    selectedInfo: boxQuestion?.info,
    onRequestClose: () => closeBoxSheet(),
    onSubmit: ({ key }, quantity) => closeBoxSheet({ quantity, unitKey: key }),
  }
  return { showDialog, askForPacks, askOnScreen, boxSheet }
}
