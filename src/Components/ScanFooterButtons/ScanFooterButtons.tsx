import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { useIsTablet } from '@/Components/useTabletSize'
import { RADIUS, SPACING } from '@/theme'

export interface FooterButton {
  label: string
  icon?: string
  onPress: () => void
  disabled?: boolean
  loading?: boolean
  testID?: string
}

export interface ScanFooterButtonsProps {
  outlineButton?: FooterButton
  solidButton?: FooterButton
  style?: StyleProp<ViewStyle>
}

/** The one or two buttons at the foot of scan screens and their sheets. */
export function ScanFooterButtons({ outlineButton, solidButton, style }: ScanFooterButtonsProps) {
  const isTablet = useIsTablet()
  return (
    <View style={[styles.row, isTablet && styles.centred, style]}>
      {outlineButton && <FooterButtonView {...outlineButton} isOutline isTablet={isTablet} />}
      {solidButton && <FooterButtonView {...solidButton} isTablet={isTablet} />}
    </View>
  )
}

function FooterButtonView({
  label,
  icon,
  onPress,
  disabled = false,
  loading = false,
  testID,
  isOutline = false,
  isTablet,
}: FooterButton & { isOutline?: boolean; isTablet: boolean }) {
  const colors = useColors()
  const color = isOutline ? colors.PRIMARY : colors.PRIMARY_FOREGROUND
  const isIdle = disabled || loading
  return (
    <Pressable
      onPress={onPress}
      disabled={isIdle}
      role="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: isIdle, busy: loading }}
      testID={testID}
      style={[
        styles.button,
        isTablet ? styles.onTablet : styles.onPhone,
        { backgroundColor: isOutline ? colors.BACKGROUND : colors.PRIMARY, borderColor: colors.PRIMARY },
        isIdle && styles.idle,
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <>
          {icon && <Icon name={icon} size={16} color={color} />}
          <StyledText variant="MEDIUM" type="sm" color={color} textAlign="center" style={styles.label}>
            {label}
          </StyledText>
        </>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: SPACING[3] },
  centred: { justifyContent: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: SPACING[6],
    gap: SPACING[2],
    borderWidth: 2,
    borderRadius: RADIUS.FIELD,
  },
  onPhone: { flex: 1 },
  onTablet: { minWidth: 100, maxWidth: 160 },
  idle: { opacity: 0.5 },
  label: { flexShrink: 1 },
})
