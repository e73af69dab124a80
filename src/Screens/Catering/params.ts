/** What the catering screens hand on, each adding its choice. */
export interface CateringDayParams {
  title: string
  /** The event's date, which tells its week. */
  cateringDay: string
  cateringEventId: string
}

export interface CateringSittingParams extends CateringDayParams {
  /** The day's English name. */
  cateringChooseDay: string
}

export interface CateringConfirmationParams extends CateringSittingParams {
  cateringChooseSitting: string
}
