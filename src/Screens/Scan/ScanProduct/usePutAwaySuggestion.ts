/*
 * Asks the service for a put-away location whenever the hook is wanted and has both a barcode and
 * a quantity, and returns the answer as one display string with a loading flag. A failure raises
 * an alert and leaves the string empty.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { getGuidedPutAwayLocation } from '@/api/inventory'
import { showAlert } from '@/dialogs'
import { takeAnswer } from '@/utils/takeAnswer'
import { messages } from './messages'

interface Options {
  isWanted: boolean
  barcode?: string
  quantity?: number
}

/** Where the service would put the item, or why it has no answer. */
export function usePutAwaySuggestion({ isWanted, barcode, quantity }: Options) {
  const { formatMessage } = useIntl()
  const [suggestion, setSuggestion] = useState('')
  const [isLoading, setIsLoading] = useState(false)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another language does not ask again
  useEffect(() => {
    // A quantity of 0 counts as missing, so no request is made.
    if (!isWanted || !barcode || !quantity) return
    setIsLoading(true)
    const drop = takeAnswer(
      getGuidedPutAwayLocation(barcode, quantity),
      (reply) => {
        // A location's name wins over a message; a reply with neither gives '', which hides the
        // card.
        setSuggestion(typeof reply === 'string' ? reply : reply?.name || reply?.message || '')
        setIsLoading(false)
      },
      (error) => {
        showAlert({ title: formatMessage(messages.attention), message: getFailureText(error) })
        setIsLoading(false)
      },
    )
    return () => {
      drop()
      setSuggestion('')
      setIsLoading(false)
    }
  }, [isWanted, barcode, quantity])

  return { suggestion, isLoading }
}
