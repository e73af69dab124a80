/*
 * Resolves a scanned name to a location id and passes both to the step that wanted them. Each
 * focus, change of connection or press on retry queues a try, and the tries run in turn. A try
 * asks resolveLocation for the id and calls handBack, which notes the name and navigates; an error
 * becomes the failure text instead.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { createTurns } from '@/platform/turns'
import { noteLocation } from '@/scanning/locationLabel'
import { findListedLocation, resolveLocation } from '@/scanning/resolveLocation'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import type { LocationReadParams } from './LocationRead'

/**
 * A callback takes precedence over the process name: it is called first, then navigation goes to
 * returnScreen or the kits process. Only without one does put-away get the location as route
 * params.
 */
function handBack(id: string, params: Partial<LocationReadParams>) {
  const { locationName = '', onLocationConfirm, returnScreen, name } = params
  noteLocation(locationName)
  if (onLocationConfirm) {
    onLocationConfirm({ id, name: locationName })
    navigateTo(returnScreen ?? 'KitsProcessNavigator')
  } else if (name === ProcessName.PutAway) {
    navigateTo('PutAwayNavigator', { screen: 'PutAwayScreen', params: { locationName, locationId: id } })
  }
}

/** Finds the location that was scanned, or makes it, and hands it back; tries again when the connection changes. */
export function useLocationRead(navigation: ScreenProps['navigation'], params: Partial<LocationReadParams>) {
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const [isBusy, setIsBusy] = useState(true)
  const [failure, setFailure] = useState('')
  // The request takes time, so the params are read from the ref when needed and not from the
  // render that started the try.
  const latest = useRef(params)
  latest.current = params
  // One try after the other: two at once could both make the location.
  const [inTurn] = useState(createTurns)

  const resolve = useEvent(
    () =>
      void inTurn(async () => {
        // A queued try may get its turn after an earlier one has already navigated away; it must
        // not look up or create anything then.
        if (!navigation.isFocused()) return
        setIsBusy(true)
        setFailure('')
        try {
          const { _id } = await resolveLocation(latest.current.locationName ?? '', findListedLocation)
          // Checked again, since the user may have left during the request. The location may exist
          // by now, but nobody is moved to another screen.
          if (navigation.isFocused()) handBack(_id, latest.current)
        } catch (error) {
          setFailure(getFailureText(error))
        }
        // Reached after success and failure alike, as the catch does not rethrow.
        setIsBusy(false)
      }),
  )
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the connection starts another try
  useFocusEffect(useCallback(() => resolve(), [isOnline, resolve]))

  return { isBusy, failure, retry: resolve }
}
