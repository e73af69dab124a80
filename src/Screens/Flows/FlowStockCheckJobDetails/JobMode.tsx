import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import {
  type ExpiryFilter,
  getInventoryDetails,
  getVariantsForItem,
  type ItemVariant,
  type StockCheckListRow,
} from '@/database/aggregates'
import type { ExpiryClass } from '@/database/expiryClass'
import { removeItem, removeVariant } from '@/database/jobStore'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { CountStatistics } from '../CountParts/CountStatistics'
import { CountFrame, type ModeProps } from './CountFrame'
import { isReadOf } from './isReadOf'
import { JobTabs, TABS } from './JobTabs'
import { messages } from './messages'
import { StockCheckVariantsModal } from './StockCheckVariantsModal'
import { useJobCount } from './useJobCount'
import { useJobScans } from './useJobScans'

/** The count against expected stock: what is still missing, what is found, and what should not be there. */
export function JobMode(props: ModeProps) {
  const { flow, job } = props
  const { formatMessage } = useIntl()
  const jobCount = useJobCount(flow._id, job._id)
  const { count, aggregates, expiryFilter, filterByFields, showAfter } = jobCount
  const scans = useJobScans(count)
  const isReaderConnected = useAppSelector((state) => !!state.rfid.connectedDevice)
  const [isRfidSheetOpen, setIsRfidSheetOpen] = useState(false)

  const [pressed, setPressed] = useState<StockCheckListRow>()
  const selected = pressed && aggregates[pressed.type].find(({ id }) => id === pressed.id)
  if (pressed && !selected) setPressed(undefined)
  const stored = useStoredVariants(selected, expiryFilter)
  const tab = TABS.find(({ type }) => type === selected?.type)
  const deleteRow = useEvent((row: StockCheckListRow) =>
    showAfter(removeItem(row).then((variants) => scans.freeTags((read) => isReadOf(read, variants, true)))),
  )
  const onRemoveVariant = (variant: ItemVariant) => {
    const isLast = stored?.variants.length === 1
    showAfter(removeVariant(variant).then(() => scans.freeTags((read) => isReadOf(read, [variant], isLast))))
  }

  return (
    <CountFrame
      {...props}
      count={count}
      scans={scans}
      onFilter={filterByFields}
      tile={{
        icon: 'settings',
        disabled: !isReaderConnected,
        onPress: () => setIsRfidSheetOpen(true),
        testID: 'stockcheck-action-rfid-settings',
      }}
    >
      <Statistics {...jobCount} />
      <JobTabs aggregates={aggregates} isLoaded={count.status === 'ready'} onPress={setPressed} onDelete={deleteRow} />
      <StockCheckVariantsModal
        title={tab && formatMessage(tab.title)}
        selectedItem={selected && { ...selected, inventoryDetails: stored?.details }}
        variants={stored?.variants}
        onRequestClose={() => setPressed(undefined)}
        onRemovePress={selected?.type === 'incomplete' ? undefined : onRemoveVariant}
      />
      <RfidSettingsSheet
        isVisible={isRfidSheetOpen}
        onRequestClose={() => setIsRfidSheetOpen(false)}
        testID="stockcheck-rfid-settings"
      />
    </CountFrame>
  )
}

/** What the tables hold of a row; read again with every new count, and never that of the row before. */
function useStoredVariants(row: StockCheckListRow | undefined, filter: ExpiryFilter) {
  const alerts = useAppSelector((state) => state.application.data?.warningAlertConfig)
  const [stored, setStored] = useState<{ id: string; variants: ItemVariant[]; details?: string }>()
  useEffect(() => {
    if (!row) return
    const { id, tag, type } = row
    Promise.all([getVariantsForItem(tag, type, filter, alerts), getInventoryDetails(id)])
      .then(([variants, details]) => setStored({ id, variants, details }))
      .catch((error) => {
        console.log('[getVariantsForItem]', error)
        setStored((before) => (before?.id === id ? before : { id, variants: [] }))
      })
  }, [row, filter, alerts])
  return stored?.id === row?.id ? stored : undefined
}

function Statistics({ aggregates, expiryFilter, filterByExpiry, hasExpiryAlerts }: ReturnType<typeof useJobCount>) {
  const { total, allCritical, allWarning } = aggregates
  const percent = total.incomplete ? Math.round((100 * total.complete) / total.incomplete) : 0
  const sum = ({ incomplete, complete, extra }: typeof total) => incomplete + complete + extra
  const toggle = (name: ExpiryClass) => filterByExpiry({ ...expiryFilter, [name]: !expiryFilter[name] })
  return (
    <View style={styles.statistics}>
      <CountStatistics
        texts={messages}
        percent={percent}
        alerts={{ critical: sum(allCritical), warning: sum(allWarning) }}
        filter={expiryFilter}
        onToggle={hasExpiryAlerts ? toggle : undefined}
        testID="stockcheck"
      />
    </View>
  )
}

const styles = StyleSheet.create({ statistics: { marginHorizontal: SPACING[4] } })
