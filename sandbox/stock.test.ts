/** @jest-environment node */
import { allOrNothing } from './data'
import { Refusal } from './router'
import { seed } from './seed'
import { type Booking, move, quantityOf, takeBack } from './stock'

// Totals per item must stay equal because a move takes out as much as it puts in, and taking back
// undoes both halves.
test('however goods are moved and taken back, none appear and none are lost', () => {
  const now = () => Date.parse('2027-03-01T09:00:00.000Z')
  const { data } = seed(now())
  const desk = { data, now, user: data.users[0]! }
  const total = () => Object.fromEntries(data.items.map((item) => [item.tag, quantityOf(data, item)]))
  const before = total()

  // A fixed start makes the sequence the same on every run, so a failure can be repeated.
  let state = 7
  const random = (below: number) => {
    state = (state * 48_271) % 2_147_483_647
    return state % below
  }
  const done: Booking[][] = []
  const count = { booked: 0, refused: 0 }
  const attempt = (book: () => void) => {
    try {
      allOrNothing(data, book)
      count.booked++
    } catch (error) {
      // Refusals are expected and counted; anything else fails the test.
      if (!(error instanceof Refusal)) throw error
      count.refused++
    }
  }
  for (let i = 0; i < 400; i++) {
    if (random(3) === 0 && done.length) {
      // Picks any earlier move, not just the latest, so some are refused because the goods have
      // moved on.
      const [bookings] = done.splice(random(done.length), 1)
      attempt(() => takeBack(desk, bookings!))
    } else {
      const item = data.items[random(data.items.length)]!
      const to = data.locations[random(data.locations.length)]!.name
      attempt(() => {
        const moved = move(desk, { item, quantity: 1 + random(60), to })
        done.push(moved.map(({ booking }) => booking))
      })
    }
  }
  expect(total()).toEqual(before)
  // Needs at least 51 of each outcome, so equal totals cannot come from nothing having happened.
  expect(Math.min(count.booked, count.refused)).toBeGreaterThan(50)
})
