/*
 * Shows the log that the HTTP layer keeps and lets the user search, filter, pause, clear and share
 * it. The entries live in requestLog, outside React, and arrive through useSyncExternalStore; the
 * screen itself holds just the filter and the id of the opened request. Entries pass through
 * filterLog into the list, and a tapped row opens its details in a sheet.
 */
import { memo, useCallback, useMemo, useState, useSyncExternalStore } from 'react'
import { useIntl } from 'react-intl'
import { FlatList, Pressable, ScrollView, View } from 'react-native'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { commonMessages, globalIntl } from '@/i18n'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { requestLog } from '@/platform/http'
import type { LoggedRequest } from '@/platform/http/types'
import { shareText } from '@/platform/links'
import { toast } from '@/platform/toast'
import { DrawerScreen } from '../DrawerScreen'
import { filterLog, type LogFilter, METHODS, OUTCOMES } from './filterLog'
import { messages } from './messages'
import { RequestDetails } from './RequestDetails'
import { createStyles } from './styles'

/**
 * Subscribes to nothing and returns an unsubscribe that does nothing. It lives outside the
 * component to keep one identity; a new function on each render would make React subscribe again
 * each time.
 */
const ignoreChanges = () => () => {}

/**
 * Shares the text of the whole log, not of the filtered list. It needs nothing from the component,
 * so a failure is worded through globalIntl.
 */
const share = () => {
  shareText('network-log', requestLog.toText()).catch((error) => {
    console.log('[NetworkLogs]', error)
    toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
  })
}

/** The requests the app has made, newest first, for whoever looks into a problem on the handheld. */
export function NetworkLogs() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The drawer keeps the screen once it was opened: out of sight, it must not be drawn again for every request.
  const subscribe = useIsScreenActive() ? requestLog.subscribe : ignoreChanges
  // When the screen becomes active again, subscribe changes; React then subscribes anew and reads
  // the entries again, so requests made meanwhile appear. getEntries must return the same array
  // until the log changes, or React would keep rendering.
  const entries = useSyncExternalStore(subscribe, requestLog.getEntries)
  const isPaused = useSyncExternalStore(subscribe, requestLog.isPaused)
  // A missing method or outcome means no restriction on it.
  const [filter, setFilter] = useState<LogFilter>({ search: '' })
  // Holds the id rather than the entry, so the sheet shows the entry's latest state, looked up in
  // the full log. A filter that hides the row therefore doesn't close the sheet, but clearing the
  // log does.
  const [openId, setOpenId] = useState<number>()
  // Opening a request or pausing leaves entries and filter as they were, so the filter isn't run
  // again.
  const shown = useMemo(() => filterLog(entries, filter), [entries, filter])
  // Keeps one identity between renders; a fresh function each time would defeat the memo around
  // RequestRow.
  const openEntry = useCallback((entry: LoggedRequest) => setOpenId(entry.id), [])

  // Lays part over the present filter, so a chip for GET keeps the search and the outcome. Tapping
  // an active method or outcome chip passes undefined and lifts that restriction. The "All" chip
  // lifts both but leaves the search text, and is active only when neither is set.
  const chip = (label: string, isActive: boolean, part: Partial<LogFilter>) => (
    <Pressable
      key={label}
      accessibilityRole="button"
      accessibilityState={{ selected: isActive }}
      hitSlop={4}
      onPress={() => setFilter({ ...filter, ...part })}
      style={[styles.chip, isActive && styles.chipActive]}
    >
      <StyledText type="xs" color={isActive ? colors.PRIMARY : colors.FOREGROUND}>
        {label}
      </StyledText>
    </Pressable>
  )
  // Outcomes are the first digit of a status, so '4' reads "4xx", or the word 'failed', which is
  // translated.
  const outcomeLabel = (outcome: string) => (outcome === 'failed' ? formatMessage(messages.failed) : `${outcome}xx`)

  return (
    <DrawerScreen title={messages.title} menuTestID="network-logs-menu">
      <View style={styles.tools}>
        <View style={styles.toolRow}>
          <AppSearchInput
            containerStyle={styles.search}
            placeholder={formatMessage(messages.search)}
            value={filter.search}
            onChangeText={(search) => setFilter({ ...filter, search })}
          />
          <AppIconButton
            icon={isPaused ? 'play' : 'pause'}
            accessibilityLabel={formatMessage(isPaused ? messages.resume : messages.pause)}
            onPress={() => requestLog.setPaused(!isPaused)}
          />
          <AppIconButton icon="trash-2" accessibilityLabel={formatMessage(messages.clear)} onPress={requestLog.clear} />
          <AppIconButton icon="share-2" accessibilityLabel={formatMessage(messages.share)} onPress={share} />
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
          {chip(formatMessage(messages.all), !filter.method && !filter.outcome, {
            method: undefined,
            outcome: undefined,
          })}
          {METHODS.map((method) =>
            chip(method, filter.method === method, { method: filter.method === method ? undefined : method }),
          )}
          {OUTCOMES.map((outcome) =>
            chip(outcomeLabel(outcome), filter.outcome === outcome, {
              outcome: filter.outcome === outcome ? undefined : outcome,
            }),
          )}
        </ScrollView>
      </View>
      <FlatList
        style={styles.list}
        data={shown}
        keyExtractor={(entry) => String(entry.id)}
        renderItem={({ item }) => <RequestRow entry={item} onPress={openEntry} />}
        ListEmptyComponent={
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.empty}>
            {formatMessage(messages.empty)}
          </StyledText>
        }
      />
      <RequestDetails
        entry={entries.find((entry) => entry.id === openId)}
        onRequestClose={() => setOpenId(undefined)}
      />
    </DrawerScreen>
  )
}

/**
 * onPress receives the entry, so all rows can share a single handler.
 */
interface RequestRowProps {
  entry: LoggedRequest
  onPress: (entry: LoggedRequest) => void
}

/**
 * Skips drawing while entry and onPress stay the same, so a new request needn't redraw the rows
 * already listed. This counts on a changed request arriving as a new object.
 */
const RequestRow = memo(function RequestRow({ entry, onPress }: RequestRowProps) {
  const { formatTime } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { method, url, status, error, startedAt, durationMs } = entry
  // A status from 400 up is a failure, as is an error without a status. A request still under way
  // has neither: it counts as 0 here, shows "…" and isn't colored as failed.
  const isFailure = !!error || (status ?? 0) >= 400
  const time = formatTime(startedAt, { hour: '2-digit', minute: '2-digit', second: '2-digit' })
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(entry)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <StyledText
        variant="MEDIUM"
        type="sm"
        color={isFailure ? colors.DESTRUCTIVE : colors.SUCCESS}
        style={styles.status}
      >
        {status ?? (error ? '✕' : '…')}
      </StyledText>
      <View style={styles.address}>
        <StyledText type="xs" color={colors.FOREGROUND} numberOfLines={1}>
          {`${method} ${url.replace(/^\w+:\/\/[^/]+/, '')}`}
        </StyledText>
        <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
          {durationMs === undefined ? time : `${time}  •  ${durationMs} ms`}
        </StyledText>
      </View>
    </Pressable>
  )
})
