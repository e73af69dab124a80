/*
 * Loads all locations together with the last choice, and lets the user pick one or capture a new
 * one on another screen. Each choice, picked or newly created, goes through `select`, which also
 * stores it for next time.
 */
import { useEffect, useState } from 'react'
import { createLocation, getAllLocations } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { toastFailure } from '@/Components/toastFailure'
import { DEFAULT_LOCATION_NAME } from '@/constants'
import { globalIntl } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { getData, setData } from '@/scanning/keyValueAccess'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

const LAST_LOCATION_KEY = 'create_variant_screen_last_location'

/** Where new variants lie: one of all locations, or a new one. The choice is offered again next time. */
export function useVariantLocation(itemTag?: string) {
  const [options, setOptions] = useState<{ label: string; value: string }[]>([])
  const [selected, setSelected] = useState<string>()
  const [isBusy, setIsBusy] = useState(true)

  useEffect(() => {
    async function load() {
      // A last choice that can't be read counts as none, whereas a failed list ends in a toast.
      const [all, last] = await Promise.all([getAllLocations(), getData(LAST_LOCATION_KEY).catch(() => null)])
      throwRefusal(all)
      // A stored id that is no longer among the locations selects nothing.
      setSelected(all.find(({ value }) => value === last)?.value)
      setOptions(all)
    }
    void load()
      .catch(toastFailure)
      .finally(() => setIsBusy(false))
  }, [])

  function select(id: string) {
    setSelected(id)
    setData(LAST_LOCATION_KEY, id).catch((error) => console.log('[useVariantLocation]', error))
  }

  const idOf = (name: string) => options.find(({ label }) => label === name)?.value

  const create = useEvent(async ({ name }: { name: string }) => {
    setIsBusy(true)
    try {
      const location = await createLocation(name)
      throwRefusal(location)
      setOptions((latest) => [...latest, { label: location.name, value: location._id }])
      select(location._id)
    } catch (error) {
      // Creation may fail because the name is taken: if a loaded location has exactly this name,
      // it is selected and no error is shown.
      const existing = idOf(name)
      if (existing) select(existing)
      else toastFailure(error)
    }
    setIsBusy(false)
  })

  const add = () =>
    navigateTo('LocationCapture', {
      processTitle: globalIntl.formatMessage(messages.generateVariants),
      onEnter: create,
      shouldVerifyLocationOnServer: false,
      skipEnterConfirmation: true,
      getItemTags: async () => [itemTag],
    })

  // Without a choice, `locationId` falls back to the location with the default name, or to
  // undefined if there is none. `selected` stays empty then, so the dropdown doesn't show the
  // fallback.
  return { options, selected, locationId: selected ?? idOf(DEFAULT_LOCATION_NAME), isBusy, select, add }
}
