/*
 * Draws the outcome of a card check from its one prop and keeps no state of its own. With a card
 * it shows the holder, the meals against the allowance and a picture; without one, both values ask
 * for a scan and the picture is left out. The card's isExceeded picks the sentence, its colour and
 * the picture together, so the three cannot disagree.
 */
import { useIntl } from 'react-intl'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { DOTS, PropertyParts } from '@/Components/Property/PropertyParts'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { NamedColors, NamedFonts, scale } from '@/theme'
import type { CheckedCard } from './cardCheck'
import { messages } from './messages'

/** Whose card was scanned and whether it may have another meal. */
export function CardPanel({ card }: { card?: CheckedCard }) {
  const { formatMessage } = useIntl()
  const pleaseScan = formatMessage(messages.pleaseScan)
  // The capitalised keys are the placeholder names offered to the message text, so they must stay
  // as the texts spell them. readCardCheck sets isExceeded as soon as the allowance is used up: 3
  // meals of 3 already pick the exceeded sentence.
  const getFooterData = ({ consumed, allowance, isExceeded }: CheckedCard) =>
    formatMessage(isExceeded ? messages.exceeded : messages.notExceeded, { Consumed: consumed, Allowance: allowance })
  return (
    <ScanStepParts.ScrollBody>
      <ScanStepParts.Body aria-live="polite">
        <PropertyParts.Key>{formatMessage(messages.customerName)}</PropertyParts.Key>
        <Text style={styles.value} testID="card-holder">
          {card ? card.holder : pleaseScan}
        </Text>
        <PropertyParts.Key>{formatMessage(messages.consumed)}</PropertyParts.Key>
        <Text style={[styles.value, card?.isExceeded && styles.exceeded]} testID="card-meals">
          {card ? getFooterData(card) : pleaseScan}
        </Text>
        <PropertyParts.DashContainer>{DOTS}</PropertyParts.DashContainer>
        <View style={styles.pictureArea}>
          {card && <Image source={card.isExceeded ? Images.CheckError : Images.CheckSuccess} style={styles.picture} />}
        </View>
      </ScanStepParts.Body>
    </ScanStepParts.ScrollBody>
  )
}

/**
 * The picture area is 135 high around a picture of 125 whether or not a card is shown, so the
 * layout does not jump when one appears.
 */
const styles = StyleSheet.create({
  value: {
    marginTop: scale(4),
    marginBottom: scale(18),
    fontFamily: NamedFonts.bold,
    fontSize: scale(20),
    color: NamedColors.Blue_1,
  },
  exceeded: { color: NamedColors.Red_1 },
  pictureArea: { height: scale(135), marginTop: scale(18), alignItems: 'center', justifyContent: 'center' },
  picture: { width: scale(125), height: scale(125) },
})
