/*
 * Draws a row of tabs, each with a title and an optional count in a pill. No selection is kept
 * here: a press reports the tab's key, and the highlight moves once the caller passes that key
 * back as `activeKey`.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

export interface SectionTabEntry {
  /**
   * Must be unique in the row: it is React's key as well as what `activeKey` is compared with, so
   * two equal keys would both look selected.
   */
  key: string
  label: string
  /** shown as a badge, 0 included */
  count?: number
  testID?: string
}

interface SectionTabsProps {
  tabs: SectionTabEntry[]
  /**
   * A key that matches no tab leaves the whole row unselected; there is no fallback to the first.
   */
  activeKey: string
  /**
   * Also called when the active tab is pressed again.
   */
  onTabChange: (key: string) => void
  testID?: string
}

/** A row of tabs whose selection is the caller's. */
export function SectionTabs({ tabs, activeKey, onTabChange, testID }: SectionTabsProps) {
  const colors = useColors()
  return (
    <View style={styles.row} role="tablist" testID={testID}>
      {tabs.map(({ key, label, count, testID: tabTestID }) => {
        const isActive = key === activeKey
        return (
          <Pressable
            key={key}
            onPress={() => onTabChange(key)}
            role="tab"
            aria-selected={isActive}
            testID={tabTestID}
            style={[styles.tab, isActive && { borderBottomColor: colors.PRIMARY }]}
          >
            <StyledText
              variant="MEDIUM"
              type="sm"
              color={isActive ? colors.PRIMARY : colors.FOREGROUND}
              style={styles.label}
            >
              {label}
            </StyledText>
            {typeof count === 'number' && <CountPill text={String(count)} isActive={isActive} />}
          </Pressable>
        )
      })}
    </View>
  )
}

/** The number beside a tab's title. */
export function CountPill({ text, isActive }: { text: string; isActive: boolean }) {
  const colors = useColors()
  // The suffix `1A` is a hex alpha, 26 of 255 or about 0.1, as in the resting pill's grey. It
  // needs `PRIMARY` to be a six-digit hex colour; appended to an `rgb()` text it gives no valid
  // colour.
  return (
    <View style={[styles.pill, isActive && { backgroundColor: `${colors.PRIMARY}1A` }]}>
      <StyledText type="xs" color={isActive ? colors.PRIMARY : colors.MUTED_FOREGROUND}>
        {text}
      </StyledText>
    </View>
  )
}

/**
 * Each tab has the 3-point border, transparent at rest, so selecting one changes only a colour and
 * the titles do not jump.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: SPACING[3],
    gap: SPACING[1],
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  label: { flexShrink: 1 },
  pill: {
    minHeight: 16,
    minWidth: 16,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACING[1],
    borderRadius: 999,
    backgroundColor: 'rgba(71,72,87,0.1)',
  },
})
