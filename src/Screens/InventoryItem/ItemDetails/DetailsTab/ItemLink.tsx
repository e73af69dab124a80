/*
 * Draws a framed row that stands for a related item and passes its tag to onPress when pressed. An
 * archived or missing item can't be opened, and each has its own look: an archive icon for the
 * one, a message in the warning colour for the other. Buttons given as children share the frame
 * but not the press.
 */
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { messages } from './messages'
import { createStyles } from './styles'

interface ItemLinkProps {
  tag: string
  name?: string
  isArchived?: boolean
  /** no item has the tag */
  isMissing?: boolean
  /**
   * For a passing state, such as another item being opened; archived and missing items are shut
   * without it.
   */
  disabled: boolean
  onPress: (tag: string) => void
  testID: string
  /** buttons at its end */
  children?: ReactNode
}

/** Leads to an item's parent or to one of its children. */
export function ItemLink({
  tag,
  name,
  isArchived = false,
  isMissing = false,
  disabled,
  onPress,
  testID,
  children,
}: ItemLinkProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Never undefined: after a true, Android would leave all but the texts dead to the touch.
  const isDead = isArchived || isMissing
  // The title falls back to the tag, so the tag is repeated below only when there is a name. Name
  // 'Drill' with tag 'A1' gives 'Drill' over 'A1'; without a name, 'A1' stands alone.
  const note = isMissing ? formatMessage(messages.parentUnavailable) : name && tag
  // The children come after the Pressable, not inside it, so they still work when the link is
  // dead.
  return (
    <View style={styles.linkFrame}>
      <Pressable
        role="button"
        disabled={disabled || isDead}
        onPress={() => onPress(tag)}
        testID={testID}
        style={[styles.link, (disabled || isDead) && styles.dimmed]}
      >
        <View style={styles.fill}>
          <StyledText variant="MEDIUM" type="sm" color={isMissing ? colors.DESTRUCTIVE : colors.FOREGROUND}>
            {name || tag}
          </StyledText>
          {!!note && (
            <StyledText type="xs" color={isMissing ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND}>
              {note}
            </StyledText>
          )}
        </View>
        <Icon
          name={isArchived ? 'archive' : 'chevron-right'}
          size={18}
          color={isDead ? colors.MUTED_FOREGROUND : colors.PRIMARY}
        />
      </Pressable>
      {children}
    </View>
  )
}
