/*
 * Draws the item's form, its links and its variants as a single list: everything above the
 * variants is the list's header, and loading or a notice is its footer. Data comes from `model`,
 * which also holds the edits and runs save and delete. Presses on a variant card go out through
 * `onShow`, and presses on a parent or child through `onOpen`, so this component changes no tab or
 * screen for them itself.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, Pressable, View } from 'react-native'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { RegularText } from '@/Components/RegularText/RegularText'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { VariantCard } from '@/Components/VariantCard/VariantCard'
import type { InventoryRecord, Variant } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { NamedColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { FormField } from './FormField'
import { ParentLinkButton } from './LinkRows'
import { InventoryItemMessages as messages } from './messages'
import { styles } from './styles'
import type { ItemModel } from './useInventoryItem'

interface ItemHomeProps {
  item: InventoryRecord
  model: ItemModel
  /**
   * Without it the fields, save and delete are disabled and the create button is absent, but links
   * and variants still work.
   */
  canWrite: boolean
  onShow: (tab: 'find' | 'printer', variant: Variant) => void
  /** gets the tag of a parent or child */
  onOpen: (tag: string) => void
}

/** The item's form and links, and below them its variants. */
export function ItemHome({ item, model, canWrite, onShow, onOpen }: ItemHomeProps) {
  const { formatMessage } = useIntl()
  const { variants, cardFields } = model
  // When the total is missing or zero, the number of loaded rows stands in: a total of 0 with 3
  // rows gives 3.
  const total = variants.total || variants.rows.length
  const locate = useEvent((variant: Variant) => onShow('find', variant))
  const print = useEvent((variant: Variant) => onShow('printer', variant))
  // Typing in a field renders this component again. The memo lets the list keep its row function
  // as long as the card fields, the tag and the two handlers stay the same.
  const renderItem = useCallback(
    ({ item: variant }: { item: Variant }) => (
      <View style={styles.variant}>
        <VariantCard variant={variant} fields={cardFields} tag={item.tag} onLocatePress={locate} onPrintPress={print} />
      </View>
    ),
    [cardFields, item.tag, locate, print],
  )

  // A total of 12 adds " (12)"; zero adds nothing, so an empty or still loading list shows no
  // count.
  const heading = formatMessage(messages.itemVariants) + (total ? ` (${total})` : '')
  // A failure wins over an empty list, because a failed first load also leaves no rows. With rows
  // and no failure this is false, and the footer stays empty.
  const notice = variants.hasFailed ? messages.variantsFailed : !variants.rows.length && messages.noVariantsFound
  // Kept as an element, not as a component defined in here: a new component type on each render
  // would make React mount the inputs again, and they would lose focus at every letter.
  const header = (
    <View style={styles.form}>
      {model.fields.map((field) => (
        <FormField key={field._id ?? field.name} field={field} model={model} disabled={!canWrite || !!field.readOnly} />
      ))}
      {!!item.parentLink && (
        <View style={styles.section}>
          <RegularText style={styles.heading}>{formatMessage(messages.parent)}</RegularText>
          <ParentLinkButton tag={item.parentLink} onPress={onOpen} />
        </View>
      )}
      {!!item.children?.length && (
        <View style={styles.section}>
          <RegularText style={styles.heading}>{formatMessage(messages.children)}</RegularText>
          {item.children.map(({ tag, name, status }) => (
            <ParentLinkButton key={tag} tag={tag} name={name} archived={status === 'ARCHIVED'} onPress={onOpen} />
          ))}
        </View>
      )}
      <View style={styles.row}>
        <RegularText style={[styles.heading, styles.variantsHeading]}>{heading}</RegularText>
        {canWrite && !item.isAsset && (
          <Pressable
            role="button"
            onPress={() => navigateTo('CreateVariantScreen', { inventoryItem: item })}
            style={styles.btn}
          >
            <RegularText style={styles.btnText}>{formatMessage(messages.create)}</RegularText>
          </Pressable>
        )}
      </View>
    </View>
  )
  // Save and delete share one busy state, so neither can be started from here while the other
  // runs.
  const disable = !canWrite || model.isBusy

  // The next page is asked for only once there are rows, since the end of an empty list is in view
  // from the start. The footer puts loading before the notice, so "no variants" doesn't show while
  // the answer is still awaited.
  return (
    <>
      <View style={styles.list}>
        <FlashList
          data={variants.rows}
          keyExtractor={keyOf}
          renderItem={renderItem}
          maintainVisibleContentPosition={{ disabled: true }}
          keyboardShouldPersistTaps="handled"
          renderScrollComponent={KeyboardScrollView}
          onEndReached={variants.rows.length ? variants.loadMore : undefined}
          onEndReachedThreshold={0.5}
          ListHeaderComponent={header}
          ListFooterComponent={
            variants.isLoading ? (
              <ActivityIndicator size="small" color={NamedColors.Blue_1} style={styles.section} />
            ) : notice ? (
              <RegularText style={styles.notice}>{formatMessage(notice)}</RegularText>
            ) : null
          }
        />
      </View>
      <ScreenTitle
        loading={model.isBusy}
        buttons={[
          { label: formatMessage(messages.delete), color: 'lightBlue', disable, onPress: model.askToDelete },
          { label: formatMessage(messages.save), color: 'blue', disable, onPress: model.save },
        ]}
      >
        {formatMessage(messages.title)}
      </ScreenTitle>
    </>
  )
}

/**
 * Stands outside the component to stay the same function on each render. Being below its use does
 * no harm, as rendering starts after the module has been evaluated.
 */
const keyOf = ({ _id }: Variant) => _id
