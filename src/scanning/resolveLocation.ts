import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { createLocation, getLocationByName } from '@/api/inventory'
import type { Location } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'

type FindLocation = (name: string) => Promise<Partial<Location> | null | undefined>

/**
 * The location of that name, which is created when the answer is that none has it. A question that failed says nothing
 * about the location: it throws, and so does a refused creation.
 */
export async function resolveLocation(name: string, findLocation: FindLocation = getLocationByName): Promise<Location> {
  const find = async () => {
    const found = await findLocation(name).catch((error) => {
      if (isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) return null
      throw error
    })
    return found?._id ? (found as Location) : undefined
  }
  const found = await find()
  if (found) return found
  try {
    const created = await createLocation(name)
    if (created?._id) return created
  } catch (error) {
    // Somebody else may have been quicker: two people scan a new shelf label at the same time.
    const theirs = isErrorNamed(error, ErrorTypes.USER_ERROR) && (await find())
    if (theirs) return theirs
    throw error
  }
  throw new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
}
