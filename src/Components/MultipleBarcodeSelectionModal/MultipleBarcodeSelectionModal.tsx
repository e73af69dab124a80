/*
 * Shows a dialog in which the user picks one value out of several that came with a single scan. A
 * parent opens it through the ref's `showSelection`, which stores the request, clears the last
 * pick and makes the layer visible. The request's values become radio rows, and the pick is kept
 * as an index into them. The dialog ends in `proceed`, which hands the picked value to the
 * request's `onSelect`, or in `cancel`, which calls its optional `onRequestClose`. Unmounting
 * while it is open counts as a cancel.
 */
import { type Ref, useCallback, useEffect, useImperativeHandle, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { dialogCard } from '@/Components/dialogCard'
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import { useStyles } from '@/Components/useColors'
import type { MultipleBarcodeRequest } from '@/dialogs'
import { NamedColors, NamedFonts, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

interface MultipleBarcodeSelectionHandle {
  showSelection: (request: MultipleBarcodeRequest) => void
}

/** The values to choose from, with the text that shows each. */
function getChoices({ options, barcode }: MultipleBarcodeRequest) {
  // A given `options` list wins, even an empty one; the raw text is split only without it. "A1;
  // B2,C3" ends up as "A1", "B2" and "C3" once trimmed, while "A1,,B2" keeps an empty entry in the
  // middle.
  const choices = options ?? (barcode ? barcode.split(/[,;]/) : [])
  return choices.map((choice) => {
    if (typeof choice === 'string') return { value: choice.trim(), text: choice.trim() }
    const value = choice.barcode.trim()
    // Only undefined leaves the number out, so an `rssi` of 0 is still shown: "A1" with -52 reads
    // "A1 (-52)", yet the value handed on stays "A1".
    return { value, text: choice.rssi === undefined ? value : `${value} (${choice.rssi})` }
  })
}

/** Lets the user pick one of the values found in a scanned code. */
export function MultipleBarcodeSelectionModal({ ref }: { ref?: Ref<MultipleBarcodeSelectionHandle> }) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const [request, setRequest] = useState<MultipleBarcodeRequest>()
  const [isVisible, setIsVisible] = useState(false)
  // An index rather than a value, so that two equal values remain separate rows. -1 matches no
  // row, which leaves `choice` undefined and Continue disabled.
  const [selected, setSelected] = useState(-1)
  const showSelection = useCallback((next: MultipleBarcodeRequest) => {
    setRequest(next)
    // The old index belongs to the former list; if kept, it would preselect whatever stands at
    // that place in the new one.
    setSelected(-1)
    setIsVisible(true)
  }, [])
  useImperativeHandle(ref, () => ({ showSelection }), [showSelection])
  const choices = useMemo(() => (request ? getChoices(request) : []), [request])
  const choice = choices[selected]

  // The layer's own close request, the Cancel button and the unmount all end here, so whoever
  // asked is told in each of these cases.
  const cancel = () => {
    setIsVisible(false)
    request?.onRequestClose?.()
  }
  const proceed = () => {
    if (!choice) return
    // Hidden first: the handler may well open the dialog again.
    setIsVisible(false)
    request?.onSelect(choice.value)
  }

  // It goes with the session, and a scan that still waited for the answer would hold up those behind it.
  const answerAtEnd = useEvent(() => isVisible && cancel())
  // Nothing happens on mount; the work is in the cleanup. That also runs whenever `answerAtEnd`
  // changes, so the function must keep its identity between renders: a changing one would cancel
  // an open dialog on a mere re-render.
  useEffect(() => () => void answerAtEnd(), [answerAtEnd])

  return (
    <DialogLayer isVisible={isVisible} onRequestClose={cancel} label={formatMessage(messages.multipleValuesFound)}>
      <View style={styles.panel}>
        <Text style={styles.text}>{formatMessage(messages.multipleValuesFound)}</Text>
        {!!request?.barcode && (
          <Text style={styles.text} numberOfLines={2}>
            {formatMessage(messages.scannedLabel)}
            <Text style={styles.barcode}>{request.barcode}</Text>
          </Text>
        )}
        <ScrollView style={styles.list} role="radiogroup">
          {choices.map(({ text }, index) => (
            <Pressable
              key={index}
              role="radio"
              aria-checked={index === selected}
              accessibilityLabel={text}
              onPress={() => setSelected(index)}
              style={styles.row}
            >
              <RadioContainer style={styles.ring}>{index === selected && <RadioActive />}</RadioContainer>
              <Text style={styles.choice}>{text}</Text>
            </Pressable>
          ))}
        </ScrollView>
        <View style={styles.buttons}>
          <Pressable role="button" onPress={cancel} style={[styles.button, { backgroundColor: NamedColors.Red_1 }]}>
            <Text style={styles.buttonText}>{formatMessage(messages.cancel)}</Text>
          </Pressable>
          <Pressable
            role="button"
            onPress={proceed}
            disabled={!choice}
            accessibilityState={{ disabled: !choice }}
            style={[styles.button, { backgroundColor: choice ? NamedColors.Blue_1 : NamedColors.Gray }]}
          >
            <Text style={styles.buttonText}>{formatMessage(messages.continue)}</Text>
          </Pressable>
        </View>
      </View>
    </DialogLayer>
  )
}

/**
 * The list may shrink but not grow, and stops at 300, so a long one scrolls while the buttons
 * below it stay in view.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    panel: {
      width: '100%',
      maxWidth: 500,
      maxHeight: '90%',
      gap: 16,
      padding: 20,
      borderRadius: 8,
      ...dialogCard(colors),
    },
    ring: { backgroundColor: colors.POPOVER },
    text: { fontFamily: NamedFonts.regular, fontSize: 16, color: colors.FOREGROUND },
    barcode: { color: NamedColors.Orange },
    list: { flexGrow: 0, flexShrink: 1, maxHeight: 300 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 8 },
    choice: { flex: 1, fontFamily: NamedFonts.regular, fontSize: 16, color: colors.FOREGROUND },
    buttons: { flexDirection: 'row', justifyContent: 'space-evenly', gap: 12 },
    button: {
      minWidth: 110,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderRadius: 4,
    },
    buttonText: { fontFamily: NamedFonts.bold, fontSize: 16, color: NamedColors.white },
  })
