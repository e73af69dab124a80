/*
 * Draws one row of the inventory list: a thumbnail, the name and tag, the quantity in a colour for
 * its stock level, and the number of variants. The colour token comes from getStockColor, fed with
 * the stock alert settings in the store, so a change of these redraws a row even when its props
 * stay the same. What is needed to load the photo comes in from the list and is passed on to
 * StoredImage.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StoredImage, type StoredImageProps } from '@/Components/StoredImage/StoredImage'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import { useAppSelector } from '@/store'
import { RADIUS } from '@/theme'
import { getPhotoPath } from '../getPhotoPath'
import { createListStyles } from '../ListParts/ListParts'
import { getStockColor } from './listRules'
import { messages } from './messages'

interface InventoryListItemProps extends Pick<StoredImageProps, 'baseUrl' | 'authToken'> {
  item: InventoryRecord
  /**
   * Gets the row's own item, so one function can serve the whole list and memo isn't defeated by a
   * new closure for each row.
   */
  onPress: (item: InventoryRecord) => void
}

export const InventoryListItem = memo(function InventoryListItem({ item, onPress, ...access }: InventoryListItemProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const listStyles = useStyles(createListStyles)
  // Undefined while the application data is absent; getStockColor then answers with the muted
  // colour.
  const stockAlerts = useAppSelector((state) => state.application.data?.stockAlertSettings)
  // An empty name also falls back to _description. With neither, the tag takes the first line in
  // regular weight, and the second line is left out so that the tag isn't shown twice.
  const name = item.name || item._description
  // variantsCount wins even when it is 0. Without it the variants that came along are counted, so
  // a list of three gives 3, and no list gives 0.
  const count = item.variantsCount ?? item.variants?.length ?? 0
  // A count of 0 gives false, which React draws as nothing.
  const variants = count > 0 && ` • ${formatMessage(messages.variants, { count })}`
  return (
    <Pressable role="button" onPress={() => onPress(item)} style={listStyles.row} testID="inventory-row">
      <View style={[styles.thumbnail, { borderColor: colors.BORDER }]}>
        <StoredImage
          {...access}
          path={getPhotoPath(item)}
          style={styles.photo}
          fallback={<Icon name="package" size={20} color={colors.MUTED_FOREGROUND} />}
        />
      </View>
      <View style={listStyles.fill}>
        <StyledText variant={name ? 'MEDIUM' : 'REGULAR'} type="sm" color={colors.FOREGROUND}>
          {name || item.tag}
        </StyledText>
        {!!name && !!item.tag && (
          <StyledText type="xs" numberOfLines={1} color={colors.MUTED_FOREGROUND}>
            {item.tag}
          </StyledText>
        )}
        <StyledText type="sm" color={colors.PRIMARY}>
          <StyledText variant="MEDIUM" type="sm" color={colors[getStockColor(item, stockAlerts)]}>
            {item.quantity}
          </StyledText>
          {variants}
        </StyledText>
      </View>
    </Pressable>
  )
})

/**
 * The photo fills its frame, and overflow: 'hidden' cuts it to the rounded corners.
 */
const styles = StyleSheet.create({
  thumbnail: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: RADIUS.MD,
  },
  photo: { width: '100%', height: '100%' },
})
