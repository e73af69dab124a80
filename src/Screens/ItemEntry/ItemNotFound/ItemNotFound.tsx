/*
 * Puts a yes-or-no question between a scan that found nothing and the form for a new item. Yes
 * passes the route's parameters on to that form unchanged, and cancel returns to the screen
 * before. It keeps no state of its own.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import { AttentionPage } from '@/Components/AttentionPage/AttentionPage'
import { Button } from '@/Components/Button/Button'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { ProcessRouteParams } from '@/constants'
import type { ChosenLocation, EnteredProductData, ReturnParams, ScannedCode } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

/**
 * The whole object goes on to AddNewItem, so what that form needs from the scan has to travel
 * through here.
 */
export interface ItemNotFoundParams
  extends ProcessRouteParams,
    ScannedCode,
    ChosenLocation,
    EnteredProductData,
    ReturnParams {}

/** Asks whether to make an item of a code that the inventory does not know. */
export function ItemNotFound({ navigation, route: { params = {} } }: ScreenProps<ItemNotFoundParams>) {
  const { formatMessage } = useIntl()
  // Yes replaces this screen instead of pushing the form on top of it. Going back from the form
  // therefore leads to the screen before the question, not to the question again.
  return (
    <ScreenContainer edges={['bottom']}>
      <AttentionPage>
        <View style={styles.words}>
          <Text role="heading" style={styles.title}>
            {formatMessage(messages.title)}
          </Text>
          <Text style={styles.question}>{formatMessage(messages.question)}</Text>
        </View>
        <View style={styles.buttons}>
          <Button backgroundColor="Green_1" onPress={() => navigation.replace('AddNewItem', params)}>
            {formatMessage(messages.yes)}
          </Button>
          <Button backgroundColor="Red_1" onPress={navigation.goBack}>
            {formatMessage(messages.cancel)}
          </Button>
        </View>
      </AttentionPage>
      <ScreenTitle>{getStepTitle(params.title, params.name, 2)}</ScreenTitle>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  // White letters are lost on the picture's bars.
  words: { gap: scale(12), padding: scale(16), borderRadius: scale(6), backgroundColor: 'rgba(0, 0, 0, 0.75)' },
  title: { fontFamily: NamedFonts.bold, fontSize: scale(32), textAlign: 'center', color: NamedColors.white },
  question: { fontFamily: NamedFonts.regular, fontSize: scale(22), textAlign: 'center', color: NamedColors.white },
  buttons: { flexDirection: 'row', gap: scale(12), marginTop: scale(12) },
})
