// What every read of the tenant's configuration has to pass. Its answers stay on the device and decide what the app
// shows and whose work it sends, so an odd one must fail: the last good one then stands.

import type { User, UserServiceSettings } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'

type Reply = Record<string, unknown>

const isReply = (value: unknown): value is Reply => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Why the service said no, if that is what it said. No record of the configuration has a field of these names. */
const getReason = ({ message, error }: Reply) =>
  [message, error].find((text): text is string => !!text && typeof text === 'string')

const isRecord = (value: unknown): value is Reply => isReply(value) && value.success !== false

export const isListOfRecords = (value: unknown) => Array.isArray(value) && value.every(isRecord)

export const isUser = (value: unknown): value is User => isRecord(value) && !!value._id && typeof value._id === 'string'

export const isUserSettings = (value: unknown): value is UserServiceSettings => isRecord(value) && !getReason(value)

/** A record with a list under this name, or without one when there is nothing to list. */
export const holdsList = (name: string) => (value: unknown) =>
  isRecord(value) && (value[name] == null ? !getReason(value) : isListOfRecords(value[name]))

export const isApplication: (value: unknown) => boolean = holdsList('processes')

/** For what a tenant or a user may do without: a service that has none may answer with nothing at all. */
export const orNone = <Answer>(request: Promise<Answer | null>, none: Answer) =>
  request.then((answer) => answer ?? none)

/** The answer if it is what was asked for, else a failure with the service's words. */
export async function checkAnswer<Answer>(request: Promise<Answer>, isWhole: (answer: unknown) => boolean) {
  const answer = await request
  if (isWhole(answer)) return answer
  const words = isReply(answer) ? getReason(answer) : typeof answer === 'string' && answer
  throw new Error(words || globalIntl.formatMessage(commonMessages.somethingWentWrong))
}
