import { FlashList } from '@shopify/flash-list'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { getInventoryApiUrl } from '@/api/environments'
import { readToken } from '@/api/session'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { ConfirmPopup } from '@/Components/ConfirmPopup/ConfirmPopup'
import { Icon } from '@/Components/Icon/Icon'
import { LocationHeader } from '@/Components/LocationHeader/LocationHeader'
import { ProductDataButton } from '@/Components/ProductDataButton/ProductDataButton'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import type { ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { ProcessRouteParams } from '@/constants'
import { navigateTo, openDrawer } from '@/navigation/navigate'
import type { ChosenLocation, EnteredProductData, ScannedCode } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { LocateVariantModal } from '@/Screens/Batch/LocateVariantModal/LocateVariantModal'
import { VariantsSummarySheet } from '@/Screens/Batch/VariantsSummarySheet/VariantsSummarySheet'
import { BatchDialogs } from './BatchDialogs'
import { BatchRow, type PhotoSource } from './BatchRow'
import { canOfferEnding, isAllMoved, isReadyToEnd } from './footer'
import { messages } from './messages'
import type { ScanEntry } from './scanEntry'
import { createThemedStyles } from './styles'
import type { ListCounts, TagGroup } from './tagGroups'
import { useBatchScan } from './useBatchScan'
import { toVariantCards } from './variantCards'

/** A list of scans: what Home, the code and location steps and the product data editor pass to it. */
export interface BatchScanParams extends ProcessRouteParams, ScannedCode, ChosenLocation, EnteredProductData {}

type Batch = ReturnType<typeof useBatchScan>

/** Takes many scans into one list and books them at the end: goods in, goods out, move A to B. */
export function BatchScan({ navigation, route }: ScreenProps<BatchScanParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const params = route.params ?? {}
  const batch = useBatchScan(navigation, params)
  const { process, counts, location, disposal } = batch
  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        onBackPress={batch.confirmExitProcess}
        showNetworkStatus
        title={process.record?.label || formatMessage(messages.screenTitle)}
        actions={[{ icon: 'menu', testID: 'batch-scan-menu', onPress: openDrawer }]}
      />
      {process.captureLocation && !!location.name && (
        <LocationHeader
          label={formatMessage(process.isMove ? messages.fromLocation : messages.location)}
          locationName={location.name}
          icon="truck"
          onClear={batch.promptForLocation}
          style={styles.location}
          testID="batch-scan-location"
        />
      )}
      {process.isOfflineGoodsIn && (
        <View style={[styles.banner, styles.offlineBanner]}>
          <Icon name="cloud-off" size={16} color={colors.DESTRUCTIVE} />
          <StyledText variant="MEDIUM" type="sm" color={colors.DESTRUCTIVE}>
            {formatMessage(messages.offline)}
          </StyledText>
        </View>
      )}
      {counts.disposalWarningCount > 0 && (
        <View style={styles.banner}>
          <StyledText variant="MEDIUM" type="sm" color={colors.DESTRUCTIVE} style={styles.bannerText}>
            {formatMessage(messages.disposalWarning, { count: counts.disposalWarningCount })}
          </StyledText>
        </View>
      )}
      <ActionTiles {...batch} />
      <ProductDataOffer process={process} params={params} />
      <EntryList {...batch} config={disposal.config} />
      <Footer {...batch} />
      <BatchDialogs {...batch} />
      {batch.isBusy && <BusyOverlay />}
    </ScreenContainer>
  )
}

function ActionTiles({ process, disposal, reader, intake }: Pick<Batch, 'process' | 'disposal' | 'reader' | 'intake'>) {
  const [areSettingsOpen, setAreSettingsOpen] = useState(false)
  const { title, name, captureLocation, processId } = process
  const codeParams = { title, captureLocation, name, isBatch: true, processId }
  const lookOf = (isOn: boolean) => (isOn ? 'primary' : 'tinted')
  const tiles: (ScanActionButtonProps | false)[] = [
    {
      icon: 'circuit-board',
      variant: lookOf(reader.isReading),
      disabled: !reader.isConnected,
      onPress: reader.toggleReader,
      testID: 'batch-scan-rfid',
      accessibilityLabel: 'read RFID tags',
    },
    {
      icon: 'edit-2',
      onPress: () => navigateTo('ManualScan', codeParams),
      testID: 'batch-scan-manual',
      accessibilityLabel: 'enter a barcode',
    },
    {
      icon: 'camera',
      onPress: () => navigateTo('CameraScan', codeParams),
      testID: 'batch-scan-camera',
    },
    !!process.record?.enableBoxMode && {
      icon: 'box',
      variant: lookOf(intake.isBoxMode),
      onPress: intake.toggleBoxMode,
      testID: 'batch-scan-box-mode',
      accessibilityLabel: 'box mode',
    },
    disposal.canCheck && {
      icon: 'circle-alert',
      variant: lookOf(!!disposal.config),
      onPress: disposal.toggle,
      testID: 'batch-scan-disposal-date',
      accessibilityLabel: 'check disposal dates',
    },
    {
      icon: 'settings',
      disabled: !reader.isConnected,
      onPress: () => setAreSettingsOpen(true),
      testID: 'batch-scan-settings',
      accessibilityLabel: 'RFID settings',
    },
  ]
  return (
    <>
      <ScanActionsRow actions={tiles.filter((tile) => !!tile)} />
      <RfidSettingsSheet
        isVisible={areSettingsOpen}
        onRequestClose={() => setAreSettingsOpen(false)}
        testID="batch-scan-rfid-settings"
      />
    </>
  )
}

function ProductDataOffer({ process, params }: Pick<Batch, 'process'> & { params: Partial<BatchScanParams> }) {
  const styles = useStyles(createThemedStyles)
  const isOffered =
    !!process.record?.productDataPropmt && process.fields.some((field) => field.appendToProductData && field._id)
  if (!isOffered) return null
  return (
    <ProductDataButton
      isDone={!!params.productData}
      onPress={() => navigateTo('ProductDataEditor', { ...params, returnScreen: 'BatchScan' })}
      testID="batch-scan-product-data"
      style={styles.productData}
    />
  )
}

const keyOf = ({ tag }: TagGroup) => tag
const HIDDEN_FIELDS = ['epc', 'tid']

/** The photos' address and the token, read once. */
function usePhotoSource() {
  const [source, setSource] = useState<PhotoSource>({})
  useEffect(() => {
    Promise.all([getInventoryApiUrl(), readToken()])
      .then(([baseUrl, authToken]) => setSource({ baseUrl, authToken }))
      .catch((error) => console.log('[usePhotoSource]', error))
  }, [])
  return source
}

/** The rows, and the sheets that a row opens. */
function EntryList(props: Batch & { config: Batch['disposal']['config'] }) {
  const { process, groups, dispatch, removeEntry, identifyLeftovers, openAddNewItem, confirmRemoveTag, config } = props
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const photos = usePhotoSource()
  const openRowRef: OpenRowRef = useRef(null)
  const [selectedTag, setSelectedTag] = useState<string>()
  const [located, setLocated] = useState<{ entry: ScanEntry; isOpen: boolean }>()

  const openRow = useCallback(
    (tag: string) => {
      setSelectedTag(tag)
      identifyLeftovers()
    },
    [identifyLeftovers],
  )
  const canAddDetails = process.canCreateItems && !process.isGoodsOut && !process.isMove && !process.isOfflineGoodsIn
  const renderItem = useCallback(
    ({ item: group }: { item: TagGroup }) => (
      // A row that is reused for another tag must not keep its swipe.
      <BatchRow
        key={group.tag}
        group={group}
        photos={photos}
        openRowRef={openRowRef}
        onPress={openRow}
        onRemove={confirmRemoveTag}
        onAddDetails={canAddDetails ? openAddNewItem : undefined}
      />
    ),
    [photos, openRow, confirmRemoveTag, openAddNewItem, canAddDetails],
  )

  const selected = selectedTag === undefined ? undefined : groups.find(({ tag }) => tag === selectedTag)
  if (selectedTag !== undefined && !selected) setSelectedTag(undefined)
  const { isMove } = process
  const cards = useMemo(
    () =>
      toVariantCards(selected?.items ?? [], {
        isMove,
        disposalConfig: config,
        variantNotFoundText: formatMessage(messages.variantNotFound),
        dispatch,
        removeEntry,
        onLocate: (entry) => setLocated({ entry, isOpen: true }),
      }),
    [selected, isMove, config, dispatch, removeEntry, formatMessage],
  )
  return (
    <View style={styles.list}>
      {groups.length ? (
        <FlashList
          data={groups}
          keyExtractor={keyOf}
          renderItem={renderItem}
          drawDistance={400}
          maintainVisibleContentPosition={{ disabled: true }}
        />
      ) : (
        <View style={styles.empty}>
          <View style={styles.emptyIcon}>
            <Icon name="scan-barcode" size={32} color={colors.PRIMARY} />
          </View>
          <StyledText variant="SEMIBOLD" color={colors.FOREGROUND} textAlign="center">
            {formatMessage(messages.emptyTitle)}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.emptyHint}>
            {formatMessage(messages.emptyHint)}
          </StyledText>
        </View>
      )}
      <VariantsSummarySheet
        isVisible={!!selected}
        onRequestClose={() => setSelectedTag(undefined)}
        items={cards}
        title={selected?.items[0]?.name || selected?.tag}
        fields={process.fields}
        skipGs1Keys={HIDDEN_FIELDS}
        testID="batch-scan-variants-sheet"
      />
      <LocateVariantModal
        visible={!!located?.isOpen}
        item={located?.entry}
        onRequestClose={() => setLocated(located && { ...located, isOpen: false })}
      />
    </View>
  )
}

/** The buttons that end the batch, and what it adds up to. */
function Footer(batch: Batch) {
  const { process, groups, counts, location, submission, move } = batch
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const isDone = isAllMoved(counts)
  const [label, onPress] = isDone
    ? [messages.done, batch.goBack]
    : process.isMove
      ? [messages.continue, move.handleMoveToLocation]
      : [messages.enter, submission.handleBatchEnter]
  return (
    <View style={styles.foot}>
      {counts.entryCount > 0 && (
        <ScanFooterButtons
          outlineButton={{
            icon: 'eraser',
            label: formatMessage(isDone ? messages.repeat : messages.clear),
            onPress: batch.clearAllScans,
            testID: 'batch-scan-clear',
          }}
          solidButton={
            canOfferEnding(counts, process, location.name)
              ? {
                  icon: 'circle-check',
                  label: formatMessage(label),
                  onPress,
                  disabled: !isReadyToEnd(counts, process),
                  loading: batch.isBusy,
                  testID: 'batch-scan-enter',
                }
              : undefined
          }
        />
      )}
      <View style={styles.counterRow}>
        <View style={styles.infoSpace} />
        <StyledText
          type="sm"
          variant="MEDIUM"
          color={colors.FOREGROUND}
          textAlign="center"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={styles.counter}
          testID="batch-scan-counter"
        >
          {formatMessage(messages.counter, { items: groups.length, qty: counts.totalQty })}
        </StyledText>
        <InfoButton counts={counts} />
      </View>
    </View>
  )
}

function InfoButton({ counts }: { counts: ListCounts }) {
  const nameAction = useActionName()
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const [isOpen, setIsOpen] = useState(false)
  const { disposalWarningCount, noDisposalDateCount, notFoundCount, variantNotFoundCount } = counts
  const hasWarnings = disposalWarningCount + notFoundCount + variantNotFoundCount > 0
  const lines = [
    { message: messages.disposalWarning, count: disposalWarningCount - noDisposalDateCount },
    { message: messages.noDisposalDate, count: noDisposalDateCount },
    { message: messages.cannotBeFound, count: notFoundCount + variantNotFoundCount },
  ]
    .filter(({ count }) => count > 0)
    .map(({ message, count }) => `• ${formatMessage(message, { count })}`)
  const close = () => setIsOpen(false)
  return (
    <>
      <Pressable
        role="button"
        accessibilityLabel={nameAction('moreInfo')}
        accessibilityState={{ disabled: !hasWarnings }}
        disabled={!hasWarnings}
        hitSlop={6}
        onPress={() => setIsOpen(true)}
        testID="batch-scan-info"
        style={[styles.info, hasWarnings && styles.infoWarned]}
      >
        <Icon name="info" size={18} color={hasWarnings ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND} />
      </Pressable>
      <ConfirmPopup
        isVisible={isOpen}
        title={formatMessage(messages.attention)}
        message={lines.join('\n') || formatMessage(messages.proceed)}
        icon={hasWarnings ? 'triangle-alert' : 'info'}
        variant={hasWarnings ? 'destructive' : 'primary'}
        hideCancel
        confirmLabel={formatMessage(messages.close)}
        onConfirm={close}
        onRequestClose={close}
      />
    </>
  )
}
