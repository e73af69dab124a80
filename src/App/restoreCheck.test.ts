/*
 * Runs `signOutIfAway` on a store filled by hand. A row gives the last active time, the
 * auto-logout minutes and whether the user must still be there afterwards.
 */
import type { User } from '@/constants'
import { setState } from '@/testing/renderScreen'
import { signOutIfAway } from './restoreCheck'

const user = { _id: 'u1', email: 'ana@pellumo.example', tenantId: 'pellumo' } as User
const now = Date.now()
/**
 * `ago(10, 1)` lies one millisecond short of ten minutes back, so the first two rows pin the
 * limit: reaching it already signs out.
 */
const ago = (minutes: number, ms = 0) => now - minutes * 60_000 + ms

test.each([
  ['away for exactly the period', { last: ago(10), minutes: 10 }, false],
  ['back a moment before', { last: ago(10, 1), minutes: 10 }, true],
  ['without an auto-logout period', { last: ago(500), minutes: 0 }, true],
  ['never in the background', { last: 0, minutes: 10 }, true],
])('a user %s', async (_case, { last, minutes }, isStillSignedIn) => {
  const store = setState({
    auth: { user, lastActiveTimestamp: last },
    userSettings: { data: { appAutoLogout: minutes } },
  })
  // `now` is passed in because a fresh clock reading would use up that one millisecond.
  await signOutIfAway(store, now)
  expect(!!store.getState().auth.user).toBe(isStillSignedIn)
})
