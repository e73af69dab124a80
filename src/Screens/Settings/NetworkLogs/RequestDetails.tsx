/*
 * Shows one logged request in a sheet, with what was sent above what came back. The entry alone
 * decides whether the sheet is visible, so the parent closes it by passing undefined.
 */
import { useIntl } from 'react-intl'
import { Text, View } from 'react-native'
import { Sheet } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { headerLines } from '@/platform/http/requestLog'
import type { LoggedRequest } from '@/platform/http/types'
import { layOutBody } from './filterLog'
import { messages } from './messages'
import { createStyles } from './styles'

/**
 * An empty list of lines joins to '', which section then leaves out.
 */
const toLines = (headers?: Record<string, string>) => headerLines(headers).join('\n')

/**
 * onRequestClose only asks; the parent has to clear the entry.
 */
interface RequestDetailsProps {
  entry: LoggedRequest | undefined
  onRequestClose: () => void
}

export function RequestDetails({ entry, onRequestClose }: RequestDetailsProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Puts a heading over selectable blocks of text and drops missing or empty ones. A GET without a
  // body thus shows just its address and headers.
  const section = (title: string, ...texts: (string | undefined)[]) => (
    <>
      <StyledText variant="SEMIBOLD" type="sm" color={colors.FOREGROUND} accessibilityRole="header">
        {title}
      </StyledText>
      {texts.filter(Boolean).map((text, index) => (
        <Text key={index} selectable style={styles.code}>
          {text}
        </Text>
      ))}
    </>
  )
  // Without a status the second heading says that there was no reply, and the error, if any, comes
  // first beneath it. Bodies are laid out only when present.
  return (
    <Sheet
      isVisible={!!entry}
      onRequestClose={onRequestClose}
      title={entry && `${entry.method} ${entry.status ?? ''}`}
      height={0.85}
    >
      {entry && (
        <View style={styles.details}>
          {section(
            formatMessage(messages.request),
            entry.url,
            toLines(entry.requestHeaders),
            entry.requestBody && layOutBody(entry.requestBody),
          )}
          {section(
            formatMessage(entry.status ? messages.reply : messages.noReply),
            entry.error,
            toLines(entry.responseHeaders),
            entry.responseBody && layOutBody(entry.responseBody),
          )}
        </View>
      )}
    </Sheet>
  )
}
