/*
 * Loads the item for the route's tag through `useInventoryItem` and shows one panel at a time
 * beneath the tool bar. The model lives here, above the panels, so edits made in the form outlast
 * a visit to another tab. Panels and tool bar both switch tabs through `show`, which also decides
 * which variant the find and print panels work on. Until the item is there, a spinner or a retry
 * notice takes the place of the panel.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { FindItem } from '@/Components/FindItem/FindItem'
import { Print } from '@/Components/Print/Print'
import { RegularText } from '@/Components/RegularText/RegularText'
import { useItemLabels } from '@/Components/useItemLabels'
import type { InventoryRecord, Variant } from '@/constants'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { selectIsLocalPrinting } from '@/printing/printChoices'
import { encodeGTIN } from '@/scanning/codes/encodeGTIN'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useAppSelector } from '@/store'
import { NamedColors } from '@/theme'
import { History } from '../History/History'
import { OptionList } from '../OptionList/OptionList'
import { selectCanWriteInventory } from '../selectCanWriteInventory'
import { InheritFrom } from './InheritFrom'
import { ItemHome } from './ItemHome'
import { InventoryItemMessages as messages } from './messages'
import { Photo } from './Photo'
import { styles } from './styles'
import { type Tab, ToolBar } from './ToolBar'
import { useInventoryItem } from './useInventoryItem'

interface InventoryItemParams {
  /** the item's tag */
  barcode: string
  /** is located at once */
  initialSelectedVariant: Variant
  variantFilters: Record<string, unknown>
}

/** One item's form and variants, under a tool bar that swaps them for a panel. */
export function InventoryItem({ navigation, route }: ScreenProps<InventoryItemParams>) {
  const { formatMessage } = useIntl()
  // The route may come without params; the tag is then an empty text.
  const { barcode = '', initialSelectedVariant, variantFilters } = route.params ?? {}
  const canWrite = useAppSelector(selectCanWriteInventory)
  const allowLocalPrinting = useAppSelector(selectIsLocalPrinting)
  const model = useInventoryItem(barcode, variantFilters)
  const { item, values } = model
  // Hooks must run on every render, so this one gets an empty id while the item is still loading.
  const labels = useItemLabels(item?._id ?? '', item?.labels)
  // A variant handed over by the route opens the find panel first; otherwise the form comes first.
  const [tab, setTab] = useState<Tab>(initialSelectedVariant ? 'find' : 'home')
  const [variantToLocate, setVariantToLocate] = useState(initialSelectedVariant)
  const [printVariant, setPrintVariant] = useState<Variant>()
  // Read from the form values, so the title follows a name while it is being typed. With no name
  // or description the tag stands in.
  const name = String(values.name || values._description || '')
  useBackButtonHandler()

  // The variant to print is forgotten on each switch, while the one to locate is kept. After
  // printing variant A, the print tool in the bar opens without a variant, but the find tool still
  // opens with the variant located last.
  function show(next: Tab, variant?: Variant) {
    setTab(next)
    setPrintVariant(next === 'printer' ? variant : undefined)
    if (next === 'find' && variant) setVariantToLocate(variant)
  }

  // Takes the item as a parameter, so that the panels can rely on it being loaded.
  function renderTab(item: InventoryRecord) {
    const { _id, tag } = item
    switch (tab) {
      case 'home':
        return (
          <ItemHome
            {...{ item, model, canWrite }}
            onShow={show}
            onOpen={(linked) => navigation.push('InventoryItem', { barcode: linked })}
          />
        )
      case 'find':
        return <FindItem barcode={barcode} id={_id} initialSelectedVariant={variantToLocate} />
      case 'photo':
        return <Photo _id={_id} disabled={!canWrite} />
      case 'comment':
        // Comment and history draw the same component in the same place. The key makes React mount
        // a new one for each, so no state passes from one tab to the other.
        return <History key={tab} _id={_id} historyHidden canAddComment disabled={!canWrite} />
      case 'history':
        return <History key={tab} _id={_id} />
      case 'inherit':
        return (
          <InheritFrom
            _id={_id}
            onSuccess={() => {
              // The links have changed on the server, so the item is fetched anew. This also
              // discards unsaved edits in the form.
              model.reload()
              show('home')
            }}
          />
        )
      case 'printer':
        // Without a chosen variant the local print data is an empty list, and `printVariant` is
        // undefined.
        return (
          <Print
            {...{ allowLocalPrinting, printVariant }}
            tag={String(values.tag || tag)}
            name={String(values.name ?? item.name ?? '')}
            localPrintData={printVariant ? [encodeGTIN({ ...printVariant, tag, name: item.name ?? '' })] : []}
            close={() => show('home')}
          />
        )
    }
  }

  // Pressing the tool of the open tab leads back to 'home', which has no tool of its own.
  return (
    <OptionList.Container>
      <OptionList.Title>{name || barcode}</OptionList.Title>
      <ToolBar
        tab={tab}
        canInherit={!!item?.isAsset && canWrite}
        onCancel={navigation.goBack}
        onTab={(pressed) => show(pressed === tab ? 'home' : pressed)}
        onLabels={() => item && navigateTo('LabelSettings', { ...labels, title: formatMessage(messages.selectFlags) })}
      />
      {item ? (
        renderTab(item)
      ) : model.hasFailed ? (
        <View style={styles.form}>
          <RegularText style={styles.notice}>{formatMessage(commonMessages.somethingWentWrong)}</RegularText>
          <View style={styles.row}>
            <Button onPress={model.reload}>{formatMessage(commonMessages.retry)}</Button>
          </View>
        </View>
      ) : (
        <ActivityIndicator size="large" color={NamedColors.Blue_1} style={styles.form} />
      )}
    </OptionList.Container>
  )
}
