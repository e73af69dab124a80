/*
 * Draws the choice of a place and leaves all state to useLocationChoice. The title and item name
 * are used here; the rest of the props, including onSubmit, goes to the hook as the question. The
 * hook gives back rows, the checked index, an error text and the actions that are possible at the
 * moment. A press on a row changes only the index; goods are dealt with when "next" calls
 * submitChosen, which runs onSubmit.
 */
import { useIntl } from 'react-intl'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { commonMessages } from '@/i18n'
import { RadioGroup } from '@/Screens/Location/RadioGroup/RadioGroup'
import { getStepTitle } from '@/scanning/stepTitle'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { StyledError } from '../StyledError'
import { messages } from './messages'
import { type LocationQuestion, useLocationChoice } from './useLocationChoice'

/**
 * Callers supply the question's inventoryId, quantity and onSubmit as plain props; the two fields
 * here only affect what is displayed.
 */
interface LocationChoiceProps extends LocationQuestion {
  title?: string
  itemName?: string
}

/** The step at which the user says where goods are taken from. */
export function LocationChoice({ title, itemName, ...question }: LocationChoiceProps) {
  const { formatMessage } = useIntl()
  const { options, checkedIndex, choose, errorText, isBusy, loadAgain, submitChosen } = useLocationChoice(question)
  // An action the hook leaves undefined gets no button: retry needs a failed load, "next" a
  // checked row. loadAgain also holds back the "no locations" notice, since a failed load says
  // nothing about the stock.
  const buttons: TitleButton[] = []
  if (loadAgain) buttons.push({ color: 'blue', label: formatMessage(commonMessages.retry), onPress: loadAgain })
  if (submitChosen) buttons.push({ color: 'blue', nextArrow: true, onPress: submitChosen })
  return (
    <View style={styles.container}>
      <ScrollView style={styles.wrapper}>
        {!!itemName && <Text style={styles.itemName}>{itemName}</Text>}
        {!!errorText && <StyledError>{errorText}</StyledError>}
        {options.length ? (
          <RadioGroup
            label={formatMessage(messages.label, { quantity: question.quantity })}
            options={options}
            checkedIndex={checkedIndex}
            onChange={(_name, index) => choose(index)}
          />
        ) : (
          !isBusy && !loadAgain && <StyledError>{formatMessage(messages.noLocationsToPick)}</StyledError>
        )}
      </ScrollView>
      <ScreenTitle buttons={buttons}>{getStepTitle(title, undefined, 2)}</ScreenTitle>
      {isBusy && <BusyLayer />}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: NamedColors.LightGray },
  wrapper: { flex: 1, backgroundColor: NamedColors.white },
  itemName: {
    marginTop: scale(14),
    paddingHorizontal: scale(14),
    fontFamily: NamedFonts.bold,
    fontSize: scale(16),
    color: NamedColors.Blue_1,
  },
})
