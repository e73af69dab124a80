/*
 * Lists and creates storage locations and suggests where to put an item. The suggestion adds up
 * the item's stock by location name, takes the largest sum and falls back on the item's preferred
 * location.
 */
import type { Data } from '../data'
import { findItem, locationNamed } from '../lookUp'
import { hasValue, known, knownById, refuse, route } from '../router'
import { ensureLocation, fittingVariants } from '../stock'

/** The name of the location with an id; undefined where none is given. */
export function locationNameOf(data: Data, id: unknown) {
  // An id that is given but unknown is an error, not undefined.
  if (!hasValue(id)) return undefined
  return knownById(data.locations, id, 'Location').name
}

/** The place that holds most of an item. */
function fullestPlace(data: Data, tag: string) {
  const item = findItem(data, tag)
  const counts = new Map<string, number>()
  for (const { locationName, quantity } of item ? fittingVariants(data, item) : []) {
    counts.set(locationName, (counts.get(locationName) ?? 0) + quantity)
  }
  // With 3 and 4 at A and 5 at B, A leads with 7. On a tie the place met first stays ahead, as the
  // sort is stable. Without stock there is no first entry.
  const [fullest] = [...counts].sort((a, b) => b[1] - a[1])
  return locationNamed(data, fullest?.[0] ?? item?.preferredStorageLocation)
}

const ROOT_GROUP = 'sites'

export const locationRoutes = [
  route('GET location', ({ data, query }) => known(locationNamed(data, query.name), 'Location')),
  route('GET location/list', ({ data }) => data.locations),
  route('GET location/getLocations/all', ({ data }) =>
    data.locations.map(({ _id, name }) => ({ label: name, value: _id })),
  ),
  route('POST location/create', ({ data, body }) => {
    // Trimmed before the check for duplicates, so spaces around a name don't make it a new one.
    const name = String(body?.name ?? '').trim()
    if (!name) throw refuse('Name is required')
    if (locationNamed(data, name)) throw refuse('Location already exists')
    return ensureLocation(data, name)
  }),
  route('GET location/listLocationGroup', () => ({ success: true, data: [{ locationGroupId: ROOT_GROUP }] })),
  route('GET location/fetchUserlocation/{groupId}', ({ data, params }) => {
    // Turns false into undefined, which known treats as not found.
    known(params.groupId === ROOT_GROUP || undefined, 'Location group')
    const titles = [...new Set(data.locations.map(({ root }) => root).filter(Boolean))]
    return { success: true, data: { locationData: titles.map((title) => ({ title })) } }
  }),
  route('GET location/suggestedLocation/{tag}', ({ data, params }) => {
    const place = fullestPlace(data, params.tag)
    return place
      ? { success: true, _id: place._id, name: place.name }
      : { success: false, message: 'No location suggested' }
  }),
]
