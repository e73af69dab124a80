/*
 * Supplies the common frame and rows from which the sheets for editing an item are built. The
 * frame turns a set of buttons into the footer and the caller's onClose into the sheet's close
 * request. Rows hold no state: the sheet that draws them says which is marked and what a press
 * does.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { ScanFooterButtons, type ScanFooterButtonsProps } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { Sheet, type SheetProps } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { RADIUS, SPACING } from '@/theme'

/**
 * The owner keeps the visibility. A sheet only asks to be closed, and stays open until isVisible
 * turns false.
 */
export interface ControlledSheet {
  isVisible: boolean
  onClose: () => void
}

/**
 * The two omitted props are set by the frame itself, from onClose and buttons, so callers can't
 * pass them.
 */
type DetailsSheetProps = ControlledSheet &
  Omit<SheetProps, 'onRequestClose' | 'footer'> & { buttons?: ScanFooterButtonsProps }

/** The frame of the sheets that change one thing about an item. */
export function DetailsSheet({ onClose, buttons, children, ...sheet }: DetailsSheetProps) {
  const colors = useColors()
  // titleType comes after the spread, so it wins over one from the caller. The body fills the
  // sheet only when isScrollable is exactly false; left out, it keeps the height of its content.
  // Without buttons there is no footer.
  return (
    <Sheet
      {...sheet}
      titleType="2xl"
      onRequestClose={onClose}
      footer={buttons && <ScanFooterButtons {...buttons} style={[styles.footer, { borderTopColor: colors.BORDER }]} />}
    >
      <View style={[styles.body, sheet.isScrollable === false && styles.fill]}>{children}</View>
    </Sheet>
  )
}

export const Dot = ({ color }: { color: string }) => <View style={[styles.dot, { backgroundColor: color }]} />

interface ChoiceRowProps {
  role: 'button' | 'radio' | 'checkbox'
  title: string
  hint?: string
  /**
   * Left out for plain buttons, which then have no checked state to announce.
   */
  isMarked?: boolean
  /** of the mark; the primary one unless given */
  color?: string
  onPress: () => void
  /** stands before the title */
  children?: ReactNode
}

export function ChoiceRow({ role, title, hint, isMarked, color, onPress, children }: ChoiceRowProps) {
  const colors = useColors()
  // Colours the border, tint, title and check mark of a marked row, and needs six hex digits:
  // '#112233' becomes '#1122331A' for the tint, about 10 percent opaque.
  const mark = color ?? colors.PRIMARY
  // The border is 1 wide whether marked or not, so marking a row doesn't shift the others.
  return (
    <Pressable
      role={role}
      aria-checked={isMarked}
      onPress={onPress}
      style={[
        styles.row,
        isMarked ? { borderColor: mark, backgroundColor: `${mark}1A` } : { borderColor: colors.INPUT },
      ]}
    >
      {children}
      <View style={styles.fill}>
        <StyledText variant="MEDIUM" type="sm" numberOfLines={1} color={isMarked ? mark : colors.FOREGROUND}>
          {title}
        </StyledText>
        {!!hint && (
          <StyledText type="xs" numberOfLines={1} color={colors.MUTED_FOREGROUND}>
            {hint}
          </StyledText>
        )}
      </View>
      {isMarked && <Icon name="check" size={18} color={mark} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  body: { paddingHorizontal: SPACING[4], paddingTop: SPACING[3], paddingBottom: SPACING[2] },
  footer: { paddingHorizontal: SPACING[4], paddingTop: SPACING[3], borderTopWidth: 1 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: SPACING[2],
    padding: SPACING[3],
    gap: SPACING[3],
    borderWidth: 1,
    borderRadius: RADIUS.FIELD,
  },
})
