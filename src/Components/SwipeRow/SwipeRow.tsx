import { type ReactNode, type RefObject, useCallback, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import type { SharedValue } from 'react-native-reanimated'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { ownMoves, useDragGuard } from './useDragGuard'

/** The row that stands open, kept by the screen for all its rows. */
export type OpenRowRef = RefObject<Pick<SwipeableMethods, 'close'> | null>

interface SwipeRowProps {
  /** What a swipe to the left uncovers. It is told how to open and close the row, and how far it was dragged. */
  renderActions: (row: SwipeableMethods, translation: SharedValue<number>) => ReactNode
  openRowRef?: OpenRowRef
  /** In a list that reuses its rows: the item shown. A swipe does not pass on to the next one. */
  itemKey?: string
  children: ReactNode
}

/** A row with actions behind its right end; one row of a screen stands open at a time. */
export function SwipeRow({ renderActions, openRowRef, itemKey, children }: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null)
  // The gesture costs more to set up than the row to draw, so only one that was swiped is made anew for another item.
  const [swipe, setSwipe] = useState<{ generation: number; item?: string }>({ generation: 0 })
  if (swipe.item !== undefined && swipe.item !== itemKey) setSwipe({ generation: swipe.generation + 1 })
  const noteSwipe = useEvent(() => setSwipe(({ generation }) => ({ generation, item: itemKey })))
  const handleWillOpen = useCallback(() => {
    noteSwipe()
    if (!openRowRef) return
    if (openRowRef.current !== row.current) openRowRef.current?.close()
    openRowRef.current = row.current
  }, [openRowRef, noteSwipe])
  const handleClose = useCallback(() => {
    if (openRowRef?.current === row.current) openRowRef.current = null
  }, [openRowRef])
  return (
    <Swipeable
      {...ownMoves}
      key={swipe.generation}
      ref={row}
      overshootRight={false}
      renderRightActions={(_progress, translation, row) => renderActions(row, translation)}
      onSwipeableOpenStartDrag={noteSwipe}
      onSwipeableWillOpen={handleWillOpen}
      onSwipeableClose={handleClose}
    >
      <View ref={useDragGuard()}>{children}</View>
    </Swipeable>
  )
}

interface DeleteActionProps {
  label?: string
  /** what the row is known by; a screen reader says it after the label */
  rowName?: string
  onPress: () => void
  /** The row opens when the keyboard's focus reaches the action behind it. */
  onFocus?: () => void
  testID?: string
}

export function DeleteAction({ label, rowName = '', onPress, onFocus, testID }: DeleteActionProps) {
  const nameAction = useActionName()
  const colors = useColors()
  return (
    <Pressable
      onPress={onPress}
      onFocus={onFocus}
      role="button"
      accessibilityLabel={label ? `${label} ${rowName}`.trim() : nameAction('delete', rowName)}
      testID={testID}
      style={[styles.action, { backgroundColor: colors.DESTRUCTIVE }]}
    >
      <Icon name="trash-2" size={16} color={colors.PRIMARY_FOREGROUND} />
      <StyledText type="xs" color={colors.PRIMARY_FOREGROUND}>
        {label}
      </StyledText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  action: {
    minWidth: 80,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACING[2],
    gap: SPACING[1],
  },
})
