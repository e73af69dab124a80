import { CFM_LOCATION_ERROR_CODE } from '@/constants'
import { UnsentError } from '@/platform/http/types'

/** The names by which callers tell failures apart; see `isErrorNamed`. */
export const ErrorTypes = {
  NOT_FOUND_ERROR: 'NotFoundError',
  USER_ERROR: 'UserError',
  GENERIC_ERROR: 'GenericError',
} as const

export const USER_ERROR_CODE = 400
export const UNAUTHORIZED_ERROR_CODE = 401
export const NOT_FOUND_ERROR_CODE = 404
/** A failure that holds this text means that the server knows the session no more. */
export const NO_SESSION_TEXT = 'No user in session.'

/** Any failed reply without a name of its own; the message is the reply's text. */
export class GenericError extends Error {
  override readonly name = ErrorTypes.GENERIC_ERROR
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message)
  }
}

/** A page of HTML: a proxy or a Wi-Fi login has answered in the service's place. */
export class PageError extends GenericError {}

export class NotFoundError extends Error {
  override readonly name = ErrorTypes.NOT_FOUND_ERROR
}

/** A refusal that the user can act on: a sentence to show, or a code such as `CFM_LOCATION_ERROR_CODE`. */
export class UserError extends Error {
  override readonly name = ErrorTypes.USER_ERROR
}

type ErrorByName = { NotFoundError: NotFoundError; UserError: UserError; GenericError: GenericError }

export const isErrorNamed = <Name extends keyof ErrorByName>(error: unknown, name: Name): error is ErrorByName[Name] =>
  error instanceof Error && error.name === name

/** For a `catch`: "not found" is an answer, and gives nothing. Every other failure is thrown on. */
export function unlessNotFound(error: unknown): undefined {
  if (!isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) throw error
}

/** The service refuses a pick because the item does not lie at the location given. */
export const isWrongLocation = (error: unknown) =>
  isErrorNamed(error, ErrorTypes.USER_ERROR) && error.message === CFM_LOCATION_ERROR_CODE

/** The text of anything that was thrown; empty when it has none. */
export const getErrorText = (error: unknown) => (error instanceof Error ? error.message : String(error ?? ''))

const isErrorReply = (error: unknown) => Object.values(ErrorTypes).some((name) => isErrorNamed(error, name))

/** A gateway lost the service, or gave up waiting for it. */
const GATEWAY_FAILURES = [502, 504]

/** The request never left the device. */
export const isUnsent = (error: unknown) => error instanceof Error && error.cause instanceof UnsentError

/** The request went out and the service's own answer never came, so it may have been carried out. */
export const isUnanswered = (error: unknown) =>
  (!isErrorReply(error) && !isUnsent(error)) ||
  error instanceof PageError ||
  (isErrorNamed(error, ErrorTypes.GENERIC_ERROR) && GATEWAY_FAILURES.includes(error.status))

export const isUnauthorized = (error: unknown) =>
  isErrorNamed(error, ErrorTypes.GENERIC_ERROR) && error.status === UNAUTHORIZED_ERROR_CODE
