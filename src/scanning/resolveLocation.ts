import { ErrorTypes, isErrorNamed, unlessNotFound } from '@/api/errors'
import { createLocation, getLocationByName, getLocationList } from '@/api/inventory'
import { getItemVariantsAtLocation } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import type { Location } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'

/** The location of that name, or nothing when the service says that it has none. A refusal says neither, and throws. */
export async function findLocation(name: string) {
  const found = await getLocationByName(name).catch(unlessNotFound)
  if (found) throwRefusal(found)
  return found?._id ? (found as Location) : undefined
}

/** All locations; a refusal throws. */
export async function listLocations() {
  const locations = await getLocationList()
  throwRefusal(locations)
  return locations
}

/** As `findLocation`, from the list of all locations: letter case and blanks count. */
export const findListedLocation = async (name: string) =>
  (await listLocations()).find((location) => location.name === name)

/** Whether anything at all is in stock at a location. */
export async function holdsItems({ name, _id }: Pick<Location, 'name' | '_id'>) {
  const reply = await getItemVariantsAtLocation(name, _id, true)
  throwRefusal(reply)
  return !!reply?.data?.some(({ quantity }) => quantity > 0)
}

/**
 * The location of that name, which is created when the answer is that none has it. A question that failed says nothing
 * about the location: it throws, and so does a refused creation.
 */
export async function resolveLocation(name: string, find = findLocation): Promise<Location> {
  const found = await find(name)
  if (found?._id) return found
  try {
    const created = await createLocation(name)
    if (created?._id) return created
  } catch (error) {
    // Somebody else may have been quicker: two people scan a new shelf label at the same time.
    const theirs = isErrorNamed(error, ErrorTypes.USER_ERROR) && (await find(name))
    if (theirs) return theirs
    throw error
  }
  throw new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
}
