/*
 * Draws one chunk of an expanded task as a row of its own: number, retries and size, the failure
 * text if there is one, and a status mark. The component is memoised, so it rests while `chunk`,
 * `size` and `isLast` stay the same, which the rows kept by `toRows` provide for.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { alert } from '@/platform/alert'
import { ErrorLine } from './ErrorLine'
import { messages } from './messages'
import { StatusMark } from './StatusMark'
import { createStyles } from './styles'
import { getFailure, type SyncChunk } from './syncRows'

interface ChunkItemProps {
  chunk: SyncChunk
  /**
   * Number of items, passed separately because `SyncChunk` leaves the items themselves out.
   */
  size: number
  isLast: boolean
}

export const ChunkItem = memo(function ChunkItem({ chunk, size, isLast }: ChunkItemProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // A count of 1 shows no retry text, nor does the 0 that chunks of finished tasks carry; 3 reads
  // as 2 retries.
  const retryCount = chunk.retries - 1
  const failure = getFailure(chunk)
  // The row cuts the text to one line, so the whole of it goes into a dialog.
  const showMessage = (message: string) =>
    alert(formatMessage(messages.chunkShowMore), message, [{ text: formatMessage(messages.chunkClose) }])
  return (
    <View style={[styles.part, styles.chunk, isLast && styles.bottom]}>
      <View style={styles.lines}>
        <StyledText type="sm" color={colors.CARD_FOREGROUND}>
          {formatMessage(messages.chunkNumber, { number: chunk.index + 1 })}
          {retryCount > 0 && (
            <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
              {` ${formatMessage(messages.chunkRetry, { count: retryCount })}`}
            </StyledText>
          )}
          {`  ${formatMessage(messages.chunkSize, { size })}`}
        </StyledText>
        {!!failure && (
          <ErrorLine
            prefix={formatMessage(messages.chunkError)}
            message={failure}
            moreLabel={formatMessage(messages.chunkShowMore)}
            onMore={() => showMessage(failure)}
          />
        )}
      </View>
      <StatusMark work={chunk} size={18} />
    </View>
  )
})
