/*
 * Compares the sync summary selectors with a table of task statuses, from an empty queue to one
 * with a task still being sent.
 */
import {
  type BackgroundTask,
  backgroundSyncInitialState,
  selectCompletedTaskCount,
  selectIsSyncBusy,
  selectIsSyncUnfinished,
  selectTaskCount,
} from './backgroundSync'

test.each([
  [[], { loading: false, show: false, completed: 0, total: 0 }],
  [['success', 'success'], { loading: false, show: false, completed: 2, total: 2 }],
  [['success', 'error'], { loading: false, show: true, completed: 1, total: 2 }],
  [['loading', 'error'], { loading: true, show: true, completed: 0, total: 2 }],
])('sync summary of %j', (statuses, summary) => {
  // Only `status` is filled in, hence the cast: a selector that came to read another field would
  // find undefined here.
  const data = statuses.map((status) => ({ status }) as BackgroundTask)
  const state = { backgroundSync: { ...backgroundSyncInitialState, data } }
  expect({
    loading: selectIsSyncBusy(state),
    show: selectIsSyncUnfinished(state),
    completed: selectCompletedTaskCount(state),
    total: selectTaskCount(state),
  }).toEqual(summary)
})
