/*
 * Small parts for the cards of the single-item screens: a labelled value, a link with an icon and
 * a warning. They keep no state; the words come in as props, and the look comes from the shared
 * createStyles in the colours of the theme.
 */
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { createStyles } from './styles'

/** A row of a card: the label on the left, its value on the right. */
export function Fact({ label, value }: { label: string; value?: string }) {
  // A missing value leaves the right side empty, and a long one ends after two lines.
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={styles.row}>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND} style={styles.factLabel}>
        {label}
      </StyledText>
      {/* On the right by its frame: in right-aligned lines a browser cuts the "…" off. */}
      <View style={[styles.rest, styles.factValue]}>
        <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} numberOfLines={2}>
          {value}
        </StyledText>
      </View>
    </View>
  )
}

interface CardLinkProps {
  icon: string
  label: string
  onPress: () => void
  testID?: string
}

/**
 * The rest, onPress and testID, is spread before the role, label and style, so these three win. A
 * prop added to CardLinkProps would also go straight to the Pressable.
 */
export function CardLink({ icon, label, ...rest }: CardLinkProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <Pressable {...rest} role="button" accessibilityLabel={label} style={styles.link}>
      <Icon name={icon} size={16} color={colors.PRIMARY} />
      <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY}>
        {label}
      </StyledText>
    </Pressable>
  )
}

/**
 * The alert role is there for screen readers, so mount the card only when there is something to
 * tell, as GoodsIn does.
 */
export function WarningCard({ text }: { text: string }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View role="alert" style={[styles.card, styles.warning, styles.row]}>
      <Icon name="triangle-alert" size={20} color={colors.DESTRUCTIVE} />
      <StyledText type="sm" color={colors.FOREGROUND} style={styles.rest}>
        {text}
      </StyledText>
    </View>
  )
}
