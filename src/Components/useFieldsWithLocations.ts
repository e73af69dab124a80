import { useEffect, useState } from 'react'
import { getFetchUserlocation, getListLocationGroup } from '@/api/inventory'
import type { FilterField } from './filterSelection'

type Choices = NonNullable<FilterField['options']>

/** The fields as they are shown: a root location is chosen among the user's locations once those are known. */
export function useFieldsWithLocations(fields: FilterField[]): FilterField[] {
  const [locations, setLocations] = useState<Choices>([])
  const isNeeded = fields.some((field) => field.name === 'rootLocation')
  useEffect(() => {
    if (!isNeeded) return
    let isCurrent = true
    const load = async () => {
      const groups = await getListLocationGroup()
      const groupId = groups.success && groups.data?.[0]?.locationGroupId
      if (!groupId) return
      const found = await getFetchUserlocation(groupId)
      const titles = found.success ? (found.data?.locationData ?? []) : []
      if (isCurrent && titles.length) setLocations(titles.map(({ title }) => ({ label: title, value: title })))
    }
    // Without them the field keeps its own control.
    load().catch(() => {})
    return () => {
      isCurrent = false
    }
  }, [isNeeded])
  if (!locations.length) return fields
  return fields.map((field) => (field.name === 'rootLocation' ? { ...field, type: 'list', options: locations } : field))
}
