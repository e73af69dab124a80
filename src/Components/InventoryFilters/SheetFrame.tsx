/*
 * Lays out a sheet with its own header and footer around the given children. The header holds the
 * title, an optional clear link and a close button; the footer holds the apply button. The
 * component keeps no state: the caller decides what can be cleared or applied and handles the
 * presses, while visibility and height limits go on to Sheet.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { Sheet, type SheetProps } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * Just these four Sheet props are open to callers, because the frame fills in the title, header
 * and footer itself.
 */
interface SheetFrameProps extends Pick<SheetProps, 'isVisible' | 'onRequestClose' | 'minHeight' | 'maxHeight'> {
  title: string
  /** Beside the title; absent while there is nothing to clear. */
  clear?: { label: string; onPress: () => void }
  /**
   * The caller works out disabled; it blocks the press, is announced to screen readers and dims
   * the button.
   */
  apply: { label: string; onPress: () => void; disabled: boolean }
  children: ReactNode
}

/** The filter and sort sheets: title and clear link above, the apply button below. */
export function SheetFrame({ title, clear, apply, onRequestClose, children, ...rest }: SheetFrameProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The title has flex 1 and takes the spare width, which keeps the link and the close button at
  // the right edge whether or not there is a link.
  const header = (
    <View style={styles.header}>
      <StyledText role="heading" variant="SEMIBOLD" type="2xl" color={colors.FOREGROUND} style={styles.title}>
        {title}
      </StyledText>
      {clear && (
        <Pressable onPress={clear.onPress} role="button" style={styles.clear}>
          <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY}>
            {clear.label}
          </StyledText>
        </Pressable>
      )}
      <Pressable onPress={onRequestClose} role="button" accessibilityLabel="close" style={styles.close}>
        <Icon name="x" color={colors.FOREGROUND} />
      </Pressable>
    </View>
  )
  const footer = (
    <View style={styles.footer}>
      <Pressable
        onPress={apply.onPress}
        disabled={apply.disabled}
        role="button"
        accessibilityState={{ disabled: apply.disabled }}
        style={[styles.apply, apply.disabled && styles.disabled]}
      >
        <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY_FOREGROUND}>
          {apply.label}
        </StyledText>
      </Pressable>
    </View>
  )
  // onRequestClose is taken out of rest because the close button in the header needs it too, so it
  // must be handed to Sheet explicitly. The title goes to Sheet as well, although the header
  // already draws it.
  return (
    <Sheet {...rest} onRequestClose={onRequestClose} title={title} header={header} footer={footer}>
      <View style={styles.body}>{children}</View>
    </Sheet>
  )
}

/**
 * A function of the colours, so that useStyles can build the styles for the current theme. The
 * heights and widths of 44 give the link and the buttons a touch area large enough for a finger.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[2] },
    title: { flex: 1 },
    clear: { minHeight: 44, justifyContent: 'center', paddingHorizontal: SPACING[2] },
    close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    body: { padding: SPACING[4], gap: SPACING[4] },
    footer: {
      paddingHorizontal: SPACING[4],
      paddingTop: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
    apply: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.PRIMARY,
    },
    disabled: { opacity: 0.5 },
  })
