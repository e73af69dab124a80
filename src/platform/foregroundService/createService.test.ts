/*
 * Drives the service with a notice that writes every call into one list, so the order of showing,
 * updating and hiding is checked as a whole.
 */
import { createService } from './createService'

const options = {
  taskName: 'Sync',
  taskTitle: 'Sync',
  taskDesc: 'Starting',
  taskIcon: { name: 'icon', type: 'mipmap' },
  color: '#000',
  linkingURI: '',
  parameters: {},
}

test('ends when the task last given returns, whatever became of the one before', async () => {
  const notices: string[] = []
  const service = createService({
    show: ({ taskDesc }) => notices.push(taskDesc),
    update: ({ taskDesc }) => notices.push(taskDesc),
    hide: () => notices.push('hidden'),
  })
  let endFirst = () => {}
  await service.start(() => new Promise((end) => (endFirst = end)), options)
  await service.updateNotification({ taskDesc: 'Task 1 of 1' })
  expect(service.isRunning()).toBe(true)

  await service.start(async () => {}, options)
  // `start` does not wait for its task, so a turn of the event loop lets the empty task end and
  // hide the notice.
  await new Promise(setImmediate)
  expect(service.isRunning()).toBe(false)
  endFirst()
  await service.updateNotification({ taskDesc: 'Too late' })
  expect(notices).toEqual(['Starting', 'Task 1 of 1', 'Starting', 'hidden'])
})
