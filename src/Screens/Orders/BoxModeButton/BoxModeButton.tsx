/*
 * Draws a switch whose state belongs to the parent: `isActive` sets its look and a press only
 * calls `onPress`. With a title it is a plain row with text; without one it shows a picture and
 * sits in a shadowed holder. The track and thumb are ordinary views, so the parent's new value
 * moves the thumb at once, without animation.
 */
import { useIntl } from 'react-intl'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { orderMessages } from '@/Screens/Orders/messages'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface BoxModeButtonProps {
  /** stands in place of the box picture */
  title?: string
  /**
   * Goes to the row, after the row's own style, and so can override it; the shadowed holder does
   * not get it.
   */
  containerStyle?: StyleProp<ViewStyle>
  isActive: boolean
  onPress: () => void
}

/** Switches between counting scans singly and in packs. */
export function BoxModeButton({ title, containerStyle, isActive, onPress }: BoxModeButtonProps) {
  const { formatMessage } = useIntl()
  // An empty title counts as none, for the picture as well as for the spoken label.
  const row = (
    <Pressable
      role="switch"
      aria-checked={isActive}
      accessibilityLabel={title || formatMessage(orderMessages.boxMode)}
      hitSlop={{ top: 7, bottom: 7 }}
      onPress={onPress}
      style={[styles.row, containerStyle]}
    >
      {title ? (
        <Text style={styles.title}>{title}</Text>
      ) : (
        <MaterialIcon name="dropbox" size={28} color={NamedColors.Gray} />
      )}
      <View style={[styles.track, isActive && styles.trackOn]}>
        <View style={[styles.thumb, isActive && styles.thumbOn]} />
      </View>
    </Pressable>
  )
  return title ? (
    row
  ) : (
    <ProcessScanParts.BatchButtonShadow style={styles.holder}>{row}</ProcessScanParts.BatchButtonShadow>
  )
}

/**
 * The thumb is taller than its track: 20 - 3 - 3 = 14, so the negative margins let it overhang by
 * 3 above and below without stretching the track. `alignItems` in `trackOn` moves it to the right
 * end, because a view stacks its children in a column by default.
 */
const styles = StyleSheet.create({
  holder: { marginRight: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(30),
    paddingHorizontal: scale(6),
    gap: scale(4),
    borderRadius: scale(4),
    backgroundColor: NamedColors.white,
  },
  title: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Nav },
  track: { width: 36, height: 14, borderRadius: 7, backgroundColor: NamedColors.LightGray },
  trackOn: { alignItems: 'flex-end', backgroundColor: 'lightblue' },
  thumb: {
    width: 20,
    height: 20,
    marginVertical: -3,
    borderRadius: 10,
    backgroundColor: NamedColors.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.5)',
  },
  thumbOn: { backgroundColor: NamedColors.Blue_1 },
})
