import type { User } from '@/constants'

/** Whose work it is. The same user id in another environment is somebody else. */
export interface WorkOwner {
  userId: string
  environment: string
}

export const isSameOwner = (one: WorkOwner | null | undefined, other: WorkOwner | null | undefined) =>
  !!one && !!other && one.userId === other.userId && one.environment === other.environment

export const getSignedInOwner = ({ user, environment = '' }: { user?: User; environment?: string }) =>
  user?._id ? { userId: user._id, environment } : null

/** "auth/LOGIN" as the sign-in command sends it: the user, and beside it the environment that was signed in to. */
interface LoginAction {
  type: 'auth/LOGIN'
  payload: User
  meta?: { environment: string }
}

export const isLogin = (action: { type: string }): action is LoginAction => action.type === 'auth/LOGIN'
export const isLogout = (action: { type: string }) => action.type === 'auth/LOGOUT'

export const getLoginOwner = ({ payload, meta }: LoginAction) =>
  getSignedInOwner({ user: payload, environment: meta?.environment })
