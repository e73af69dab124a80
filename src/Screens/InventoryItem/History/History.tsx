/*
 * Shows an item's history as a list of cards that loads further rows at its end, with an optional
 * box for a new comment as the list's header. Rows, load state and reload come from useHistory,
 * while the text being written is kept here. Sending runs inside whileBusy: the comment is posted,
 * the list reloaded, the box emptied and the caller told, and an error on the way ends in a toast.
 * Until the list has loaded or failed for the first time, a spinner stands in place of everything,
 * the comment box included.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, TextInput, View } from 'react-native'
import { addComment } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { RegularText } from '@/Components/RegularText/RegularText'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { toastFailure } from '@/Components/toastFailure'
import type { HistoryEntry } from '@/constants'
import { showAlert } from '@/dialogs'
import { NamedColors } from '@/theme'
import { useBusy } from '@/utils/useBusy'
import { OptionList } from '../OptionList/OptionList'
import { keyOfEntry, useHistory } from '../useHistory'
import { HistoryCard } from './HistoryCard'
import { messages } from './messages'
import { styles } from './styles'

interface HistoryProps {
  /** the item's id */
  _id?: string
  /**
   * puts the box for a new comment above the entries
   */
  canAddComment?: boolean
  /** only the comment box is shown */
  historyHidden?: boolean
  /**
   * adds a Close button that calls this
   */
  close?: () => void
  /**
   * gets the sent text, once the comment was accepted and the reload started
   */
  commentAdded?: (text: string) => void
  /** no comment can be written */
  disabled?: boolean
}

/** An item's history as a time line, under a box for a new comment. */
export function History({ _id, canAddComment, historyHidden, close, commentAdded, disabled }: HistoryProps) {
  const { formatMessage } = useIntl()
  // Hidden history passes no item id to the hook, while sendComment still posts under _id itself.
  const list = useHistory({ itemId: historyHidden ? undefined : _id })
  // A known total or a failure counts as loaded even while isLoading is true, so the list stays
  // mounted during a later load. Going back to the spinner would unmount the text box and lose its
  // focus.
  const isLoaded = !list.isLoading || list.total !== undefined || list.hasFailed
  const [comment, setComment] = useState('')
  const [isSending, whileBusy] = useBusy()
  const hasTitle = canAddComment && !historyHidden

  const box = useRef<TextInput>(null)
  // The box is not editable during a send, so focus is asked for again once isSending is false.
  // The effect also runs on mount, when the spinner may still be drawn and the ref is null;
  // autoFocus serves the box that appears later.
  useEffect(() => {
    if (!isSending) box.current?.focus()
  }, [isSending])

  const sendComment = () =>
    whileBusy(async () => {
      if (!_id) return
      // A throw here skips all the steps below, so the text stays in the box for another try.
      throwUnsuccessful(await addComment(_id, comment))
      list.reload()
      setComment('')
      // `comment` is still the sent text: setComment affects the next render, not this closure.
      commentAdded?.(comment)
      showAlert({ message: formatMessage(messages.commentSaved) })
    }).catch(toastFailure)

  const count = list.rows.length
  // Depends on count because isLast is worked out from it: when 20 rows become 40, the card at
  // index 19 is no longer the last and needs its connecting line.
  const renderItem = useCallback(
    ({ item, index }: { item: HistoryEntry; index: number }) => (
      <HistoryCard entry={item} isLast={index === count - 1} />
    ),
    [count],
  )

  const buttons: TitleButton[] = []
  if (close) buttons.push({ label: formatMessage(messages.close), color: 'lightBlue', onPress: close })
  // Offered only while the box holds text, so an empty comment can't be sent from here.
  if (comment) buttons.push({ label: formatMessage(messages.add), color: 'blue', onPress: sendComment })

  if (!isLoaded)
    return (
      <View style={[styles.fill, styles.tinted, styles.list]}>
        <ActivityIndicator size="small" color={NamedColors.Blue_1} />
      </View>
    )

  // A failure wins over emptiness. Without one, 0 rows of visible history give noData; with rows,
  // or with the history hidden, this is false and the footer shows no text.
  const notice = list.hasFailed ? messages.loadFailed : !count && !historyHidden && messages.noData
  return (
    <OptionList.Container>
      {hasTitle && <OptionList.Title>{formatMessage(messages.addComment)}</OptionList.Title>}
      <View style={[styles.fill, !hasTitle && styles.tinted]}>
        <FlashList
          data={list.rows}
          keyExtractor={keyOfEntry}
          renderItem={renderItem}
          maintainVisibleContentPosition={{ disabled: true }}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          onEndReached={count ? list.loadMore : undefined}
          onEndReachedThreshold={1}
          refreshControl={<RefreshControl refreshing={list.isReloading} onRefresh={list.reload} />}
          ListHeaderComponent={
            canAddComment ? (
              <TextInput
                ref={box}
                autoFocus={!disabled}
                multiline
                accessibilityLabel={formatMessage(messages.writeComment)}
                placeholder={formatMessage(messages.writeComment)}
                placeholderTextColor={NamedColors.Gray}
                value={comment}
                onChangeText={setComment}
                editable={!disabled && !isSending}
                style={[styles.textArea, disabled && styles.textAreaDisabled]}
              />
            ) : null
          }
          ListFooterComponent={
            list.isLoading ? (
              <ActivityIndicator size="small" color={NamedColors.Blue_1} />
            ) : notice ? (
              <RegularText style={[styles.user, styles.notice]}>{formatMessage(notice)}</RegularText>
            ) : null
          }
        />
      </View>
      <ScreenTitle buttons={buttons} loading={isSending}>
        {formatMessage(messages.title)}
      </ScreenTitle>
    </OptionList.Container>
  )
}
