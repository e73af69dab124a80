import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

interface ListNoticeProps {
  isLoading?: boolean
  text?: string | false
  /** glyph name, above the text */
  icon?: string
}

/** Below a list's rows: that more are coming, that they could not be loaded, or that there are none. */
export function ListNotice({ isLoading, text, icon }: ListNoticeProps) {
  const colors = useColors()
  return (
    <View style={styles.notice}>
      {isLoading && <ActivityIndicator size="small" color={colors.PRIMARY} />}
      {!isLoading && !!text && (
        <>
          {icon && <Icon name={icon} size={32} color={colors.MUTED_FOREGROUND} />}
          <StyledText type="sm" textAlign="center" color={colors.MUTED_FOREGROUND}>
            {text}
          </StyledText>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ notice: { alignItems: 'center', padding: SPACING[4], gap: SPACING[2] } })
