/*
 * Draws one row from ready-made texts and badges and keeps no state of its own. ScanLineItem
 * splits the badges by tone into alerts and quantities, each group in the order it was given, and
 * hands them to Badge. Badge looks its colours up in the tones table, which createStyles builds
 * from the theme together with the style sheet. The info button stands outside the pressable
 * content, so the two are separate targets.
 */
import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { SPACING, type ThemeColors } from '@/theme'

export interface LineBadge {
  label: string
  /** alerts stand beside the tag, quantities at the right end */
  tone: 'critical' | 'warning' | 'success' | 'info'
  /** coloured text on a tint of the colour */
  soft?: boolean
}

interface ScanLineItemProps {
  /**
   * Code and name share one line, with a dot between them when both are there: "A1 • Gloves". With
   * one missing, the other stands alone without the dot.
   */
  code?: string
  name?: string
  tag?: string
  /**
   * Order matters within a group: the first info or success badge is the one that carries qtyUnit.
   */
  badges?: LineBadge[]
  /** written after the first quantity */
  qtyUnit?: string
  /**
   * Without it the content can't be pressed and has no button role. The `disabled` prop plays no
   * part in this.
   */
  onPress?: () => void
  /**
   * Brings the info button at the left. Without it the content gets a left padding of its own,
   * which keeps the text off the edge.
   */
  onInfoPress?: () => void
  loading?: boolean
  /**
   * Replaces code and name with the not-found text. Tag, badges and bottomSlot are still drawn.
   */
  isNotFound?: boolean
  notFoundLabel?: string
  /**
   * Drawn straight beside the tag, before the alerts. It has the info tone, so passing it through
   * `badges` would put it among the quantities at the right end.
   */
  rfidLabel?: string
  /** dims the row; it can still be pressed */
  disabled?: boolean
  bottomSlot?: ReactNode
  /**
   * The divider is positioned absolutely over the bottom edge, so hiding it doesn't change the
   * row's height.
   */
  hideDivider?: boolean
  style?: StyleProp<ViewStyle>
  /**
   * Goes on the pressable content, not on the outer view. The info button adds a suffix: "row"
   * gives "row-info".
   */
  testID?: string
}

/** One line of a scan list: what was scanned, its tag, its alerts and its quantities. */
export function ScanLineItem({
  code,
  name,
  tag,
  badges = [],
  qtyUnit,
  onPress,
  onInfoPress,
  loading = false,
  isNotFound = false,
  notFoundLabel,
  rfidLabel,
  disabled = false,
  bottomSlot,
  hideDivider = false,
  style,
  testID,
}: ScanLineItemProps) {
  const colors = useColors()
  const { styles } = useStyles(createStyles)
  const nameAction = useActionName()
  // These two filters must cover all tones between them. A tone added to LineBadge but to neither
  // filter would never be drawn.
  const alerts = badges.filter(({ tone }) => tone === 'critical' || tone === 'warning')
  const quantities = badges.filter(({ tone }) => tone === 'info' || tone === 'success')
  return (
    <View style={[styles.row, disabled && styles.disabled, style]}>
      {onInfoPress && (
        <GlyphButton
          icon="info"
          size={20}
          color={colors.FOREGROUND}
          label={nameAction('info')}
          onPress={onInfoPress}
          testID={testID && `${testID}-info`}
        />
      )}
      <Pressable
        onPress={onPress}
        disabled={!onPress}
        role={onPress && 'button'}
        testID={testID}
        style={[styles.content, !onInfoPress && styles.withoutInfo]}
      >
        <View style={styles.line}>
          {loading && <ActivityIndicator size="small" color={colors.PRIMARY} />}
          {isNotFound ? (
            <StyledText variant="MEDIUM" type="sm" color={colors.DESTRUCTIVE} numberOfLines={1} style={styles.shrink}>
              {notFoundLabel || 'Not Found'}
            </StyledText>
          ) : (
            <StyledText variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND} style={styles.shrink}>
              {code}
              <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
                {code && name ? ` • ${name}` : name}
              </StyledText>
            </StyledText>
          )}
        </View>
        <View style={[styles.line, styles.apart]}>
          <View style={[styles.line, styles.tagSide]}>
            {!!tag && (
              <StyledText type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={1} style={styles.shrink}>
                {tag}
              </StyledText>
            )}
            {!!rfidLabel && <Badge label={rfidLabel} tone="info" soft variant="REGULAR" />}
            {alerts.map((badge, index) => (
              <Badge key={index} {...badge} />
            ))}
          </View>
          <View style={styles.line}>
            {quantities.map((badge, index) => (
              <Badge
                key={index}
                {...badge}
                label={qtyUnit && index === 0 ? `${badge.label} ${qtyUnit}` : badge.label}
              />
            ))}
          </View>
        </View>
        {bottomSlot}
      </Pressable>
      {!hideDivider && <View style={styles.divider} />}
    </View>
  )
}

/**
 * A soft badge writes in the tone's colour on its tint; a solid one fills the ground with the
 * colour and writes in onColor.
 */
function Badge({ label, tone, soft, variant = 'MEDIUM' }: LineBadge & { variant?: 'MEDIUM' | 'REGULAR' }) {
  const { styles, tones } = useStyles(createStyles)
  const { tint, color, onColor } = tones[tone]
  return (
    <View style={[styles.badge, { backgroundColor: soft ? tint : color }]}>
      <StyledText variant={variant} type="xs" color={soft ? color : onColor}>
        {label}
      </StyledText>
    </View>
  )
}

/**
 * useStyles is given both parts at once, so the component takes `styles` and Badge also `tones`
 * from the same theme colours. The 1A added to PRIMARY is an alpha of 26 out of 255, about 0.1,
 * and needs PRIMARY to be a six-digit hex colour.
 */
const createStyles = (colors: ThemeColors) => ({
  tones: {
    critical: { color: colors.DESTRUCTIVE, tint: 'rgba(224,52,52,0.1)', onColor: colors.BACKGROUND },
    warning: { color: '#D97706', tint: 'rgba(227,146,25,0.1)', onColor: colors.BACKGROUND },
    success: { color: '#16A34A', tint: 'rgba(22,163,74,0.1)', onColor: colors.BACKGROUND },
    info: { color: colors.PRIMARY, tint: `${colors.PRIMARY}1A`, onColor: colors.PRIMARY_FOREGROUND },
  },
  styles: StyleSheet.create({
    row: { flexDirection: 'row', backgroundColor: colors.BACKGROUND },
    disabled: { opacity: 0.6, backgroundColor: colors.MUTED },
    content: {
      flex: 1,
      minHeight: 60,
      justifyContent: 'center',
      paddingVertical: SPACING[2],
      paddingRight: SPACING[4],
      gap: SPACING[1],
    },
    withoutInfo: { paddingLeft: SPACING[4] },
    line: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    apart: { justifyContent: 'space-between' },
    // The tag comes first: what does not fit beside it goes below.
    tagSide: { flex: 1, flexWrap: 'wrap', rowGap: SPACING[1] },
    shrink: { flexShrink: 1 },
    badge: { paddingHorizontal: SPACING[2], paddingVertical: 2, borderRadius: 16 },
    divider: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 1, backgroundColor: 'rgba(71,72,87,0.2)' },
  }),
})
