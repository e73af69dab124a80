/*
 * Lets the user pick a sort field and a direction in a sheet and hands both over together. Choices
 * collect in pending and reach the caller only through submit, which the apply button and the
 * clear link share. The applied values arrive as sortQuery and orderQuery, and pending is set back
 * to them when the sheet opens or when they change while it is open.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import type { SortOption } from '@/Components/filterSelection'
import { Icon } from '@/Components/Icon/Icon'
import { RadioMark } from '@/Components/RadioMark/RadioMark'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetAction } from '@/Components/Sheet/SheetAction'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'
import { sortMessages as messages } from './messages'

interface SortModalProps {
  isVisible: boolean
  onRequestClose: () => void
  onSubmit: (sort: string, order: 1 | -1) => void
  sortOptions: SortOption[]
  sortQuery: string
  orderQuery: number
  defaultSort?: string
  defaultOrder?: 1 | -1
}

/**
 * Narrows a plain number to the two allowed directions: -1 stays -1, and anything else, such as 0,
 * becomes 1.
 */
const toOrder = (order: number): 1 | -1 => (order === -1 ? -1 : 1)

/** The sort sheet of the token-themed screens. */
export function SortModal({
  isVisible,
  onRequestClose,
  onSubmit,
  sortOptions,
  sortQuery,
  orderQuery,
  defaultSort = '',
  defaultOrder = 1,
}: SortModalProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const [pending, setPending] = useState({ sort: sortQuery, order: toOrder(orderQuery) })
  // The props that pending was last compared with. They are kept in state so that a render can
  // tell whether one of them has changed.
  const [basis, setBasis] = useState({ isVisible, sortQuery, orderQuery })
  // Setting state during rendering makes React render again at once, before the old choice can
  // appear on the screen. An effect would show it for a moment. basis has to be updated in the
  // same step, or the condition would stay true and the rendering would not end.
  if (basis.isVisible !== isVisible || basis.sortQuery !== sortQuery || basis.orderQuery !== orderQuery) {
    setBasis({ isVisible, sortQuery, orderQuery })
    // Nothing is reset on closing, so the rows do not jump while the sheet goes away. A choice
    // that was not applied is dropped at the next opening, because isVisible changes then too.
    if (isVisible) setPending({ sort: sortQuery, order: toOrder(orderQuery) })
  }

  // The values come as arguments because the clear link submits the defaults, not what is pending.
  // pending is set along with them, so the rows agree with what was handed over; the sheet is
  // asked to close last.
  const submit = (sort: string, order: 1 | -1) => {
    setPending({ sort, order })
    onSubmit(sort, order)
    onRequestClose()
  }
  // Compares the pending choice, not the applied one. With the defaults '' and 1, picking a field
  // named 'name' brings up the link before anything is applied.
  const canClear = pending.sort !== defaultSort || pending.order !== defaultOrder

  // A plain function that returns an element, used for both the directions and the fields. The key
  // is needed for the rows that come from a mapped list.
  const row = (key: string, label: string, isChosen: boolean, choose: () => void, icon?: string) => (
    <Pressable key={key} onPress={choose} role="radio" accessibilityState={{ checked: isChosen }} style={styles.row}>
      <RadioMark isChosen={isChosen} />
      {icon && <Icon name={icon} size={20} color={isChosen ? colors.PRIMARY : colors.FOREGROUND} />}
      <StyledText
        variant={isChosen ? 'MEDIUM' : 'REGULAR'}
        type="base"
        color={isChosen ? colors.PRIMARY : colors.FOREGROUND}
        style={styles.label}
      >
        {label}
      </StyledText>
    </Pressable>
  )
  const heading = (text: string) => (
    <StyledText role="heading" variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND}>
      {text}
    </StyledText>
  )

  // The direction rows appear only once a field is chosen, since a direction means nothing without
  // one. Fields are matched by name, while _id serves just as the key. Picking a row changes one
  // half of pending and keeps the other.
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.sort)}
      titleType="2xl"
      titleLink={
        canClear
          ? { label: formatMessage(messages.clear), onPress: () => submit(defaultSort, defaultOrder) }
          : undefined
      }
      footer={
        <SheetAction
          label={formatMessage(messages.apply)}
          onPress={() => submit(pending.sort, pending.order)}
          disabled={pending.sort === sortQuery && pending.order === orderQuery}
        />
      }
    >
      <View style={styles.sections}>
        {!!pending.sort && (
          <View role="radiogroup">
            {heading(formatMessage(messages.order))}
            {row(
              'ascending',
              formatMessage(messages.ascending),
              pending.order === 1,
              () => setPending({ ...pending, order: 1 }),
              'arrow-down-a-z',
            )}
            {row(
              'descending',
              formatMessage(messages.descending),
              pending.order === -1,
              () => setPending({ ...pending, order: -1 }),
              'arrow-up-a-z',
            )}
          </View>
        )}
        <View role="radiogroup">
          {heading(formatMessage(messages.sortBy))}
          {sortOptions.map(({ _id, name, label }) =>
            row(_id ?? name, label, pending.sort === name, () => setPending({ ...pending, sort: name })),
          )}
          {!sortOptions.length && (
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {formatMessage(messages.noOptions)}
            </StyledText>
          )}
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  sections: { padding: SPACING[4], gap: SPACING[4] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[3] },
  label: { flex: 1 },
})
