import BottomSheet, {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetView,
  useBottomSheetGestureHandlers,
} from '@gorhom/bottom-sheet'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react'
import { Keyboard, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { DrawBoundary } from '@/Components/DrawBoundary/DrawBoundary'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useStyles } from '@/Components/useColors'
import { onBack } from '@/platform/hardwareBack'
import { NamedColors, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { useStage } from './SheetProvider'
import { type SheetTitle, TitleRow } from './TitleRow'
import { useDialogFocus } from './useDialogFocus'
import { useRelay } from './useRelay'

export interface SheetProps extends SheetTitle {
  isVisible: boolean
  /** back button, backdrop, a drag downwards and the close button */
  onRequestClose: () => void
  /** a second line, under the title */
  subtitle?: string
  /** stands in place of the title row */
  header?: ReactNode
  /** share of the window's height, such as 0.7; as high as its content when absent */
  height?: number
  /** limits of a sheet as high as its content, as shares of the window's height */
  minHeight?: number
  maxHeight?: number
  /** "palette" draws the white sheet of the named-palette screens */
  look?: 'token' | 'palette'
  /** stays in view below the scrolling content */
  footer?: ReactNode
  /** false when the content brings its own list: a `FlatList`, or in a sheet with a `height` also a `FlashList` */
  isScrollable?: boolean
  /** covers the sheet, touches included, with a spinner */
  isBusy?: boolean
  /** nothing closes it, as while its request runs */
  isLocked?: boolean
  children: ReactNode
  testID?: string
}

/** The frame of every bottom sheet. */
export function Sheet({
  isVisible,
  onRequestClose,
  title,
  subtitle,
  titleNote,
  titleIcon,
  titleType,
  titleLines,
  titleLink,
  header,
  height,
  minHeight = 0,
  maxHeight = 0.9,
  look = 'token',
  footer,
  isScrollable = true,
  isBusy = false,
  isLocked = false,
  children,
  testID,
}: SheetProps) {
  const themed = useStyles(createStyles)
  const stage = useStage()
  const layer = useRef<ReturnType<typeof stage.open>>(undefined)
  const sheet = useRef<BottomSheet>(null)
  const wasGrabbed = useRef(false)
  const [isDraggedAway, setIsDraggedAway] = useState(false)
  const requestClose = useEvent(() => {
    if (!isLocked) onRequestClose()
  })
  // The content is drawn beside the screens, so what a screen gives its parts is handed on.
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const keyboardHeight = useKeyboardState((keyboard) => keyboard.height)
  const nameAction = useActionName()
  const focusProps = useDialogFocus(isVisible, title || nameAction('dialog'), requestClose)

  // The last opening may report its end late, when the sheet is wanted again: only a finger closes it unasked.
  const handleClosed = useEvent(() => {
    if (!isVisible) return layer.current?.remove()
    if (!wasGrabbed.current) return
    requestClose()
    setIsDraggedAway(true)
  })
  // A sheet that stays, locked meanwhile or with the next question, comes up again.
  useEffect(() => {
    if (!isDraggedAway) return
    setIsDraggedAway(false)
    if (isVisible) sheet.current?.snapToIndex(0)
  }, [isDraggedAway, isVisible])

  function noteGrab() {
    wasGrabbed.current = isVisible
    return false // the touch goes on to the drag, or to the button beneath it
  }

  const renderBackdrop = useCallback(
    (props: BottomSheetBackdropProps) =>
      isVisible ? (
        <BottomSheetBackdrop
          {...props}
          appearsOnIndex={0}
          disappearsOnIndex={-1}
          opacity={0.4}
          {...unspoken}
          pressBehavior="none"
        >
          <Pressable accessible={false} tabIndex={-1} style={styles.fill} onPress={() => requestClose()} />
        </BottomSheetBackdrop>
      ) : null,
    [isVisible, requestClose],
  )

  const available = window.height - insets.top
  const limit = (share: number) => Math.min(share * window.height + keyboardHeight, available)
  const isSizedByContent = height === undefined
  const frame = (
    <View
      {...focusProps}
      testID={testID}
      style={[
        // From the start: a list that is drawn before the sheet has measured its own room would draw all its rows.
        isSizedByContent
          ? { minHeight: limit(minHeight), maxHeight: limit(maxHeight) }
          : { height: limit(height), flexShrink: 1 },
        { paddingBottom: Math.max(insets.bottom, keyboardHeight + SPACING[4]) },
      ]}
    >
      <DragArea onGrab={noteGrab}>
        <View style={styles.grip} />
        {header ??
          (title !== undefined && (
            <TitleRow
              {...{ title, titleNote, titleIcon, titleType, titleLines, titleLink, look, testID }}
              onClose={requestClose}
            />
          ))}
        {!!subtitle && (
          <StyledText type="sm" numberOfLines={2} style={themed.subtitle}>
            {subtitle}
          </StyledText>
        )}
      </DragArea>
      {isScrollable ? (
        <ScrollView style={[styles.scroll, !!footer && styles.aboveFooter]} keyboardShouldPersistTaps="handled">
          <DrawBoundary keepsWork>{children}</DrawBoundary>
        </ScrollView>
      ) : (
        <View style={isSizedByContent ? styles.scroll : styles.fill}>
          <DrawBoundary keepsWork>{children}</DrawBoundary>
        </View>
      )}
      {footer}
      {isBusy && (
        <View style={styles.busy}>
          <BusyOverlay />
        </View>
      )}
    </View>
  )

  const content = useRelay(
    <BottomSheet
      ref={sheet}
      index={isVisible ? 0 : -1}
      onClose={handleClosed}
      animationConfigs={animation}
      enablePanDownToClose={!isLocked}
      enableContentPanningGesture={false}
      enableDynamicSizing={isSizedByContent}
      snapPoints={isSizedByContent ? undefined : [limit(height)]}
      maxDynamicContentSize={available}
      backdropComponent={renderBackdrop}
      handleComponent={null}
      backgroundStyle={look === 'palette' ? styles.paletteBackground : themed.background}
      backgroundComponent={Background}
      {...unspoken}
    >
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={route}>
          {isSizedByContent ? <BottomSheetView>{frame}</BottomSheetView> : frame}
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    </BottomSheet>,
  )

  useEffect(() => {
    if (!isVisible) return
    layer.current?.remove()
    const opened = stage.open(content)
    layer.current = opened
    const close = () => {
      requestClose()
      return true
    }
    const stopListening = onBack(close, { isOverlay: true })
    return () => {
      stopListening()
      Keyboard.dismiss() // ends what is being typed while its field is still there
      wasGrabbed.current = false
      sheet.current?.forceClose()
      opened.close()
    }
  }, [isVisible, stage, content, requestClose])
  // A screen that goes takes its sheet along at once.
  useEffect(() => () => layer.current?.remove(), [])

  return null
}

// The library names its layers in English and calls them sliders and buttons. Only the frame is to be spoken of.
const unspoken = {
  accessible: false,
  accessibilityRole: 'none',
  accessibilityLabel: '',
  accessibilityHint: '',
} as const

const Background = ({ style }: BottomSheetBackgroundProps) => <View pointerEvents="none" style={style} />

/** The sheet follows a finger here; elsewhere a drag scrolls the content. */
function DragArea({ onGrab, children }: { onGrab: () => boolean; children: ReactNode }) {
  const { handlePanGestureHandler: handlers } = useBottomSheetGestureHandlers()
  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-8, 8])
        .shouldCancelWhenOutside(false)
        .onStart(handlers.handleOnStart)
        .onChange(handlers.handleOnChange)
        .onEnd(handlers.handleOnEnd)
        .onFinalize(handlers.handleOnFinalize),
    [handlers],
  )
  return (
    <GestureDetector gesture={drag}>
      <View style={styles.dragArea} collapsable={false} onStartShouldSetResponderCapture={onGrab}>
        {children}
      </View>
    </GestureDetector>
  )
}

const animation = { duration: 220 }

const styles = StyleSheet.create({
  fill: { flex: 1 },
  busy: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderTopLeftRadius: RADIUS['3XL'],
    borderTopRightRadius: RADIUS['3XL'],
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  // The footer stands at the foot of a sheet that is higher than its content.
  aboveFooter: { flexGrow: 1 },
  paletteBackground: { backgroundColor: NamedColors.white, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  dragArea: { paddingTop: SPACING[2], paddingHorizontal: SPACING[4] },
  grip: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginBottom: SPACING[2],
    borderRadius: 2,
    backgroundColor: NamedColors.Grey_3,
  },
})

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    subtitle: { color: colors.MUTED_FOREGROUND },
    background: {
      backgroundColor: colors.BACKGROUND,
      borderTopLeftRadius: RADIUS['3XL'],
      borderTopRightRadius: RADIUS['3XL'],
      // In the dark scheme the dimmed screen is as dark as the sheet.
      borderTopWidth: 1,
      borderColor: colors.INPUT,
    },
  })
