import type { SyntheticEvent } from 'react'

const DRAG_DISTANCE = 8

function guard(dragged: HTMLElement | null) {
  if (!dragged) return
  let startX = 0
  const handleDown = ({ clientX }: PointerEvent) => {
    startX = clientX
  }
  const handleClick = (event: MouseEvent) => {
    // A click made by the keyboard has no place.
    if (event.detail && Math.abs(event.clientX - startX) > DRAG_DISTANCE) event.stopPropagation()
  }
  dragged.addEventListener('pointerdown', handleDown, true)
  dragged.addEventListener('click', handleClick, true)
  return () => {
    dragged.removeEventListener('pointerdown', handleDown, true)
    dragged.removeEventListener('click', handleClick, true)
  }
}

/** A ref for what is dragged: the browser reports a click at the end of a drag, which must not press anything. */
export const useDragGuard = () => guard

const keep = (event: SyntheticEvent) => event.stopPropagation()

/** Properties of the swiped row: the pages around it hear of every move at the document, and would turn with it. */
export const ownMoves = { onTouchMove: keep, onMouseMove: keep }
