/*
 * Shows a dialog that its owner opens through a ref instead of props. `showSelection` stores the
 * request and makes the dialog visible; the request then decides what the buttons do. Cancel and
 * the request's own buttons hide the dialog first and run their action after a short wait, while
 * confirming goes Home at once. The request stays in state after closing, so the buttons do not
 * change while the dialog disappears.
 */
import { type Ref, useCallback, useImperativeHandle, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import type { ProcessExitRequest } from '@/dialogs'
import { goHomeMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { NamedColors, NamedFonts } from '@/theme'

/**
 * Time between hiding the dialog and running the pressed button's action. Nothing cancels the
 * timer, so the action runs even if this component is unmounted meanwhile.
 */
const HIDDEN_MS = 100

interface ProcessExitHandle {
  showSelection: (request: ProcessExitRequest) => void
}

/** Asks whether to leave the process for Home. */
export function ProcessExitModal({ ref }: { ref?: Ref<ProcessExitHandle> }) {
  const { formatMessage } = useIntl()
  // Each request replaces the former one whole, so no button or action of an earlier request is
  // left over. Before the first request the empty object leaves only the two fixed buttons.
  const [{ navigation, onAction, buttons = [] }, setRequest] = useState<ProcessExitRequest>({})
  const [isVisible, setIsVisible] = useState(false)
  const showSelection = useCallback((next: ProcessExitRequest) => {
    setRequest(next)
    setIsVisible(true)
  }, [])
  // `showSelection` never changes, so the owner's handle stays the same object from render to
  // render.
  useImperativeHandle(ref, () => ({ showSelection }), [showSelection])

  // Builds a press handler: calling it during render only captures the action, and nothing is
  // hidden or run until the press.
  const hideThen = (action?: () => void) => () => {
    setIsVisible(false)
    if (action) setTimeout(action, HIDDEN_MS)
  }
  // Also serves as the dialog's `onRequestClose`, so dismissing the dialog counts as staying and
  // runs `onAction` too.
  const stay = hideThen(onAction)
  // `navigation` is only tested for presence. Without it, confirming just closes the dialog.
  const exit = () => {
    setIsVisible(false)
    if (navigation) navigateTo('Home')
  }
  // Two buttons share a row; one extra button makes three, and all of them are stacked in a
  // column.
  const hasMore = buttons.length > 0

  return (
    <DialogLayer isVisible={isVisible} onRequestClose={stay} label={formatMessage(goHomeMessages.title)}>
      <View style={styles.panel}>
        <Text role="heading" style={styles.title}>
          {formatMessage(goHomeMessages.title)}
        </Text>
        <Text style={styles.question}>{formatMessage(goHomeMessages.question)}</Text>
        <View style={hasMore ? styles.column : styles.row}>
          {[
            { text: formatMessage(goHomeMessages.cancel), press: stay },
            { text: formatMessage(goHomeMessages.confirm), press: exit },
            ...buttons.map(({ text, onPress }) => ({ text, press: hideThen(onPress) })),
          ].map(({ text, press }, index) => (
            <Pressable key={index} role="button" onPress={press} style={[styles.button, !hasMore && styles.sideBySide]}>
              <Text style={styles.buttonText}>{text}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </DialogLayer>
  )
}

/**
 * `sideBySide` gives both buttons equal widths from 100 to 160. In a panel of 420, padding leaves
 * 372 and the gap 360, so each could have 180 but stops at 160, and the pair is centred.
 */
const styles = StyleSheet.create({
  panel: {
    width: '100%',
    maxWidth: 420,
    gap: 16,
    padding: 24,
    borderRadius: 8,
    backgroundColor: NamedColors.white,
  },
  title: { fontFamily: NamedFonts.bold, fontSize: 20, color: NamedColors.Blue_3 },
  question: { fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.black },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  column: { gap: 12 },
  button: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: NamedColors.Blue_1,
  },
  sideBySide: { flexGrow: 1, flexBasis: 0, minWidth: 100, maxWidth: 160 },
  buttonText: {
    fontFamily: NamedFonts.bold,
    fontSize: 14,
    color: NamedColors.white,
    textTransform: 'uppercase',
    textAlign: 'center',
  },
})
