/*
 * Shows a dialog for as long as it is given content, with either a plain message or sections that
 * scroll. With a period, a hook counts the seconds and drives a bar that shrinks along the top; at
 * the end it calls the same close handler that the button uses. The component never hides itself:
 * the caller has to take `alertModal` away when asked.
 */
import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Animated, Easing, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { dialogCard } from '@/Components/dialogCard'
import { useStyles } from '@/Components/useColors'
import { NamedColors, NamedFonts, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

export interface AlertModalContent {
  title?: string
  /** shown unless there are sections */
  message?: string
  /**
   * An empty list counts as none, so the message shows then.
   */
  sections?: { heading?: string; lines: string[] }[]
}

export interface AlertModalProps {
  /** the dialog is there as long as this is */
  alertModal?: AlertModalContent | null
  /**
   * Called by the Ok or Close button and by the end of the countdown. The dialog stays until the
   * caller clears `alertModal`.
   */
  onRequestClose: () => void
  /** the dialog then closes by itself */
  autocompleteAlertSeconds?: number
  /** a button in place of Ok; it does not close the dialog */
  confirmAction?: { text: string; onPress: () => void }
}

/** An alert that can hold long, structured content and close by itself. */
export function AlertModal({ alertModal, onRequestClose, autocompleteAlertSeconds, confirmAction }: AlertModalProps) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  // The countdown depends on the identity of `alertModal`. A caller that builds a new object at
  // each draw would start it again each time, so the same object should be kept while the dialog
  // shows.
  const { secondsLeft, progress } = useCountdown(alertModal, autocompleteAlertSeconds, onRequestClose)
  // The empty object stands in for null or undefined, which cannot be destructured.
  const { title, message, sections } = alertModal ?? {}
  const button = (text: string, onPress: () => void, color: string = NamedColors.Blue_1) => (
    <Pressable role="button" onPress={onPress} style={[styles.button, { backgroundColor: color }]}>
      <Text style={styles.buttonText}>{text}</Text>
    </Pressable>
  )
  // With a period, the remaining seconds take the left place, so a confirm action then comes
  // without a Close button. Without a period, Close appears beside a confirm action, and a plain
  // alert has just Ok at the right.
  return (
    <DialogLayer isVisible={!!alertModal} label={title}>
      <View style={styles.card}>
        {!!autocompleteAlertSeconds && (
          <Animated.View
            style={[styles.bar, { width: progress.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] }) }]}
          />
        )}
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {sections?.length ? (
          <ScrollView style={styles.sections}>
            {sections.map(({ heading, lines }, index) => (
              <View key={index} style={[styles.section, index > 0 && styles.ruled]}>
                {!!heading && <Text style={styles.heading}>{heading}</Text>}
                {lines.map((line, position) => (
                  <Text key={position} style={styles.line}>
                    {line}
                  </Text>
                ))}
              </View>
            ))}
          </ScrollView>
        ) : (
          !!message && <Text style={styles.message}>{message}</Text>
        )}
        <View style={styles.buttons}>
          {autocompleteAlertSeconds ? (
            <Text style={styles.countdown}>{formatMessage(messages.autocloses, { seconds: secondsLeft })}</Text>
          ) : (
            confirmAction && button(formatMessage(messages.close), onRequestClose, NamedColors.Gray)
          )}
          <View style={styles.rightEnd}>
            {confirmAction
              ? button(confirmAction.text, confirmAction.onPress)
              : button(formatMessage(messages.ok), onRequestClose)}
          </View>
        </View>
      </View>
    </DialogLayer>
  )
}

/**
 * Keeps two measures of the same period: whole seconds for the text, and a smooth value from 1 to
 * 0 for the width of the bar. Both start again when the content or the period changes.
 */
function useCountdown(content: unknown, seconds: number | undefined, onEnd: () => void) {
  const [secondsLeft, setSecondsLeft] = useState(seconds ?? 0)
  // Held in a ref so that one animated value lives through all redraws; a new one would cut the
  // bar off from the running animation.
  const progress = useRef(new Animated.Value(1)).current
  // A caller may give a new handler at each draw; that must not start the countdown again.
  const end = useEvent(onEnd)
  useEffect(() => {
    // Both are reset first, since an earlier countdown may have left them part of the way down.
    setSecondsLeft(seconds ?? 0)
    progress.setValue(1)
    // Without content, or with a period of 0 or none, no timer is started.
    if (!content || !seconds) return
    const shrink = Animated.timing(progress, {
      toValue: 0,
      duration: seconds * 1000,
      easing: Easing.linear,
      useNativeDriver: false, // a width
    })
    shrink.start()
    // Counted in a local variable, because the interval's callback would keep seeing the
    // `secondsLeft` of the draw that created it.
    let left = seconds
    // With 3 seconds the text goes 3, 2, 1, and the third tick calls `end` instead of showing 0.
    // The interval runs until the cleanup, so `end` is called again each second for as long as the
    // content stays.
    const timer = setInterval(() => {
      left -= 1
      if (left > 0) setSecondsLeft(left)
      else end()
    }, 1000)
    // Runs when the content goes or changes and when the component is unmounted, so an old timer
    // cannot close a later alert.
    return () => {
      clearInterval(timer)
      shrink.stop()
    }
  }, [content, seconds, progress, end])
  return { secondsLeft, progress }
}

/**
 * `overflow` clips the bar to the rounded corners of the card. The limited height of `sections`
 * makes long content scroll instead of pushing the buttons away. The automatic margin of
 * `rightEnd` keeps its button at the right even when nothing stands to its left.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      width: '100%',
      maxWidth: 440,
      gap: 12,
      padding: 20,
      borderRadius: 8,
      overflow: 'hidden',
      ...dialogCard(colors),
    },
    bar: { position: 'absolute', top: 0, left: 0, height: 6, backgroundColor: NamedColors.Blue_1 },
    title: { fontFamily: NamedFonts.bold, fontSize: 16, color: colors.FOREGROUND },
    message: { fontFamily: NamedFonts.regular, fontSize: 14, color: colors.FOREGROUND },
    sections: { maxHeight: 320 },
    section: { gap: 4, paddingVertical: 8 },
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.INPUT },
    heading: { fontFamily: NamedFonts.bold, fontSize: 13, color: colors.FOREGROUND },
    line: { fontFamily: NamedFonts.regular, fontSize: 13, color: colors.MUTED_FOREGROUND, paddingLeft: 8 },
    buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    rightEnd: { marginLeft: 'auto' },
    countdown: { flexShrink: 1, fontFamily: NamedFonts.regular, fontSize: 14, color: colors.PRIMARY },
    button: {
      minWidth: 88,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderRadius: 6,
    },
    buttonText: {
      fontFamily: NamedFonts.regular,
      fontSize: 14,
      color: NamedColors.white,
      textTransform: 'uppercase',
    },
  })
