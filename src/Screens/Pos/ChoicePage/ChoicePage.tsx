/*
 * Draws a full page with a picture, an optional heading and two buttons, and leaves to the caller
 * what they say and do. It keeps no state: a press goes straight to the `onPress` of its choice.
 */
import { Image, ImageBackground, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { Images } from '@/Components/Images/Images'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface Choice {
  label: string
  onPress: () => void
}

/**
 * `green` and `red` fix only colour and position, green first. A missing or empty `heading` leaves
 * out its text element altogether.
 */
interface ChoicePageProps {
  picture: ImageSourcePropType
  heading?: string
  green: Choice
  red: Choice
}

/** Two ways on, side by side over the dimmed picture of an event. */
export const ChoicePage = ({ picture, heading, green, red }: ChoicePageProps) => (
  <ImageBackground source={Images.Event} style={styles.page} imageStyle={styles.backdrop}>
    <View style={styles.veil}>
      <Image source={picture} resizeMode="contain" style={styles.picture} />
      {!!heading && (
        <Text role="heading" style={styles.heading}>
          {heading}
        </Text>
      )}
      <View style={styles.buttons}>
        <Button backgroundColor="Green_1" onPress={green.onPress}>
          {green.label}
        </Button>
        <Button backgroundColor="Red_1" onPress={red.onPress}>
          {red.label}
        </Button>
      </View>
    </View>
  </ImageBackground>
)

/**
 * The veil fills the page with black at 40 percent, which dims the backdrop but not the content
 * above it. The button row stops growing at a width of 560.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  backdrop: { width: '100%', height: '100%' },
  veil: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(32),
    padding: scale(12),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  picture: { width: scale(110), height: scale(110) },
  heading: { fontFamily: NamedFonts.regular, fontSize: scale(30), color: NamedColors.white, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: scale(12), width: '100%', maxWidth: 560 },
})
