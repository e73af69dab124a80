/*
 * Lets the user search for an item and choose it as the parent of another. Search text and choice
 * are drafts tied to the sheet's visibility, and the list of rows follows the search. Pressing a
 * row changes only the pending tag; Apply hands it over and closes the sheet.
 */
import { FlashList } from '@shopify/flash-list'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { useDraft } from '@/Components/Sheet/useDraft'
import type { InventoryRecord } from '@/constants'
import { commonMessages } from '@/i18n'
import { SPACING } from '@/theme'
import { ListNotice } from '../../../ListParts/ListNotice'
import { useParentSearch } from '../../../useParentSearch'
import { parentMessages as messages } from './messages'
import { ChoiceRow, type ControlledSheet, DetailsSheet } from './SheetParts'

/**
 * How long typing must rest, in milliseconds, before the search text is used.
 */
const TYPING_REST_MS = 250

interface ParentLinkSelectSheetProps extends ControlledSheet {
  /** the one that gets the parent */
  item?: InventoryRecord
  selectedTag: string
  /** gets the chosen tag; empty for none */
  onApply: (tag: string) => void
}

export function ParentLinkSelectSheet({ item, selectedTag, onApply, ...sheet }: ParentLinkSelectSheetProps) {
  const { formatMessage } = useIntl()
  const [pending, setPending] = useDraft(sheet.isVisible, selectedTag)
  const [search, setSearch] = useDraft(sheet.isVisible, '')
  // An empty search waits 0 ms, so the first list isn't held up by the typing delay. The search is
  // enabled only while the sheet is visible.
  const list = useParentSearch(item, search, { isEnabled: sheet.isVisible, waitMs: search ? TYPING_REST_MS : 0 })
  // A failure takes precedence over the empty text. With rows and no failure this is false, and
  // the footer gets no text.
  const notice = list.hasFailed ? commonMessages.somethingWentWrong : !list.rows.length && messages.empty
  const clear = { label: formatMessage(messages.clear), onPress: () => setPending('') }
  const apply = {
    label: formatMessage(messages.apply),
    disabled: pending === selectedTag,
    // An empty pending tag is passed on too, and takes the parent away.
    onPress: () => {
      onApply(pending)
      sheet.onClose()
    },
  }
  // The sheet's own scrolling is off because FlashList scrolls itself; DetailsSheet then lets the
  // body fill the height the list needs. Pressing the marked row again unmarks it, so with 'A1'
  // pending, a press on 'A1' gives ''. Without rows the end of the list is reached at once, so
  // loadMore is passed only when there are some.
  return (
    <DetailsSheet
      {...sheet}
      title={formatMessage(messages.title)}
      height={0.8}
      isScrollable={false}
      buttons={{ outlineButton: pending ? clear : undefined, solidButton: apply }}
    >
      <View style={styles.search}>
        <AppSearchInput
          value={search}
          onChangeText={setSearch}
          placeholder={formatMessage(messages.searchPlaceholder)}
          testID="parent-search"
        />
      </View>
      <FlashList
        data={list.rows}
        keyExtractor={({ _id, tag }) => _id ?? tag}
        renderItem={({ item: { name, tag } }) => (
          <ChoiceRow
            role="radio"
            title={name || tag}
            hint={name && tag}
            isMarked={tag === pending}
            onPress={() => setPending(tag === pending ? '' : tag)}
          />
        )}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        onEndReached={list.rows.length ? list.loadMore : undefined}
        onEndReachedThreshold={0.5}
        ListFooterComponent={<ListNotice isLoading={list.isLoading} text={notice && formatMessage(notice)} />}
      />
    </DetailsSheet>
  )
}

const styles = StyleSheet.create({ search: { flexDirection: 'row', marginBottom: SPACING[3] } })
