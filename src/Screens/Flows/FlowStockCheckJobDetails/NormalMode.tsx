/*
 * Runs a count that has no expected stock to compare with. The rows and the box mode come from
 * useNormalCount, the scans pass through useJobScans, and CountFrame surrounds both. The list
 * shows the rows grouped by tag, and a press on a group opens the sheet with its variants.
 * Deletions from the list and from the sheet go through the same wrapped removeRows, so rows and
 * scanned tags are released together.
 */
import { useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { getTagKey } from '@/scanning/rfidProducts'
import { useEvent } from '@/utils/useEvent'
import { CountFrame, type ModeProps } from './CountFrame'
import { messages } from './messages'
import { buildGroups, isUniqueUnit, type NormalModeGroup, type NormalModeRow } from './normalRows'
import { StockCheckVariantsModal } from './StockCheckVariantsModal'
import { TabListBody } from './TabListBody'
import { useJobScans } from './useJobScans'
import { useNormalCount } from './useNormalCount'

/** The count without expected stock: one list of what was scanned, the newest item on top. */
export function NormalMode(props: ModeProps) {
  const normal = useNormalCount()
  // While box is set, its modal is open and waits for an answer. Closing answers with nothing;
  // submitting answers with packs times the option's value, so 3 packs of 12 give 36.
  const { count, box } = normal
  const scans = useJobScans(count)
  // Removing the rows alone would leave their scans held. The same getTagKey is applied to the
  // products and to the scans, so the keys of the removed rows find the scans to free.
  const removeRows = useEvent((isRemoved: (row: NormalModeRow) => boolean) => {
    const removed = new Set(normal.rows.filter(isRemoved).map(({ product }) => getTagKey(product)))
    normal.removeRows(isRemoved)
    scans.freeTags(({ parsedGs1Fields }) => removed.has(getTagKey(parsedGs1Fields)))
  })
  return (
    <CountFrame
      {...props}
      count={count}
      scans={scans}
      tile={{
        icon: 'box',
        variant: normal.isBoxMode ? 'primary' : 'tinted',
        onPress: normal.toggleBoxMode,
        testID: 'stockcheck-action-box',
      }}
    >
      <ListingNormal {...normal} removeRows={removeRows} />
      <BoxModePopupModal
        isVisible={!!box}
        selectedInfo={box?.info}
        onRequestClose={() => box?.answer()}
        onSubmit={(option, packs) => box?.answer(packs * option.value)}
      />
    </CountFrame>
  )
}

/**
 * Variant ids are positions in the group, so after a removal the later variants take over lower
 * ids. Callbacks therefore use the row that each variant carries, not its id.
 */
function ListingNormal({ rows, itemDetailsMap, removeRows, setQuantity }: ReturnType<typeof useNormalCount>) {
  const { formatMessage } = useIntl()
  const openSwipeRef: OpenRowRef = useRef(null)
  // Groups come in the order in which their tags were first met, so an item that is scanned again
  // keeps its place after the reversal.
  const groups = useMemo(() => buildGroups(rows, itemDetailsMap).reverse(), [rows, itemDetailsMap])
  // Holds the tag rather than the group, because groups are rebuilt when rows change and a stored
  // one would show old quantities.
  const [selectedTag, setSelectedTag] = useState<string>()
  const onItemPress = useEvent(({ tag }: NormalModeGroup) => setSelectedTag(tag))
  // Removes the whole item, whereas the sheet removes a single row by the identity of its product
  // object.
  const onPressDeleteHandler = useEvent(({ tag }: NormalModeGroup) => removeRows((row) => row.tag === tag))

  const selected = selectedTag === undefined ? undefined : groups.find(({ tag }) => tag === selectedTag)
  // Once the last row of the selected item is gone, the selection is dropped during render.
  // Otherwise the sheet would open by itself when that tag is scanned again. The next render finds
  // no selected tag, so this does not loop.
  if (selectedTag !== undefined && !selected) setSelectedTag(undefined)
  // The map can hold false for a tag, which becomes undefined here like a missing entry.
  const record = (selected && itemDetailsMap.get(selected.tag)) || undefined
  return (
    <>
      <TabListBody
        rows={groups}
        sectionType="normal"
        emptyLabel={formatMessage(messages.startByScanning)}
        onPress={onItemPress}
        onDelete={onPressDeleteHandler}
        openSwipeRef={openSwipeRef}
      />
      <StockCheckVariantsModal
        selectedItem={
          selected && { tag: selected.tag, inventoryId: record?._id, name: record?.name, _sku: record?.sku }
        }
        record={record}
        variants={selected?.variants.map((row, index) => ({
          ...row.product,
          id: `variant-${index}`,
          tag: row.tag,
          quantity: row.quantityChange,
          row,
        }))}
        onRequestClose={() => setSelectedTag(undefined)}
        onRemovePress={({ row }) => removeRows(({ product }) => product === row.product)}
        onQuantityChange={({ row }, quantity) => setQuantity(row, quantity)}
        quantityDisabled={({ row }) => row.open.length > 0 || isUniqueUnit(row.product, record)}
      />
    </>
  )
}
