/*
 * Shows the current toasts in a column that floats above whatever occupies the foot of the window.
 * The store in `toasts` decides which toasts this host gets and when each one goes; the host only
 * places them, and each toast runs its own fade from the moment it is mounted. Touches pass
 * through to the screen below.
 */
import { useEffect, useRef } from 'react'
import { AccessibilityInfo, Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useCoveredFoot } from '@/Components/useCoveredFoot'
import { SPACING } from '@/theme'
import { useFooterHeight } from './footers'
import { FADE_MS, type ShownToast, TOAST_MS, useToasts } from './toasts'

/**
 * Keyed by the toast's type; a toast's own `backgroundColor` takes precedence over the colour
 * here.
 */
const looks = {
  success: { icon: 'circle-check', backgroundColor: '#15803D' },
  danger: { icon: 'circle-alert', backgroundColor: '#B91C1C' },
}

/** Draws the toasts above the footer's buttons; mounted once around the screens, and by each dialog, which would cover them. */
export function ToastHost() {
  const toasts = useToasts()
  const covered = useCoveredFoot()
  // Buttons are measured only while a toast shows. In a window 800 high with 300 covered the floor
  // is 500; a button rising 60 above it puts the host at 300 + 60 plus the gap.
  const footerHeight = useFooterHeight(useWindowDimensions().height - covered, toasts.length > 0)
  return (
    <View pointerEvents="none" role="status" style={[styles.host, { bottom: covered + footerHeight + SPACING[4] }]}>
      {toasts.map((toast) => (
        <Toast key={toast.key} toast={toast} />
      ))}
    </View>
  )
}

function Toast({ toast }: { toast: ShownToast }) {
  const { title, message, type, backgroundColor } = toast
  const look = looks[type]
  // Kept in a ref so that a redraw does not start the fade again from 0.
  const shown = useRef(new Animated.Value(0)).current
  useEffect(() => {
    AccessibilityInfo.announceForAccessibility(message ? `${title}. ${message}` : title)
    const fade = (toValue: number) =>
      Animated.timing(shown, { toValue, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' })
    // 250 ms in, 1750 ms still and 250 ms out make 2250, the `TOAST_MS + FADE_MS` after which the
    // store drops the toast. Change these together, or it vanishes mid-fade or lingers unseen.
    const animation = Animated.sequence([fade(1), Animated.delay(TOAST_MS - FADE_MS), fade(0)])
    animation.start()
    return () => animation.stop()
  }, [shown, title, message])
  // Rises 24 points into place while fading in, and sinks again while fading out.
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [24, 0] })
  return (
    <Animated.View
      style={[
        styles.toast,
        { backgroundColor: backgroundColor ?? look.backgroundColor, opacity: shown, transform: [{ translateY }] },
      ]}
    >
      <Icon name={look.icon} size={22} color="white" />
      <View style={styles.texts}>
        <StyledText variant="MEDIUM" type="sm" color="white">
          {title}
        </StyledText>
        {!!message && (
          <StyledText type="xs" color="white">
            {message}
          </StyledText>
        )}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  host: { position: 'absolute', left: SPACING[4], right: SPACING[4], alignItems: 'center', gap: SPACING[2] },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING[3],
    maxWidth: 560,
    minHeight: 48,
    paddingHorizontal: SPACING[4],
    paddingVertical: SPACING[3],
    borderRadius: 12,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
  texts: { flexShrink: 1 },
})
