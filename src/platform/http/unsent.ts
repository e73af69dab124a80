import type { WatchSending } from './types'

/** The words by which `modules/send-once` marks such a failure: a failure's text is all that comes through. */
const MARK = 'Never sent'

export const watchSending: WatchSending = () => (error) => error.message.includes(MARK)
