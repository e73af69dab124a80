/*
 * Checks the date helpers behind the picker: a chosen day must stay the same in five time zones,
 * mixed input must be read as a date or as nothing, and months must be laid out and stepped
 * correctly.
 */
import { spawnSync } from 'node:child_process'
import { join } from 'node:path'
import { addMonths, getWeeks, readDate } from './pickedDate'

// Jest cannot change its own time zone, so the functions run in a process that can.
const inEachZone = `
  const { toPickedDay, toShownDay } = require('./src/Components/DateTimePicker/pickedDate')
  const days = []
  for (const zone of ['Pacific/Kiritimati', 'Europe/Madrid', 'UTC', 'America/Sao_Paulo', 'Pacific/Pago_Pago']) {
    process.env.TZ = zone
    const picked = toPickedDay(new Date(2026, 2, 5, 23, 30))
    const stored = toShownDay(new Date('2026-03-05T00:00:00.000Z'))
    days.push([zone, picked.toISOString().slice(0, 10), toShownDay(picked).getDate(), picked.getDate(), stored.getDate()])
  }
  console.log(JSON.stringify(days))
`

test('a chosen day stays that day in every time zone', () => {
  const root = join(__dirname, '../../..')
  // The child loads TypeScript through tsx, and runs in the project root because the script's
  // require path is relative to it.
  const { stdout, stderr } = spawnSync(process.execPath, ['--require', 'tsx/cjs', '-e', inEachZone], {
    cwd: root,
    encoding: 'utf8',
  })
  // Comes before the parsing, so that a crash in the child shows its own message and not a JSON
  // error.
  expect(stderr).toBe('')
  const days: unknown[][] = JSON.parse(stdout)
  expect(days).toHaveLength(5)
  // The zone stands on both sides only so that a failure names it.
  for (const [zone, ...rest] of days) expect([zone, ...rest]).toEqual([zone, '2026-03-05', 5, 5, 5])
})

test.each([
  ['nothing', undefined, undefined],
  ['an empty text', '', undefined],
  ['a text that is no date', 'soon', undefined],
  ['a moment as a number', 86_400_000, '1970-01-02T00:00:00.000Z'],
  ['a day as a text', '2026-03-05', '2026-03-05T00:00:00.000Z'],
])('reads %s', (_case, value, date) => {
  expect(readDate(value)?.toISOString()).toBe(date)
})

test('lays out a month from Monday on, and steps to the last day of a shorter one', () => {
  const weeks = getWeeks(2026, 1)
  // 1 February 2026 is a Sunday, the last column, so six empty places come before it.
  expect(weeks[0]).toEqual([undefined, undefined, undefined, undefined, undefined, undefined, 1])
  expect(weeks.flat().filter(Boolean)).toHaveLength(28)
  expect(addMonths(new Date(2024, 0, 31), 1)).toEqual(new Date(2024, 1, 29))
  expect(addMonths(new Date(2024, 1, 29), 12)).toEqual(new Date(2025, 1, 28))
})
