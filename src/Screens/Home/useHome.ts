import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { AppConfig } from '@/api/AppConfig'
import { Environments } from '@/api/environments'
import { keyValue } from '@/platform/keyValue'
import { getPosition } from '@/platform/location'
import { onNetworkChange } from '@/platform/network'
import { useAppDispatch, useAppSelector } from '@/store'
import {
  fetchApplication,
  fetchApplicationConnectionFailure,
  fetchApplicationConnectionSuccess,
  fetchApplicationSettings,
  fetchFlows,
  setAppLocationCoords,
} from '@/store/application'
import { fetchBluetoothDevices, fetchLocalTemplates } from '@/store/localPrinter'
import { retryOfflineData, syncOfflineData } from '@/store/offlineReplay'
import { hasLocationPermission } from '@/store/permissions'
import { fetchStockCheck } from '@/store/stockCheck'
import { fetchUserSettings } from '@/store/userSettings'

/** Fetches the tenant's configuration each time Home comes into view; returns the same for pull-to-refresh. */
export function useRefresh() {
  const dispatch = useAppDispatch()
  const handleFetchApplication = useCallback(async () => {
    dispatch(retryOfflineData())
    await dispatch(fetchApplication())
    dispatch(fetchApplicationSettings())
    dispatch(fetchFlows())
    dispatch(fetchUserSettings())
    dispatch(fetchStockCheck({ search: '', sort: '' }, true))
    dispatch(fetchLocalTemplates())
  }, [dispatch])
  useFocusEffect(
    useCallback(() => {
      void handleFetchApplication()
    }, [handleFetchApplication]),
  )
  return handleFetchApplication
}

/** Home stays beneath every other screen, so it follows the connection for as long as a user is signed in. */
export function useConnection() {
  const dispatch = useAppDispatch()
  useEffect(
    () =>
      onNetworkChange(({ isConnected }) => {
        if (isConnected === null) return
        if (isConnected) dispatch(syncOfflineData())
        dispatch(isConnected ? fetchApplicationConnectionSuccess() : fetchApplicationConnectionFailure())
      }),
    [dispatch],
  )
}

/** After each fetch of the application record: the position that requests carry, and the printers within reach. */
export function usePositionAndPrinters() {
  const dispatch = useAppDispatch()
  const application = useAppSelector((state) => state.application.data)
  useEffect(() => {
    const update = async () => {
      const isAllowed = await hasLocationPermission()
      if (application) dispatch(fetchBluetoothDevices())
      if (isAllowed) dispatch(setAppLocationCoords(await getPosition()))
    }
    update().catch((error) => console.log('[Home] position', error))
  }, [application, dispatch])
}

/** The environment to warn about; undefined in production. */
export function useEnvironmentBadge() {
  const [environment, setEnvironment] = useState<string>()
  useEffect(() => {
    keyValue.getItem(AppConfig.envId).then(
      (id) => setEnvironment(id && id !== Environments.PROD ? id : undefined),
      () => {},
    )
  }, [])
  return environment
}
