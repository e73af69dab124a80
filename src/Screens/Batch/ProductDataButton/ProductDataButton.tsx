/*
 * Offers a right-aligned text button that leads to entering product data, or draws nothing when
 * the hook says the process does not offer it. It neither holds nor checks the data: the caller
 * opens the editor and says whether anything was added.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { messages } from '@/Components/ProductDataButton/messages'
import type { Process } from '@/constants'
import { useIsProductDataOffered } from '@/Screens/Batch/useIsProductDataOffered'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface ProductDataButtonProps {
  process?: Process
  /**
   * Turns the text green and puts a note in brackets after it; the button can still be pressed.
   */
  isAdded: boolean
  onPress: () => void
}

/** The way to the product data, where the process asks for them and the tenant has fields for them. */
export function ProductDataButton({ process, isAdded, onPress }: ProductDataButtonProps) {
  const { formatMessage } = useIntl()
  // Called before the early return, as hooks have to run in the same order on every render.
  const isOffered = useIsProductDataOffered(process)
  if (!isOffered) return null
  return (
    <View style={styles.band}>
      <Pressable role="button" hitSlop={4} onPress={onPress} style={styles.button}>
        <Text style={[styles.text, isAdded && styles.added]}>
          {formatMessage(messages.enterProductData)}
          {isAdded && ` (${formatMessage(messages.added)})`}
        </Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { alignItems: 'flex-end', paddingRight: scale(32), backgroundColor: NamedColors.LightGray },
  button: { minHeight: scale(40), justifyContent: 'center' },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Blue_1 },
  added: { color: NamedColors.Green_1 },
})
