/*
 * Draws the heading row of a sheet: icon, title, link and close button, of which only the title's
 * text element and the close button are drawn in any case. `look` chooses between two headings,
 * and the choice decides which of the title's properties have an effect. Presses on the close
 * button go to `onClose`, where `Sheet` passes a function that does nothing while the sheet is
 * locked.
 */
import { StyleSheet, Text, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText, type StyledTextProps } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'
import { NamedColors, NamedFonts, SPACING } from '@/theme'

/**
 * `Sheet` takes these as its own properties and hands them on. It draws the row only when there is
 * no `header` and `title` is not undefined, so an empty title still brings the close button.
 */
export interface SheetTitle {
  /** shown beside a close button */
  title?: string
  /** small, after the title */
  titleNote?: string
  /** glyph name, before the title */
  titleIcon?: string
  /**
   * Left out, it arrives as undefined and the default `xl` applies. Like `titleNote` and
   * `titleLines`, it affects only the token heading.
   */
  titleType?: StyledTextProps['type']
  /** cuts a long title, such as an item's name */
  titleLines?: number
  /** a text to press, between the title and the close button */
  titleLink?: { label: string; onPress: () => void }
}

interface TitleRowProps extends SheetTitle {
  look: 'token' | 'palette'
  onClose: () => void
  /**
   * Base for the close button's own id: `sort` gives `sort-close`.
   */
  testID?: string
}

export function TitleRow({
  title,
  titleNote,
  titleIcon,
  titleType = 'xl',
  titleLines,
  titleLink,
  look,
  onClose,
  testID,
}: TitleRowProps) {
  const colors = useColors()
  const nameAction = useActionName()
  // Switches the heading and the close button's colour; the icon keeps the theme's foreground in
  // both looks.
  const isPalette = look === 'palette'
  return (
    <View style={styles.titleRow}>
      {titleIcon && <Icon name={titleIcon} size={20} color={colors.FOREGROUND} />}
      {isPalette ? (
        <Text role="heading" style={styles.paletteTitle}>
          {title}
        </Text>
      ) : (
        <StyledText
          role="heading"
          variant="SEMIBOLD"
          type={titleType}
          numberOfLines={titleLines}
          color={colors.FOREGROUND}
          style={styles.fill}
        >
          {title}
          {!!titleNote && (
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {`  ${titleNote}`}
            </StyledText>
          )}
        </StyledText>
      )}
      {titleLink && <AppButton {...titleLink} look="plain" style={styles.titleLink} />}
      <GlyphButton
        icon="x"
        color={isPalette ? NamedColors.black : colors.FOREGROUND}
        label={nameAction('close')}
        onPress={onClose}
        testID={testID && `${testID}-close`}
        style={styles.close}
      />
    </View>
  )
}

/**
 * Either heading has `flex: 1`, which pushes the link and the close button to the right end. The
 * negative margin moves the close button outwards by `SPACING[2]`.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  titleRow: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[2] },
  titleLink: { paddingHorizontal: SPACING[2] },
  close: { marginRight: -SPACING[2] },
  paletteTitle: { flex: 1, fontFamily: NamedFonts.bold, fontSize: 16, color: NamedColors.black },
})
