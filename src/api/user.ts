/*
 * Carries out the two-step sign-in, then reads and saves the signed-in user's profile, password
 * and settings. The two reads are tested for their shape, while the writes hand the reply on as it
 * came.
 */
import type { User, UserServiceSettings } from '@/constants'
import { checkAnswer, isUser, isUserSettings, orNone } from './configuration'
import { json, userApiRequest } from './request'

/** Wrong credentials answer `success` false. The session token comes as a cookie, which `request` keeps. */
export const loginFactor1 = (tenant: string, email: string, password: string, appLogin?: boolean) =>
  userApiRequest<{ success: boolean; tenantName?: string }>({
    endpoint: 'auth/login-factor1',
    config: json('POST', { tenant, email, password, appLogin }),
  })

/** Any answer means signed in, none a wrong code. */
export const loginFactor2 = (tenant: string, email: string, password: string, code: string) =>
  userApiRequest<unknown>({
    endpoint: 'auth/login-factor2',
    config: json('POST', { tenant, email, password, code }),
  })

export const getUser = () => checkAnswer(userApiRequest<User>({ endpoint: 'user/me' }), isUser)

/**
 * The type requires both fields, so a change to one sends the other along.
 */
export const saveUser = (profile: { email: string; mobile: string }) =>
  userApiRequest<{ success: boolean }>({ endpoint: 'user/me/', config: json('POST', profile) })

/**
 * Nothing here turns `success: false` into an error, so the caller has to look at the reply.
 */
export const changePassword = (request: { currentPassword: string; newPassword: string }) =>
  userApiRequest<{ success: boolean }>({ endpoint: 'user/me/password', config: json('POST', request) })

/**
 * The check wraps `orNone`, so what that yields has to pass `isUserSettings` too.
 */
export const fetchUserSettings = () =>
  checkAnswer(orNone(userApiRequest<UserServiceSettings>({ endpoint: 'settings' }), {}), isUserSettings)
