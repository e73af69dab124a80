/*
 * Wraps FindItem in a sheet for one variant chosen by the owner. Opening the sheet starts a timer,
 * and FindItem is mounted when it ends, then scrolled to its end one frame later. The close
 * button, the sheet's own close request and FindItem's onClearSelection all run through
 * onCloseHandler, which stops the reader and empties its target before the owner is told. The
 * owner then hides the sheet through isVisible.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Line } from '@/Components/Line/Line'
import { Sheet } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'
import { FindItem, type FindItemHandle, type FindItemProps } from './FindItem'
import { clearTarget, stopReader } from './locateMode'

interface LocateSheetProps {
  /**
   * Turning this off unmounts FindItem at once, without waiting for the sheet to move away.
   */
  isVisible: boolean
  /** Carries true from the close button and on the way to the reader settings. */
  onRequestClose: (isFinal?: true) => void
  title?: string
  /** of the title's strip */
  backgroundColor?: string
  /** share of the window's height */
  height?: number
  /** What to locate; the sheet is empty without it. */
  findItem?: Omit<FindItemProps, 'onClearSelection' | 'ref' | 'isIgnoreVariantCountCheck'>
  testID?: string
}

/**
 * Should cover the sheet's slide; a shorter value would mount FindItem while the sheet is still
 * moving.
 */
const SLIDE_MS = 250

/** Locates one given unit in a sheet. However the sheet closes, the reader stops. */
export function LocateSheet({
  isVisible,
  onRequestClose,
  title = '',
  backgroundColor,
  height = 1,
  findItem,
  testID,
}: LocateSheetProps) {
  const colors = useColors()
  const nameAction = useActionName()
  const panel = useRef<FindItemHandle>(null)
  const [isInPlace, setIsInPlace] = useState(false)
  // The reader is set up, and the gauge drawn, once the sheet has stopped moving.
  useEffect(() => {
    if (!isVisible) return
    const timer = setTimeout(() => setIsInPlace(true), SLIDE_MS)
    // Closing within the 250 ms cancels the timer, so FindItem is not mounted for that opening.
    // Resetting the flag makes the next opening wait again.
    return () => {
      clearTimeout(timer)
      setIsInPlace(false)
    }
  }, [isVisible])
  useEffect(() => {
    if (!isInPlace) return
    // One frame gives the freshly mounted content time to be laid out. Without a findItem the ref
    // is null and nothing scrolls.
    const frame = requestAnimationFrame(() => panel.current?.scrollToEnd())
    return () => cancelAnimationFrame(frame)
  }, [isInPlace])

  // The stop is not awaited, and failures of these reader calls are logged, so a reader that does
  // not answer cannot hold the sheet open. True is passed on from the close button and from
  // leaving for the settings; clearing the variant passes nothing.
  const onCloseHandler = (isFinal?: true) => {
    void stopReader()
    clearTarget()
    onRequestClose(isFinal)
  }
  const header = (
    <View style={[styles.strip, { backgroundColor }]}>
      <View style={styles.header}>
        <GlyphButton
          icon="x"
          color={colors.FOREGROUND}
          label={nameAction('close')}
          onPress={() => onCloseHandler(true)}
          testID={testID && `${testID}-close`}
        />
        <StyledText
          role="heading"
          variant="BOLD"
          size={18}
          color={colors.FOREGROUND}
          textAlign="center"
          numberOfLines={1}
          style={styles.title}
        >
          {title}
        </StyledText>
        <View style={styles.balance} />
      </View>
      <Line marginVertical={0} color={colors.BORDER} />
    </View>
  )
  // The handler and the flag come after the spread, so findItem cannot override them, and the
  // picker stays hidden.
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={() => onCloseHandler()}
      title={title}
      header={header}
      height={height}
      isScrollable={false}
      testID={testID}
    >
      {isVisible && isInPlace && findItem && (
        <FindItem {...findItem} ref={panel} onClearSelection={onCloseHandler} isIgnoreVariantCountCheck />
      )}
    </Sheet>
  )
}

/**
 * The strip's negative margin pulls it outwards by SPACING[4] on both sides. The empty balance
 * view stands opposite the close button and keeps the title centred as long as that button is 44
 * wide.
 */
const styles = StyleSheet.create({
  strip: { marginHorizontal: -SPACING[4] },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING[1] },
  balance: { width: 44 },
  title: { flex: 1 },
})
