/**
 * Holds the texts that the catering screens share. The day and sitting sets have the same three
 * keys, because ChoiceStep takes either of them as its texts.
 */
export const messages = {
  title: { id: 'catering.title', defaultMessage: 'Catering' },
  joinQuestion: { id: 'catering.joinCateringModal.title', defaultMessage: 'Join Catering Event?' },
  tapToChoose: { id: 'catering.tapToChoose', defaultMessage: 'Tap To Choose' },
}

/**
 * The heading stands above the list and also labels it for screen readers; the other two fill the
 * popup for a user who goes on without a choice.
 */
export const dayMessages = {
  heading: { id: 'catering.cateringDayTitle', defaultMessage: 'Select DAY' },
  reminderTitle: { id: 'catering.selectADay', defaultMessage: 'Select a Day' },
  reminder: { id: 'catering.pleaseChooseDay', defaultMessage: 'Please Choose a Day!' },
}

export const sittingMessages = {
  heading: { id: 'catering.chooseDayTitle', defaultMessage: 'Select SITTING' },
  reminderTitle: { id: 'catering.selectASitting', defaultMessage: 'Select a Sitting' },
  reminder: { id: 'catering.pleaseChooseSitting', defaultMessage: 'Please Choose a Sitting!' },
}
