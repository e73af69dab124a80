/*
 * Shows a failure on a single line that is cut off where the space ends, with a link beside it to
 * read the rest of a long message.
 */
import { Pressable, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { createStyles } from './styles'

/**
 * Counted in characters of `message`, without the prefix: 25 show no link, 26 do. The width on the
 * screen is not measured.
 */
const SHORT_LENGTH = 25

interface ErrorLineProps {
  prefix: string
  message: string
  moreLabel: string
  /** Shows the whole of a long message. */
  onMore: () => void
}

export function ErrorLine({ prefix, message, moreLabel, onMore }: ErrorLineProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={styles.line}>
      <StyledText type="sm" color={colors.DESTRUCTIVE} numberOfLines={1} style={styles.value}>
        {prefix + message}
      </StyledText>
      {message.length > SHORT_LENGTH && (
        <Pressable role="button" hitSlop={12} onPress={onMore} style={styles.more}>
          <StyledText type="sm" color={colors.PRIMARY} style={styles.link}>
            {moreLabel}
          </StyledText>
        </Pressable>
      )}
    </View>
  )
}
