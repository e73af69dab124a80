/*
 * Turns a typed or scanned tag into an item whose parent and children can be ticked, and hands the
 * ticked ones to the item `_id`. The search text feeds `useSource`, which looks the item up after
 * a pause and remembers which relatives were unticked. From that the component derives `parentId`
 * and `childrenIds`, and with neither of them there is nothing to save. Saving first asks about
 * archiving, and both answers lead to the same request.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { ScrollView, View } from 'react-native'
import { inheritParentChildrenFromItem } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { RegularText } from '@/Components/RegularText/RegularText'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { TextInput } from '@/Components/TextInput/TextInput'
import { toastFailure } from '@/Components/toastFailure'
import type { InventoryRecord } from '@/constants'
import { showAlert } from '@/dialogs'
import { alert } from '@/platform/alert'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { findItem } from '@/scanning/findItem'
import { useBusy } from '@/utils/useBusy'
import { SelectableInventoryItem } from './LinkRows'
import { InventoryItemMessages as messages } from './messages'
import { styles } from './styles'

/**
 * Each change of the text restarts this wait: five letters typed 100 ms apart cause one lookup,
 * 500 ms after the fifth.
 */
const TYPING_REST_MS = 500

/** The item with the typed or scanned tag, and which of its relatives are left out. An empty text keeps the last one. */
function useSource(search: string) {
  // The unticked ids are stored rather than the ticked ones, so a newly found item starts with all
  // its relatives chosen.
  const [found, setFound] = useState<{ source?: InventoryRecord; leftOut: string[] }>({ leftOut: [] })
  useEffect(() => {
    if (!search) return
    // Clearing the timer can't stop a lookup that is already running. This flag makes its late
    // answer, or its late error, count for nothing once the text has changed.
    let isCurrent = true
    const timer = setTimeout(async () => {
      try {
        const source = await findItem(search)
        if (isCurrent) setFound({ source, leftOut: [] })
      } catch (error) {
        if (!isCurrent) return
        // Drops the previous source as well, so that its relatives are no longer on offer under a
        // text that failed.
        setFound({ leftOut: [] })
        toastFailure(error)
      }
    }, TYPING_REST_MS)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [search])
  return {
    source: found.source,
    isChosen: (id: string) => !found.leftOut.includes(id),
    // With 'a' left out, unticking 'b' gives ['a', 'b'], and ticking 'a' again leaves ['b'].
    choose: (id: string, isChosen: boolean) =>
      setFound({
        ...found,
        leftOut: isChosen ? found.leftOut.filter((other) => other !== id) : [...found.leftOut, id],
      }),
  }
}

/** Lets the item `_id` take over the parent and the children of another, which can be archived in the same step. */
export function InheritFrom({ _id, onSuccess }: { _id: string; onSuccess: () => void }) {
  const { formatMessage } = useIntl()
  const [search, setSearch] = useState('')
  const { source, isChosen, choose } = useSource(search)
  const [isBusy, whileBusy] = useBusy()
  useBarcodeScanner(setSearch, { isActivity: false })

  const name = source?.name || source?.tag || ''
  // A list of at most one, so that `section` can draw the parent the same way as the children.
  const parents = source?.parent ? [source.parent] : []
  const children = source?.children ?? []
  const parentId = parents.find((parent) => isChosen(parent._id))?._id ?? null
  const childrenIds = children.map((child) => child._id).filter(isChosen)

  // Whatever is thrown in here skips `onSuccess` and ends in the one alert, so the panel stays
  // open with its choices.
  const inherit = (archiveId: string | null) =>
    whileBusy(async () => {
      throwUnsuccessful(await inheritParentChildrenFromItem(_id, { parentId, childrenIds, archiveId }))
      onSuccess()
    }).catch(() => showAlert({ title: formatMessage(messages.unableToInherit) }))

  // "No" doesn't call off the takeover, despite its cancel style: it inherits with a null
  // `archiveId`, while "yes" passes the source's id.
  const askToArchive = () =>
    alert(formatMessage(messages.archiveConfirm, { itemName: name }), undefined, [
      { text: formatMessage(messages.no), style: 'cancel', onPress: () => inherit(null) },
      { text: formatMessage(messages.yes), onPress: () => inherit(source?._id ?? null) },
    ])

  const section = (heading: string, items: typeof children) =>
    items.length > 0 && (
      <View style={styles.section}>
        <RegularText style={styles.heading}>{heading}</RegularText>
        {items.map(({ _id: id, tag, name }) => (
          <SelectableInventoryItem key={id} {...{ id, tag, name }} selected={isChosen(id)} onValueChange={choose} />
        ))}
      </View>
    )
  const disable = isBusy || (!parentId && !childrenIds.length)

  return (
    <>
      <ScrollView style={styles.panel} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <TextInput
          focusOnMount
          hideBorder
          placeholder={formatMessage(messages.inheritFromPlaceholder, { name })}
          placeholderText={formatMessage(messages.scanPlaceholder)}
          description={formatMessage(messages.scanDescription)}
          value={search}
          onChange={setSearch}
        />
        {section(formatMessage(messages.parent), parents)}
        {section(formatMessage(messages.children), children)}
      </ScrollView>
      <ScreenTitle
        loading={isBusy}
        buttons={[{ label: formatMessage(messages.save), color: 'lightBlue', disable, onPress: askToArchive }]}
      >
        {formatMessage(messages.inheritFrom)}
      </ScreenTitle>
    </>
  )
}
