/*
 * Asks for what a scanned unit lacks, in one of two modes: a form for missing values, or a list of
 * variants to pick from. The entry hook holds the form's values and the variants hook the list,
 * while this component holds the chosen variant. Both modes end in a result that goes through
 * `confirm` and `close`, which lets the screen close only once and calls back after that. A
 * selection with a single variant settles itself without a press.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { keepFilled } from '@/Components/fieldValues'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { Gs1Fields, InventoryRecord, Variant } from '@/constants'
import { showAlert } from '@/dialogs'
import { commonMessages } from '@/i18n'
import type { MandatoryFieldsResult } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { findProcess } from '@/scanning/findProcess'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { EnteredField } from './EnteredField'
import { getUnitFields, toPickedFields } from './mandatoryValues'
import { messages } from './messages'
import { useFieldEntry } from './useFieldEntry'
import { useVariants } from './useVariants'
import { VariantRow } from './VariantRow'

/**
 * The screen reads these as optional, since the route may come without some or all of them.
 */
export interface MandatoryFieldsParams {
  item: Partial<Pick<InventoryRecord, '_id' | 'mandatoryFields'>>
  /** the user picks a variant at the location, in place of entering values */
  isSelectionMode: boolean
  tag: string
  gs1Fields: Gs1Fields
  locationName: string
  processId: string
  /** to pick from, in place of the location's variants */
  options: Variant[]
  /** called once the screen has closed */
  onConfirm: (result: MandatoryFieldsResult) => void
  /** called after the hardware back button has closed the screen */
  onBackPress: () => void
}

/** Settles one scanned unit: asks for the values that it lacks, or which of the item's variants it is. */
export function MandatoryFields({ navigation, route: { params = {} } }: ScreenProps<MandatoryFieldsParams>) {
  const { formatMessage } = useIntl()
  const { tag = '', gs1Fields, isSelectionMode, processId, onBackPress } = params
  const settings = useAppSelector((state) => state.application.settings)
  // Skipping needs a process id, a process found by it and that process's own flag; if one is
  // lacking, the button stays away.
  const canSkip = useAppSelector(
    (state) => !!processId && !!findProcess(state.application.data?.processes, { processId })?.skipMandatoryData,
  )
  // Kept between renders because the entry hook derives its own fields from this array and would
  // work them out anew for a new one.
  const unitFields = useMemo(() => getUnitFields(settings), [settings])
  const entry = useFieldEntry(unitFields, params)
  const { variants, isGiven, failure, isLoading, load } = useVariants(params)
  const [chosen, setChosen] = useState<Variant>()

  // A second press reaches the screen while it slides away.
  const isClosed = useRef(false)
  // A ref changes at once, whereas state would still hold the old value for a second press before
  // the next render. The screen goes back before the callback runs, so a callback that navigates
  // starts from the screen beneath.
  const close = (then?: () => void) => {
    if (isClosed.current) return
    isClosed.current = true
    navigation.goBack()
    then?.()
  }
  const confirm = (result: MandatoryFieldsResult) => close(() => params.onConfirm?.(result))
  // Scanned GS1 fields win over those of the variant, and read-only ones are left out: batch 'B1'
  // and a read-only serial number '7', scanned with tid 'E2', give batch 'B1' and tid 'E2'.
  const confirmVariant = (variant: Variant) =>
    confirm({
      tag,
      quantity: variant.quantity,
      gs1Fields: toPickedFields(unitFields, variant, gs1Fields),
      variantId: variant._id,
      variant,
    })
  const refuse = (message: keyof typeof messages) =>
    showAlert({ title: formatMessage(messages.attention), message: formatMessage(messages[message]) })
  // Enter insists on a choice or on complete values. A refusal only shows the alert, so the screen
  // and what was entered stay as they are.
  const enter = () => {
    if (isSelectionMode) return chosen ? confirmVariant(chosen) : refuse('pleaseSelectVariant')
    return entry.isComplete ? confirm(entry.getResult()) : refuse('pleaseEnterAllFields')
  }

  // Stays undefined while the variants are not there yet, and outside selection mode.
  const only = isSelectionMode && variants?.length === 1 ? variants[0] : undefined
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when there turns out to be no choice
  useEffect(() => {
    // Goes through `close` like a press does, so the two together cannot confirm twice.
    if (only) confirmVariant(only)
  }, [only])

  // Without `onBackPress` this handler closes nothing, so the unit still has to be settled on the
  // screen.
  useBackButtonHandler({ isHandleManually: true, onAction: () => onBackPress && close(onBackPress) })

  // Shared by both modes: it scrolls along as the head of the list or at the top of the form. GS1
  // fields without a value are not listed.
  const header = (
    <View style={styles.header}>
      <Text role="heading" style={styles.title}>
        {formatMessage(isSelectionMode ? messages.selectVariant : messages.fieldsMissing)}
      </Text>
      <Text style={styles.text}>{formatMessage(messages.tag) + tag}</Text>
      <Text style={styles.text}>
        {formatMessage(messages.location) + (params.locationName || formatMessage(messages.defaultLocation))}
      </Text>
      {Object.entries(keepFilled(gs1Fields)).map(([name, value]) => (
        <Text key={name} style={styles.text}>{`${name}: ${value}`}</Text>
      ))}
    </View>
  )
  // Depends on `chosen`, so a new choice gives the list a new render function; together with
  // `extraData` this makes it draw its rows again. The rows' memo then limits the work to those
  // whose mark changed. Shading falls on indexes 0, 2, 4 and so on.
  const renderVariant = useCallback(
    ({ item, index }: { item: Variant; index: number }) => (
      <VariantRow
        variant={item}
        definitions={settings ?? []}
        isShaded={index % 2 === 0}
        isChosen={item === chosen}
        onChoose={setChosen}
      />
    ),
    [settings, chosen],
  )
  // What is out of stock there cannot be taken.
  const shown = useMemo(() => (isGiven ? variants : variants?.filter(({ quantity }) => quantity)), [variants, isGiven])

  // An empty list has three meanings: after a failure it offers a retry, with no variants at all
  // it says so, and before an answer it shows nothing. Skip confirms the same result as enter but
  // without the check for completeness, so fields left blank are simply absent from it.
  return (
    <ScreenContainer edges={['bottom']} style={styles.page}>
      {isSelectionMode ? (
        <FlashList
          data={shown}
          keyExtractor={({ _id }) => _id}
          renderItem={renderVariant}
          extraData={chosen}
          ListHeaderComponent={header}
          ListEmptyComponent={
            failure ? (
              <View style={styles.failure}>
                <Text style={styles.none}>{failure}</Text>
                <Button onPress={load}>{formatMessage(commonMessages.retry)}</Button>
              </View>
            ) : variants?.length === 0 ? (
              <Text style={styles.none}>{formatMessage(messages.noVariants)}</Text>
            ) : null
          }
        />
      ) : (
        <KeyboardScrollView keyboardShouldPersistTaps="handled">
          {header}
          <View style={styles.fields}>
            {entry.fields.map((field) => (
              <EnteredField
                key={field.name}
                field={field}
                value={entry.values[field.name]}
                onChange={entry.change}
                onFocusChange={entry.handleFocusChange}
              />
            ))}
          </View>
        </KeyboardScrollView>
      )}
      <ScreenTitle
        buttons={[{ label: formatMessage(messages.enter), color: 'green', onPress: enter }]}
        leftButtons={
          canSkip && !isSelectionMode
            ? [{ label: formatMessage(messages.skip), color: 'blue', onPress: () => confirm(entry.getResult()) }]
            : []
        }
      />
      {isLoading && <BusyLayer />}
    </ScreenContainer>
  )
}

/**
 * The base that the title and the red notices spread and then override, so it has to come before
 * the style sheet.
 */
const text = { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Nav } as const

const styles = StyleSheet.create({
  page: { backgroundColor: NamedColors.white },
  header: { gap: scale(4), padding: scale(24) },
  title: { ...text, fontFamily: NamedFonts.bold, fontSize: scale(18), marginBottom: scale(8) },
  text,
  fields: { paddingHorizontal: scale(24) },
  none: { ...text, textAlign: 'center', color: NamedColors.Red_1 },
  failure: { gap: scale(16), paddingHorizontal: scale(24) },
})
