/*
 * Works out how far one user has got with a stock check or a POS event, and from that how the list
 * row looks. A job and a user id give a join status, which in turn selects the tint and decides
 * whether the row is disabled. The two families keep separate enums and tables and share only the
 * participant lookup.
 */
import { JoinPosStatus, JoinStockCheckStatus, PosStatus, StockCheckStatus } from './enums'
import type { PosEvent, StockCheck } from './records'

/** The tint of a list row. */
export enum ResultItemColors {
  Blue = 'Blue',
  Green = 'Green',
  Red = 'Red',
  Orange = 'Orange',
}

type Joinable = { status: string; users?: { user?: { _id: string }; isComplete?: boolean }[] }

/**
 * The first entry with the user's id decides: an open entry followed by a completed one still
 * counts as open. Without a `users` list, or with entries that lack a `user`, nobody is found.
 */
const findParticipant = <Job extends Joinable>(
  job: Job,
  userId: string,
): NonNullable<Job['users']>[number] | undefined => job.users?.find(({ user }) => user?._id === userId)

export const getUserStockCheckStatus = (check: StockCheck, userId: string) => findParticipant(check, userId)

export const getJoinStockCheckStatus = (check: StockCheck, userId: string) => {
  const mine = getUserStockCheckStatus(check, userId)
  // The state of the whole check comes first, so someone who never joined a finished check gets
  // `COMPLETED`, not `NOT_JOINED`, and the row is disabled.
  if (check.status === StockCheckStatus.COMPLETE || mine?.isComplete) return JoinStockCheckStatus.COMPLETED
  return mine ? JoinStockCheckStatus.JOINED : JoinStockCheckStatus.NOT_JOINED
}

/**
 * `Partial` makes the lookup's type admit undefined, which is what a number outside the enum, such
 * as 7, gets.
 */
const stockCheckTints: Partial<Record<JoinStockCheckStatus, ResultItemColors>> = {
  [JoinStockCheckStatus.COMPLETED]: ResultItemColors.Green,
  [JoinStockCheckStatus.NOT_JOINED]: ResultItemColors.Blue,
  [JoinStockCheckStatus.JOINED]: ResultItemColors.Orange,
}
export const getStockCheckResultItemTintingColor = (status: JoinStockCheckStatus) => stockCheckTints[status]

export const isStockCheckResultItemDisabled = (status: JoinStockCheckStatus) =>
  status === JoinStockCheckStatus.COMPLETED

export const getUserPosStatus = (event: PosEvent, userId: string) => findParticipant(event, userId)

export const getJoinPosStatus = (event: PosEvent, userId: string) => {
  const mine = getUserPosStatus(event, userId)
  // Same order as for stock checks: a finished event outranks the user's own entry.
  if (event.status === PosStatus.COMPLETE || mine?.isComplete) return JoinPosStatus.COMPLETED
  return mine ? JoinPosStatus.JOINED : JoinPosStatus.NOT_JOINED
}

const posTints: Partial<Record<JoinPosStatus, ResultItemColors>> = {
  [JoinPosStatus.COMPLETED]: ResultItemColors.Green,
  [JoinPosStatus.NOT_JOINED]: ResultItemColors.Blue,
  [JoinPosStatus.JOINED]: ResultItemColors.Orange,
}
export const getPosResultItemTintingColor = (status: JoinPosStatus) => posTints[status]

export const isPosResultItemDisabled = (status: JoinPosStatus) => status === JoinPosStatus.COMPLETED

/** The outcome of saved stock-check readings in the form of a submission's: no unit has a reason to have failed. */
export const generateExpectedRFIDReadingResult = (items: { products: unknown[] }[]) =>
  items.map(({ products }) => products.map(() => 0))
