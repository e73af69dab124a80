/*
 * Draws one row of a scanned list: up to two overlapping thumbnails, then the texts, the count and
 * optional warnings. The card is memoised and compares props by reference, so a parent has to pass
 * the same images array and handlers to spare a redraw. It holds no state; presses go straight to
 * the callbacks. Card and Thumbnails each build their styles from the theme through createStyles.
 */
import { memo } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StoredImage, type StoredImageProps } from '@/Components/StoredImage/StoredImage'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/** Where a photo lies on the inventory service. A list reads the address and the token once for all its rows. */
type CardImage = Pick<StoredImageProps, 'path' | 'baseUrl' | 'authToken'>

interface BatchItemCardProps {
  tag: string
  name?: string
  /** Only the first two are drawn. */
  images?: CardImage[]
  count: number
  /**
   * Only 'danger' alters the drawing: it tints the whole card, not just the number.
   */
  countTone?: 'success' | 'danger' | 'neutral'
  errorMessage?: string
  /** units that it is too early to dispose of */
  disposalCount?: number
  /**
   * Has no effect while disposalCount is 0, since there is no badge then. 'critical' swaps the
   * badge's amber for the destructive colour; otherwise the amber stays.
   */
  disposalTone?: 'warning' | 'critical'
  /** shows an add link */
  onAddManually?: () => void
  addManuallyLabel?: string
  /**
   * Not called for a press on the add link, because the inner Pressable takes that touch.
   */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  /**
   * Also names the link: 'card-1' gives 'card-1-add-manually'. Without it the link has no id
   * either.
   */
  testID?: string
}

/** One scanned tag in a list: what it is, how many there are, and what is wrong with it. */
export const BatchItemCard = memo(function BatchItemCard({
  tag,
  name,
  images = [],
  count,
  countTone = 'neutral',
  errorMessage,
  disposalCount = 0,
  disposalTone,
  onAddManually,
  addManuallyLabel = 'Add manually',
  onPress,
  style,
  testID,
}: BatchItemCardProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The double negation matters: an empty name or message would otherwise leave a bare string
  // inside a View, which React Native does not allow. For the same reason the badge tests for more
  // than 0 instead of using the number itself. The link is at least 32 high and its hitSlop adds 8
  // above and below, so it can be touched over a height of 48.
  return (
    <Pressable
      onPress={onPress}
      // As one element the card would hide its link from screen readers.
      role={onAddManually ? undefined : 'button'}
      accessible={!onAddManually}
      testID={testID}
      style={[styles.card, countTone === 'danger' && styles.danger, style]}
    >
      <Thumbnails images={images} />
      <View style={styles.texts}>
        {!!name && (
          <StyledText variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={1}>
            {name}
          </StyledText>
        )}
        <StyledText type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={1}>
          {tag}
        </StyledText>
        <View style={styles.countRow}>
          <StyledText variant="SEMIBOLD" type="base" color={colors.FOREGROUND}>
            {count}
          </StyledText>
          {disposalCount > 0 && (
            <View style={[styles.badge, disposalTone === 'critical' && { backgroundColor: colors.DESTRUCTIVE }]}>
              <Icon name="triangle-alert" size={12} color={colors.PRIMARY_FOREGROUND} />
              <StyledText variant="MEDIUM" type="xs" color={colors.PRIMARY_FOREGROUND}>
                {disposalCount}
              </StyledText>
            </View>
          )}
        </View>
        {!!errorMessage && (
          <StyledText type="xs" color={colors.DESTRUCTIVE} numberOfLines={2}>
            {errorMessage}
          </StyledText>
        )}
        {onAddManually && (
          <Pressable
            onPress={onAddManually}
            hitSlop={{ top: 8, bottom: 8, right: SPACING[4] }}
            role="button"
            testID={testID && `${testID}-add-manually`}
            style={styles.link}
          >
            <Icon name="circle-plus" size={16} color={colors.PRIMARY} />
            <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY}>
              {addManuallyLabel}
            </StyledText>
          </Pressable>
        )}
      </View>
    </Pressable>
  )
})

function Thumbnails({ images }: { images: CardImage[] }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Used in three places: when there is no first image, and as the fallback of either stored
  // image. It has the size of a thumbnail, so the row does not shift when one replaces the other.
  const placeholder = (
    <View style={[styles.thumbnail, styles.placeholder]}>
      <Icon name="package" size={20} color={colors.MUTED_FOREGROUND} />
    </View>
  )
  // Further images are ignored. With an empty array both are undefined, which leaves one
  // placeholder and no second picture.
  const [first, second] = images
  return (
    <View style={styles.thumbnails}>
      {first ? <StoredImage {...first} style={styles.thumbnail} fallback={placeholder} /> : placeholder}
      {second && (
        <View style={styles.second}>
          <StoredImage {...second} style={styles.thumbnail} fallback={placeholder} />
        </View>
      )}
    </View>
  )
}

/**
 * The danger tint appends two hex digits of opacity, about 8 percent, so DESTRUCTIVE must be a
 * six-digit hex colour: '#FF0000' would become '#FF000014'. The second thumbnail is placed
 * absolutely and does not widen the 40-wide box. Its border of 2 starts at left 10 and top -2, so
 * the picture itself starts at 12 and 0, level with the first. The outer radius is larger by the
 * same 2 to keep the curves parallel.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      gap: SPACING[4],
      minHeight: 72,
      paddingVertical: SPACING[2],
      paddingHorizontal: SPACING[4],
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderColor: colors.BORDER,
    },
    danger: { backgroundColor: `${colors.DESTRUCTIVE}14` },
    thumbnails: { width: 40, height: 40 },
    thumbnail: { width: 40, height: 40, borderRadius: RADIUS.MD },
    placeholder: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.MUTED },
    second: {
      position: 'absolute',
      top: -2,
      left: 10,
      borderWidth: 2,
      borderColor: colors.BACKGROUND,
      borderRadius: RADIUS.MD + 2,
    },
    texts: { flex: 1 },
    countRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    badge: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[1],
      paddingHorizontal: SPACING[2],
      paddingVertical: 2,
      borderRadius: 999,
      backgroundColor: '#D97706',
    },
    link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: 32, gap: SPACING[1] },
  })
