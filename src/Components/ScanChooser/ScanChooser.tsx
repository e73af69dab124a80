/*
 * Shows a scrolling page with a barcode picture, a card that says what to scan, and room for extra
 * content above and below the card. The page keeps heroStyle, children and footer for itself and
 * hands its other props on to the card, which turns each tile entry into a button. No state is
 * held here: whether a tile is active, busy or disabled comes from the caller.
 */
import type { ReactNode } from 'react'
import { ActivityIndicator, Image, Pressable, ScrollView, type StyleProp, View, type ViewStyle } from 'react-native'
import { createThemedStyles } from '@/Components/createThemedStyles'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useIconName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'

interface Tile {
  /** glyph name */
  icon: string
  /**
   * Required because it is the React key as well; two tiles of one card must not share it.
   */
  testID: string
  onPress?: () => void
  disabled?: boolean
  isActive?: boolean
  /**
   * Swaps the glyph for a spinner and tells screen readers. It does not block presses; only
   * disabled does.
   */
  isBusy?: boolean
}

interface ChooserCardProps {
  heading: string
  subheading?: string
  description: string
  tiles: Tile[]
}

/**
 * Built on the card's props, so a field added there reaches the card through the rest spread with
 * no change to the page.
 */
interface ScanChooserProps extends ChooserCardProps {
  heroStyle?: StyleProp<ViewStyle>
  /** stands between the picture and the card */
  children?: ReactNode
  /** stands below the card */
  footer?: ReactNode
}

/** Says what to scan, and offers the other ways to enter it. */
export function ScanChooser({ heroStyle, children, footer, ...card }: ScanChooserProps) {
  const styles = useStyles(createThemedStyles)
  return (
    <ScrollView>
      <View style={[styles.hero, heroStyle]}>
        <Image source={Images.Barcode} resizeMode="cover" style={styles.heroImage} accessibilityIgnoresInvertColors />
      </View>
      {children}
      <ChooserCard {...card} />
      {footer}
    </ScrollView>
  )
}

/**
 * The subheading is tested with !! because an empty string would otherwise land as bare text
 * inside a View, which React Native does not allow.
 */
function ChooserCard({ heading, subheading, description, tiles }: ChooserCardProps) {
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  return (
    <View style={styles.card}>
      <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.heading}>
        {heading}
      </StyledText>
      {!!subheading && (
        <StyledText variant="MEDIUM" color={colors.FOREGROUND} style={styles.heading}>
          {subheading}
        </StyledText>
      )}
      <StyledText type="sm" color={colors.MUTED_FOREGROUND} style={styles.description}>
        {description}
      </StyledText>
      <View style={styles.actionsRow}>
        {tiles.map((tile) => (
          <ChooserTile key={tile.testID} {...tile} />
        ))}
      </View>
    </View>
  )
}

/**
 * A tile has no label of its own, so its spoken name comes from the glyph's name.
 */
function ChooserTile({ icon, testID, onPress, disabled = false, isActive = false, isBusy = false }: Tile) {
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const name = useIconName(icon)
  // Disabled wins over active: a tile that is both gets the grey glyph, and its disabled style is
  // applied after the active one.
  const color = disabled ? `${colors.NEUTRAL}99` : isActive ? colors.PRIMARY_FOREGROUND : colors.PRIMARY
  return (
    <Pressable
      role="button"
      testID={testID}
      accessibilityLabel={name}
      accessibilityState={{ disabled, selected: isActive, busy: isBusy }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.actionTile, isActive && styles.actionTileActive, disabled && styles.actionTileDisabled]}
    >
      {isBusy ? <ActivityIndicator color={color} /> : <Icon name={icon} size={24} color={color} />}
    </Pressable>
  )
}
