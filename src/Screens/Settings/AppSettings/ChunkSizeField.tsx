/*
 * Edits the chunk size as free text and passes it on as a number once the field loses focus. The
 * text is local state, so a half-typed number never reaches the store.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { CHUNK_VALUES } from '@/constants'
import { messages } from './messages'
import { isChunkSizeText } from './settings'

interface ChunkSizeFieldProps {
  chunkSize: number | undefined
  onChange: (chunkSize: number) => void
}

/** Stored when the field is left; an empty field leaves the stored size alone. */
export function ChunkSizeField({ chunkSize = CHUNK_VALUES.DEFAULT, onChange }: ChunkSizeFieldProps) {
  const { formatMessage } = useIntl()
  const [text, setText] = useState(String(chunkSize))
  // Brings the text back in line when the stored size changes from outside, as a reset does.
  useEffect(() => setText(String(chunkSize)), [chunkSize])
  const store = () => {
    const value = Number(text)
    // Number('') is 0, so an empty field ends here.
    if (value <= 0) return
    // The effect can't do this alone: with 7 already stored, chunkSize wouldn't change and "007"
    // would stay.
    setText(String(value)) // "007" is stored as 7
    onChange(value)
  }
  const bounds = `${formatMessage(messages.min)}${CHUNK_VALUES.MIN}  •  ${formatMessage(messages.max)}${CHUNK_VALUES.MAX}`
  return (
    <AppTextInput
      label={formatMessage(messages.chunkSize)}
      helper={`${formatMessage(messages.chunkSizeDesc)}\n${bounds}`}
      value={text}
      onChangeText={(next) => isChunkSizeText(next) && setText(next)}
      onBlur={store}
      keyboardType="numeric"
      clearable={false}
    />
  )
}
