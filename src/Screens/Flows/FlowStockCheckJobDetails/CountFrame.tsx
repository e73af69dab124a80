import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { FiltersModal } from '@/Components/FiltersModal/FiltersModal'
import type { ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScanLocationChip } from '@/Components/ScanLocationChip/ScanLocationChip'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import type { Flow, FlowStockCheckJob } from '@/constants'
import type { FieldFilter } from '@/database/aggregates'
import { commonMessages } from '@/i18n'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { RADIUS, SPACING } from '@/theme'
import { getScanTiles } from '../CountParts/getScanTiles'
import { ExitConfirmationModal } from '../ExitConfirmationModal/ExitConfirmationModal'
import type { Count } from './count'
import { messages } from './messages'
import { useJobEnding } from './useJobEnding'
import { useJobLocation } from './useJobLocation'
import type { JobScans } from './useJobScans'
import { useTypeFilter } from './useTypeFilter'
import { WriteOffReason } from './WriteOffReason'

export interface ModeProps {
  navigation: ScreenNavigation
  job: FlowStockCheckJob
  flow: Flow
}

interface CountFrameProps extends ModeProps {
  count: Count
  scans: JobScans
  /** after the three ways to scan */
  tile: ScanActionButtonProps
  onFilter?: (filter: FieldFilter) => void
  children: ReactNode
}

/** All that both kinds of count have around their lists. */
export function CountFrame({ navigation, job, flow, count, scans, tile, onFilter, children }: CountFrameProps) {
  const { formatMessage } = useIntl()
  const isFocused = useIsFocused()
  const location = useJobLocation(navigation, flow, count, scans)
  const ending = useJobEnding({ flow, jobId: job._id, count, scans, location })
  const filter = useTypeFilter(flow, onFilter)
  const { reader, openManualEntry, openCamera } = scans
  const tiles = [...getScanTiles({ ...reader, openManualEntry, openCamera }, 'stockcheck'), tile]
  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        onBackPress={ending.askToLeave}
        title={job.stockCheckName || formatMessage(messages.scanItems)}
        showNetworkStatus
        actions={[...filter.actions, { icon: 'menu', onPress: openDrawer, testID: 'stockcheck-menu' }]}
      />
      {!!location.barcode && (
        <ScanLocationChip
          label={location.barcode}
          onClear={location.confirmChange}
          style={styles.location}
          testID="stockcheck-location"
        />
      )}
      {ending.writeOff.reasons.length > 0 && (
        <WriteOffReason {...ending.writeOff} canAsk={isFocused && !!location.barcode} />
      )}
      <ScanActionsRow actions={tiles} />
      {!!count.error && <LoadFailure text={count.error} onRetry={location.retry} />}
      {children}
      <ScanFooterButtons
        style={styles.footer}
        outlineButton={{
          icon: 'eraser',
          label: formatMessage(messages.clear),
          onPress: location.confirmClear,
          testID: 'stockcheck-clear',
        }}
        solidButton={{
          icon: 'circle-check',
          label: formatMessage(messages.enter),
          onPress: ending.askToSubmit,
          disabled: !count.canSubmit,
          loading: ending.isSubmitting,
          testID: 'stockcheck-enter',
        }}
      />
      <FiltersModal {...filter.sheet} />
      <ExitConfirmationModal {...ending.dialog} />
      {(ending.isSubmitting || count.isFiltering || count.status === 'loading') && <BusyOverlay />}
    </ScreenContainer>
  )
}

function LoadFailure({ text, onRetry }: { text: string; onRetry: () => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  return (
    <View role="alert" style={[styles.failure, { backgroundColor: `${colors.DESTRUCTIVE}14` }]}>
      <StyledText type="sm" color={colors.DESTRUCTIVE} numberOfLines={3} style={styles.failureText}>
        {text}
      </StyledText>
      <AppButton look="plain" label={formatMessage(commonMessages.retry)} onPress={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  location: { marginHorizontal: SPACING[4] },
  footer: { paddingHorizontal: SPACING[4], paddingVertical: SPACING[3] },
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: SPACING[4],
    marginBottom: SPACING[2],
    borderRadius: RADIUS.FIELD,
  },
  failureText: { flex: 1, padding: SPACING[3] },
})
