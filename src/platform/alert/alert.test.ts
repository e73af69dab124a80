/*
 * Plays Android's alerts with fake timers to test the queue: order, double taps, leaving the app
 * and dismissal. `notice` raises an alert with one button and `ask` a question with two; each
 * handler writes to `answers`, which the tests compare at the end. `press` only fetches a button's
 * handler, and calling the result is the tap.
 */
import { playedAlerts } from '../testing/androidAlerts'
import { alert } from '.'

const { getTitle, press, switchScreen, takeAway, touchOutside } = playedAlerts
const answers: string[] = []
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)
/** The next alert lets a double tap pass. */
const goOn = () => pass(500)

async function notice(title: string) {
  alert(title, '', [{ text: 'OK', onPress: () => answers.push(title) }])
  // Lets waiting promises run, so that an alert whose turn it is has been shown.
  await pass(0)
}
async function ask(title: string, onYes = () => {}) {
  const buttons = ['No', 'Yes'].map((text) => ({
    text,
    onPress() {
      answers.push(`${title} ${text}`)
      if (text === 'Yes') onYes()
    },
  }))
  alert(title, '', buttons, { onDismiss: () => answers.push(`${title} -`) })
  await pass(0)
}

jest.useFakeTimers()
beforeEach(() => {
  answers.length = 0
})
// A test must answer all it raised, or its alert would hold up the next test.
afterEach(async () => {
  await goOn()
  expect(getTitle()).toBeUndefined()
})

test('each alert stands until it is answered, and no second tap reaches the next one', async () => {
  await notice('Not found')
  await notice('Not found')
  await ask('Delete?', () => {
    void notice('Deleted')
    throw new Error('The handler failed')
  })
  expect(getTitle()).toBe('Not found')
  press('OK')()
  // The next alert comes 500 ms after the answer: at 450 nothing stands, 50 later the second does.
  await pass(450)
  expect(getTitle()).toBeUndefined()
  await pass(50)
  press('OK')()
  await goOn()
  // The queue books the next turn before it calls the handler, so the error does not hold back
  // 'Deleted'.
  expect(press('Yes')).toThrow('The handler failed')
  await goOn()
  expect(getTitle()).toBe('Deleted')
  press('OK')()
  expect(answers).toEqual(['Not found', 'Not found', 'Delete? Yes', 'Deleted'])
})

test.each(['before', 'after'])(
  'none is lost that is raised %s the app hears that the screen went off',
  async (moment) => {
    const tellApp = switchScreen(false)
    if (moment === 'after') tellApp()
    await notice('Cannot be found')
    if (moment === 'before') tellApp()
    await notice('Not stored')
    switchScreen(true)()
    expect(getTitle()).toBe('Cannot be found')
    press('OK')()
    await goOn()
    press('OK')()
    expect(answers).toEqual(['Cannot be found', 'Not stored'])
  },
)

test('one that stands again by itself is answered once, whichever showing the answer comes from', async () => {
  await ask('Delete?')
  switchScreen(false)()
  const tellApp = switchScreen(true)
  // Fetched before the return shows the question again, so this tap belongs to the first showing.
  const answer = press('Yes')
  tellApp()
  answer()
  expect(getTitle()).toBe('Delete?') // it was on its way already
  await notice('Deleted')
  // The second showing finds the question answered already, so no 'Delete? No' is written.
  press('No')()
  await goOn()
  press('OK')()
  expect(answers).toEqual(['Delete? Yes', 'Deleted'])
})

test('only an alert that may be dismissed is, and not by being shown anew', async () => {
  const onDismiss = jest.fn()
  for (const cancelable of [false, true]) {
    alert('Exit?', '', [{ text: 'Cancel' }, { text: 'Exit' }], { cancelable, onDismiss })
    await pass(0)
    switchScreen(false)()
    if (!cancelable) takeAway() // with the activity
    switchScreen(true)()
    expect(onDismiss).not.toHaveBeenCalled()
    touchOutside()
    expect(onDismiss).toHaveBeenCalledTimes(cancelable ? 1 : 0)
    // A touch outside left this one standing; it needs an answer before the next round can show
    // its own.
    if (!cancelable) press('Exit')()
    await goOn()
  }
})

test('a double tap asks once, and whoever waits for the second answer gets one', async () => {
  await ask('Delete?')
  await pass(200)
  await ask('Delete?')
  press('No')()
  // Only 200 ms have passed since the first question, but its answer cleared the double-tap mark,
  // so this one is asked.
  await ask('Delete?')
  await goOn()
  press('Yes')()
  expect(answers).toEqual(['Delete? -', 'Delete? No', 'Delete? Yes'])
})
