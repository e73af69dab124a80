/*
 * Checks which dot the header shows on its menu button for different states of the background
 * sync. Each case fills the store with tasks, renders one action and compares the dot's props.
 */
import { act, screen } from '@testing-library/react-native'
import { BlinkingDot } from '@/Components/BlinkingDot/BlinkingDot'
import { BackgroundSyncStatus, type BackgroundTask, updateBackgroundTask } from '@/store/backgroundSync'
import { renderScreen } from '@/testing/renderScreen'
import { LIGHT_COLORS } from '@/theme'
import { AppHeader } from './AppHeader'

const { SUCCESS, ERROR, QUEUED, LOADING } = BackgroundSyncStatus
const busy = { testID: 'sync-dot', loading: true, color: '#D97706' }
const waiting = { testID: 'sync-dot', loading: false, color: LIGHT_COLORS.DESTRUCTIVE }

// A failed task beside one being sent gives the busy dot, so sending goes before waiting. The last
// row has a task being sent but no menu icon, and so no dot.
test.each([
  ['no task', [], 'menu', undefined],
  ['all sent', [SUCCESS, SUCCESS], 'menu', undefined],
  ['one failed', [SUCCESS, ERROR], 'menu', waiting],
  ['one queued', [QUEUED], 'menu', waiting],
  ['one being sent', [ERROR, LOADING], 'menu', busy],
  ['no menu button', [LOADING], 'settings', undefined],
])('the menu dot with %s', (_case, statuses, icon, dot) => {
  // The position doubles as the id, by which the dispatch below finds its task.
  const data = statuses.map((status, index) => ({ id: `${index}`, index, status, dataToSend: {} }) as BackgroundTask)
  const { store } = renderScreen(<AppHeader actions={[{ icon }]} />, { state: { backgroundSync: { data } } })
  // A restored task is never being sent, so it is started here.
  const started = data.find(({ status }) => status === LOADING)
  if (started) act(() => store.dispatch(updateBackgroundTask({ id: started.id, item: { status: LOADING } })))
  // Without a dot the query gives null, which ?. turns into the undefined of the table.
  expect(screen.UNSAFE_queryByType(BlinkingDot)?.props).toEqual(dot)
})
