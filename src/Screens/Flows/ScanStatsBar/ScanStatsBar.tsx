/*
 * Lays out figures as equally wide tiles in one row. For each tile ScanStatsBar looks up the
 * tone's colours, turns the progress into a width through readShare, and builds the content once.
 * That content then goes into a Pressable or a plain View, depending on whether the tile has an
 * onPress. Which tile is active is up to the caller; a tap is just passed on.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

export interface StatTile {
  /** glyph name */
  icon: string
  /**
   * Also the React key of the tile, so labels must differ within one bar. It is still part of the
   * spoken name when compact hides it.
   */
  label: string
  /**
   * 0 is a figure and is shown; undefined leaves the figure out of both the tile and its spoken
   * name.
   */
  value?: string | number
  tone?: 'neutral' | 'danger' | 'warning'
  /** without it the tile only shows */
  onPress?: () => void
  active?: boolean
  /** progress, 0 to 100, filled in from the left */
  fillPct?: number
  testID?: string
}

interface ScanStatsBarProps {
  tiles: StatTile[]
  /** one line to a tile, without its label */
  compact?: boolean
  testID?: string
}

/**
 * Zero, negative numbers, NaN and anything that isn't a number give undefined, and so no fill.
 * Larger values stop at full width: 140 becomes "100%".
 */
const readShare = (fillPct: unknown) =>
  typeof fillPct === 'number' && fillPct > 0 ? (`${Math.min(fillPct, 100)}%` as const) : undefined

/** The figures of a scan list, each in a tile that may switch a filter. */
export function ScanStatsBar({ tiles, compact = false, testID }: ScanStatsBarProps) {
  const { styles, tones } = useStyles(createStyles)
  return (
    <View style={styles.row} testID={testID}>
      {tiles.map((tile) => {
        const { icon, label, value, onPress, active = false } = tile
        // The text colour is split off because it goes to the icon and the texts, while border and
        // ground go to the tile. A tone outside the table falls back to neutral.
        const { color, ...look } = tones[tile.tone ?? 'neutral'] ?? tones.neutral
        const fillWidth = readShare(tile.fillPct)
        const figure = value !== undefined && (
          <StyledText variant="BOLD" type={compact ? 'sm' : 'xs'} color={color} textAlign="center">
            {value}
          </StyledText>
        )
        // The fill comes first so that the icon and texts are drawn over it.
        const content = (
          <>
            {fillWidth && <View style={[styles.fill, { width: fillWidth }]} />}
            <Icon name={icon} size={compact ? 20 : 28} color={color} />
            {!compact && (
              <StyledText
                variant="MEDIUM"
                type="sm"
                color={color}
                textAlign="center"
                numberOfLines={1}
                adjustsFontSizeToFit
              >
                {label}
              </StyledText>
            )}
            {figure}
          </>
        )
        // `active` must come last in the style list, so that its border of 2 wins over the tile's
        // 1.
        const shared = {
          'aria-label': value === undefined ? label : `${label} ${value}`,
          testID: tile.testID,
          style: [styles.tile, compact && styles.compactTile, look, active && styles.active],
        }
        // A tile without onPress is still one accessible element, read out by the same aria-label.
        return onPress ? (
          <Pressable key={label} {...shared} onPress={onPress} role="button" accessibilityState={{ selected: active }}>
            {content}
          </Pressable>
        ) : (
          <View key={label} {...shared} accessible role="group">
            {content}
          </View>
        )
      })}
    </View>
  )
}

const AMBER = '#D97706'

/**
 * The tile's overflow "hidden" cuts the fill off at the rounded corners.
 */
const createStyles = (colors: ThemeColors) => ({
  tones: {
    neutral: { color: colors.MUTED_FOREGROUND, borderColor: colors.MUTED_FOREGROUND, backgroundColor: 'transparent' },
    danger: {
      color: colors.DESTRUCTIVE,
      borderColor: colors.DESTRUCTIVE,
      backgroundColor: 'rgba(224,52,52,0.1)',
    },
    warning: { color: AMBER, borderColor: AMBER, backgroundColor: 'rgba(227,146,25,0.1)' },
  },
  styles: StyleSheet.create({
    row: { flexDirection: 'row', gap: SPACING[2] },
    tile: {
      flex: 1,
      minHeight: 100,
      alignItems: 'center',
      padding: SPACING[2],
      gap: SPACING[1],
      borderWidth: 1,
      borderRadius: RADIUS.FIELD,
      overflow: 'hidden',
    },
    compactTile: { flexDirection: 'row', justifyContent: 'center', minHeight: 44, gap: SPACING[2] },
    active: { borderWidth: 2 },
    fill: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: 0,
      backgroundColor: 'rgba(22,163,74,0.22)',
      pointerEvents: 'none',
    },
  }),
})
