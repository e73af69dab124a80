import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { processIconMapping } from '@/constants'
import { commonMessages } from '@/i18n'
import { isSpacer, type MenuTile, type Spacer } from './menuTiles'
import { createStyles } from './styles'

interface MenuCardProps {
  cell: MenuTile | Spacer
  onPress: (tile: MenuTile) => void
}

export const MenuCard = memo(function MenuCard({ cell, onPress }: MenuCardProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  if (isSpacer(cell)) return <View style={[styles.card, styles.spacer]} pointerEvents="none" />
  const { process, disabled } = cell
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={process.label}
      disabled={disabled}
      onPress={() => onPress(cell)}
      style={({ pressed }) => [styles.card, pressed && styles.cardPressed, disabled && styles.cardDisabled]}
    >
      <Icon name={process.iconName || (processIconMapping[process.name] ?? '')} size={24} color={colors.PRIMARY} />
      <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY} textAlign="center">
        {process.label}
      </StyledText>
    </Pressable>
  )
})

/** Stands for a process whose record cannot be drawn. The others stay in reach. */
export function FailedCard() {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  return (
    <View style={[styles.card, styles.cardDisabled]}>
      <Icon name="triangle-alert" size={24} color={colors.PRIMARY} />
      <StyledText type="sm" color={colors.PRIMARY} textAlign="center">
        {formatMessage(commonMessages.somethingWentWrong)}
      </StyledText>
    </View>
  )
}
