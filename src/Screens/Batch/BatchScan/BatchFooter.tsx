/*
 * Draws the bottom of the scan screen: the clearing and ending buttons, the counter line, and an
 * info button that explains the warnings. Everything is derived on each render from the counts
 * that the scanning hook supplies, and the only state held here is whether the explanation is
 * open. The helpers from the footer module decide whether ending is offered at all and whether it
 * can be pressed yet, while this code picks the label and the handler to go with it.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { ConfirmPopup } from '@/Components/ConfirmPopup/ConfirmPopup'
import { Icon } from '@/Components/Icon/Icon'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { canOfferEnding, isAllMoved, isReadyToEnd } from './footer'
import { messages } from './messages'
import { createThemedStyles } from './styles'
import type { ListCounts } from './tagGroups'
import type { Batch } from './useBatchScan'

/** The buttons that end the batch, and what it adds up to. */
export function BatchFooter(batch: Batch) {
  const { process, groups, counts, location, submission, move } = batch
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const isDone = isAllMoved(counts)
  // Label and handler are chosen as a pair so that they cannot drift apart. The test for a
  // finished batch comes before the one for a move: a move with all its entries moved offers done,
  // and one with entries still to go offers continue. The same flag turns the clearing button from
  // clear into repeat, though its handler stays the same.
  const [label, onPress] = isDone
    ? [messages.done, batch.handleDone]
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

/**
 * Lists what is wrong with the batch, one line for each kind of problem. The button is disabled
 * while there is nothing to warn of, so the popup can be opened only when at least one count is
 * above zero.
 */
function InfoButton({ counts }: { counts: ListCounts }) {
  const nameAction = useActionName()
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const [isOpen, setIsOpen] = useState(false)
  const { disposalWarningCount, noDisposalDateCount, notFoundCount, variantNotFoundCount } = counts
  // Units without a disposal date are left out of this sum because they are already part of the
  // disposal warnings, as the subtraction below relies on.
  const hasWarnings = disposalWarningCount + notFoundCount + variantNotFoundCount > 0
  // Each disposal warning is told once: with 5 warnings of which 2 have no date, the first line
  // says 3 and the second says 2. If all 5 lacked a date, the first count would be 0 and its line
  // would be dropped. Should every line vanish while the popup is open, the message falls back to
  // the proceed text.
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
