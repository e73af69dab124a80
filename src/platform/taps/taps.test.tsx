/*
 * Checks the slip filter first by itself, with taps at chosen times and places, then through real
 * Pressables whose handlers the platform module has replaced. A tap is refused when what it meets
 * appeared under the finger less than 500 ms ago. The component tests share the module's one
 * filter, its last touch time and its alert pause. So their order counts, and the times and places
 * are set so that one test's last tap is too old or too far away to touch the next.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import glyphs from 'lucide-static/font/codepoints.json'
import { Dimensions, Pressable, Text } from 'react-native'
import { noteAlertTap, TapGuard } from '.'
import { createSlipFilter } from './slips'

/** What lies on the screen: its words, and what it holds. */
const place = (textContent: string, ...held: Node[]) =>
  ({ textContent, contains: (other: Node) => held.includes(other) }) as unknown as Node
const enter = place('Enter')
const save = place('Save')
/**
 * Digits are cut from a button's words, so its command is "Add ".
 */
const plus = place('Add 1')
const overlay = place('')
/**
 * Holds the save button, so a tap here may count as a near miss of it; the overlay above holds
 * nothing and gives no such excuse.
 */
const page = place('', save)
/**
 * Commands are compared letter by letter, so this is a different one from "Save".
 */
const proof = place('SAVE')
const icon = (name: keyof typeof glyphs) => place(String.fromCodePoint(glyphs[name]))
/**
 * Same glyph, two nodes: the command matches while the target does not, which is the case the
 * arrow's exception is for.
 */
const [back, backBefore] = [icon('chevron-left'), icon('chevron-left')]
const [bin, binBelow] = [icon('trash-2'), icon('trash-2')]

type Step = [time: number, target: Node, y?: number]

// One expected answer per step, true for a slip. In the case of one who taps on and on, Save is
// first met at 300, so 600 is still a slip (300 ms) and 900 is not (600 ms); SAVE at 1200 is new
// and starts over. The arrow counts from the tap before instead: met at 300 it dates from 0, so
// 600 already passes.
test.each<[string, Step[], boolean[]]>([
  [
    'another button comes there',
    [
      [0, enter],
      [300, save],
    ],
    [false, true],
  ],
  [
    'the user has had time',
    [
      [0, enter],
      [500, save],
    ],
    [false, false],
  ],
  [
    'a tap elsewhere',
    [
      [0, enter],
      [150, save, 140],
    ],
    [false, false],
  ],
  [
    'the same button',
    [
      [0, plus],
      [150, plus],
    ],
    [false, false],
  ],
  [
    'one who taps on and on',
    [
      [0, enter],
      [300, save],
      [600, save],
      [900, save],
      [1200, proof],
    ],
    [false, true, true, false, true],
  ],
  [
    'a slow triple tap',
    [
      [0, enter],
      [450, save],
      [900, save],
    ],
    [false, true, true],
  ],
  [
    'a slip that met nothing, then a button there',
    [
      [0, enter],
      [200, page],
      [600, save],
      [800, save],
      [1100, save],
    ],
    [false, true, true, true, false],
  ],
  [
    'the arrow back through several screens',
    [
      [0, back],
      [300, backBefore],
      [600, backBefore],
      [900, back],
      [1200, back],
    ],
    [false, true, false, true, false],
  ],
  [
    'the bins of rows that move up',
    [
      [0, bin],
      [300, binBelow],
      [600, binBelow],
    ],
    [false, true, true],
  ],
  [
    'a tap while the app was busy',
    [
      [0, enter],
      [900, overlay],
      [1200, save],
    ],
    [false, false, true],
  ],
  [
    'a button that was missed',
    [
      [0, page],
      [300, save],
    ],
    [false, false],
  ],
])('%s', (_case, steps, slips) => {
  // The filter remembers the last tap, so a shared one would carry it from case to case.
  const isSlip = createSlipFilter()
  // The page and the overlay are left out: they count as no button and have no command.
  const buttons = [enter, save, plus, proof, back, backBefore, bin, binBelow]
  // With x fixed, only y sets taps apart: 140 against the default 100 is 40 points, beyond the
  // reach of 32.
  expect(
    steps.map(([time, target, y = 100]) => isSlip({ time, x: 0, y, target, isButton: buttons.includes(target) })),
  ).toEqual(slips)
})

test('figures on a button may change with each press, its command may not', () => {
  const isSlip = createSlipFilter()
  // A copy whose words can change while it stays the same target.
  const button = { ...place('Add 1') } as { textContent: string }
  const isIgnored = (textContent: string, time: number) => {
    button.textContent = textContent
    return isSlip({ time, x: 0, y: 0, target: button as Node, isButton: true })
  }
  // The calls must run in this order. "Add 1" and "Add 2" both give "Add ", a repeat; "Remove 2"
  // is a new command, first met at 400, and so a slip.
  expect([isIgnored('Add 1', 0), isIgnored('Add 2', 200), isIgnored('Remove 2', 400)]).toEqual([false, false, true])
})

test('on Android every button of the toolkit asks', () => {
  const pressed: string[] = []
  const names = ['Enter', 'Save']
  render(
    <TapGuard>
      {names.map((name) => (
        <Pressable key={name} testID={name} onPress={() => pressed.push(name)}>
          <Text>{name}</Text>
        </Pressable>
      ))}
    </TapGuard>,
  )
  const tap = (name: string, timestamp: number) => {
    const nativeEvent = { timestamp, pageX: 100, pageY: 700 }
    // Pressability itself calls measure and persist, so the made-up event must have them.
    const event = { nativeEvent, currentTarget: { ...place(name), measure: () => {} }, persist: () => {} }
    fireEvent(screen.getByTestId(name), 'responderGrant', event)
    fireEvent(screen.getByTestId(name), 'responderRelease', event)
  }
  tap('Enter', 1000)
  tap('Save', 1300)
  expect(pressed).toEqual(['Enter'])
  // 600 ms after the refused tap, so the filter no longer links the two.
  tap('Save', 1900)
  expect(pressed).toEqual(names)
})

test('on Android the taps that follow one on an alert press nothing beneath it until the user has had time', () => {
  const onPress = jest.fn()
  render(<Pressable testID="save" onPress={onPress} />)
  // One target for all three taps, so the filter sees mere repeats and only the alert pause can
  // refuse them.
  const currentTarget = { ...save, measure: () => {} }
  const pageY = Dimensions.get('window').height / 2
  noteAlertTap()
  // Read after the alert tap, so the pause ends no later than start + 500. The tap at 300 is
  // refused and moves the end to start + 800, once only: 600 is refused too, and 900 presses.
  const start = performance.now()
  const presses = [300, 600, 900].map((wait) => {
    const event = { nativeEvent: { timestamp: start + wait, pageX: 0, pageY }, currentTarget, persist: () => {} }
    for (const name of ['responderGrant', 'responderRelease']) fireEvent(screen.getByTestId('save'), name, event)
    return onPress.mock.calls.length
  })
  expect(presses).toEqual([0, 0, 1])
})

test('on Android a button that was grey at the first tap takes the second, unless it says something else by then', () => {
  const onPress = jest.fn()
  const drawn = (label: string, disabled = false) => (
    <TapGuard>
      <Pressable testID="button" onPress={onPress} disabled={disabled}>
        <Text>{label}</Text>
      </Pressable>
    </TapGuard>
  )
  const { rerender } = render(drawn('Save', true))
  const node = { ...place('Save'), measure: () => {} } as { textContent: string }
  const label = place('Save')
  /** As the toolkit does it: a button's release comes first, then the touch goes down through all views and up again. */
  const tap = (timestamp: number) => {
    const button = screen.getByTestId('button')
    const event = { nativeEvent: { timestamp, pageX: 0, pageY: 0 }, target: label, persist: () => {} }
    // A disabled button declines the responder, so it gets no release and only its touch end
    // records the tap.
    if (button.props.onStartShouldSetResponder())
      for (const name of ['responderGrant', 'responderRelease'])
        fireEvent(button, name, { ...event, currentTarget: node })
    const views = [button]
    // Only host views receive touches; the components around them may carry the same handlers and
    // would run them twice.
    for (let view = button.parent; view; view = view.parent) if (typeof view.type === 'string') views.push(view)
    const pass = (name: string, view: typeof button) =>
      view.props[name]?.({ ...event, currentTarget: view === button ? node : place('') })
    for (const view of [...views].reverse()) pass('onTouchEndCapture', view)
    // Innermost first: the button records the tap, and the guard then skips it because the
    // timestamp is the same.
    for (const view of views) pass('onTouchEnd', view)
  }

  tap(3000)
  rerender(drawn('Save'))
  tap(3200)
  expect(onPress).toHaveBeenCalledTimes(1)

  rerender(drawn('Save', true))
  tap(3900)
  // The filter kept the command as it read at 3900, so the same node now counts as a new button.
  node.textContent = 'Fulfill'
  rerender(drawn('Fulfill'))
  tap(4100)
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('a view that cannot be asked is pressed all the same', () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {})
  const onPress = jest.fn()
  render(
    <TapGuard>
      <Pressable testID="save" onPress={onPress} />
    </TapGuard>,
  )
  const at = (timestamp: number) => ({ timestamp, pageX: 0, pageY: 0 })
  const button = screen.getByTestId('save')
  // Has neither words nor a contains method; an error from asking such a view is logged, and the
  // press goes through.
  const press = { nativeEvent: at(5100), currentTarget: { measure: () => {} }, persist: () => {} }
  fireEvent(button, 'touchEnd', { nativeEvent: at(5000), target: {} })
  fireEvent(button, 'responderGrant', press)
  fireEvent(button, 'responderRelease', press)
  expect(onPress).toHaveBeenCalledTimes(1)
  log.mockRestore()
})
