/*
 * Covers meal cards at catering events, and the event and order lists of the point of sale. The
 * tests drive the page through the shared fixtures, then compare what it shows with the data and
 * requests that the sandbox kept. Local helpers carry a test through joining an event and choosing
 * a day and a sitting, which has to be done before a card can be confirmed. Planned, held or lost
 * replies set up the failures and races, and have to be arranged before the press that sends the
 * request.
 */
import type { Page } from '@playwright/test'
import {
  answer,
  bench,
  button,
  currentRoute,
  exactText,
  expect,
  hold,
  loseReply,
  press,
  type SandboxClient,
  scan,
  shown,
  test,
  text,
} from './fixtures'

const eventRow = (page: Page, name: string) => shown(page, 'event-row').filter({ hasText: name })
const option = (page: Page, name: string) => page.getByRole('radio', { name }).filter({ visible: true })
const queriesOf = async (sandbox: SandboxClient, path: string) =>
  (await sandbox.requests(path)).map(({ query }) => query)

/**
 * Ends with the join confirmed but not yet answered, so callers wait for something on the next
 * page.
 */
async function joinEvent(page: Page, process: string, name: string) {
  await press(page, process)
  await eventRow(page, name).click()
  await answer(page, 'Event?', 'Yes')
}

async function choose(page: Page, name: string) {
  await option(page, name).click()
  await press(page, 'next')
}

async function openSundayLunch(page: Page) {
  await joinEvent(page, 'Catering', 'congress')
  await choose(page, 'Sunday')
  await choose(page, 'LUNCH')
  await expect(text(page, 'DAY - Sunday')).toBeVisible()
}

async function closeNotice(page: Page, words: string, choice = 'Close') {
  await expect(text(page, words)).toBeVisible()
  await press(page, choice)
}

/** Presses as often as the page lets it, so also between a reply and the draw that follows, until an alert is there. */
const pressUntilAlert = (page: Page, name: string) =>
  button(page, name).evaluate((target: HTMLElement) => {
    // Each click is followed by a message to itself, which runs as a new task. The page can
    // therefore handle a reply or draw between two clicks, where a plain loop would block it and
    // the alert could never appear.
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => {
      // An open modal ends the chain, since no further message is posted.
      if (document.querySelector('[aria-modal="true"]')) return
      target.click()
      port2.postMessage(null)
    }
    port2.postMessage(null)
  })

test('a meal card within and beyond its allowance, counted for its day and sitting', async ({ app, sandbox }) => {
  await joinEvent(app, 'Catering', 'congress')
  // Without a day there is no way on; the alert's own button leads back to the choice.
  await press(app, 'next')
  await closeNotice(app, 'Please Choose a Day!', 'Tap To Choose')
  await choose(app, 'Sunday')
  await choose(app, 'LUNCH')
  await press(app, 'Confirm')
  await closeNotice(app, 'Please Scan Card to Submit !')

  // The next card may come while the last one's outcome is still shown.
  for (const had of [0, 1]) {
    // The count shown is the one before this meal: 0/2 on the first pass and 1/2 on the second.
    await scan(app, 'MEAL-102')
    await expect(shown(app, 'card-meals')).toHaveText(`${had}/2`)
    await expect(shown(app, 'card-holder')).toHaveText('Operating theatre 2')
    await press(app, 'Confirm')
    await expect(text(app, 'Order Placed Please Scan Again !')).toBeVisible()
  }
  // With 2 of 2 used, the third scan still shows the card but takes Confirm away, leaving CANCEL
  // as the way to clear it.
  await scan(app, 'MEAL-102')
  await expect(shown(app, 'card-meals')).toHaveText('2/2 - ALLOWANCE EXCEEDED')
  await expect(button(app, 'Confirm')).toHaveCount(0)
  await press(app, 'CANCEL')
  await expect(shown(app, 'card-holder')).toHaveText('Please Scan')
  await expect(text(app, 'SITTING - LUNCH (2)')).toBeVisible()
  const meal = { cardNumber: 'MEAL-102', eventId: 'event-congress', sitting: 'SUL' }
  // Two equal records and no third: the cancelled scan left nothing behind.
  expect((await sandbox.data()).meals).toEqual([meal, meal])

  // Leads back to the sittings, where the count now stands beside LUNCH; the later close goes one
  // step further, to the days, and drops the chosen day.
  await button(app, 'close').last().click()
  await expect(option(app, 'LUNCH').getByTestId('meal-count')).toHaveText('2')
  await press(app, 'next')
  await button(app, 'close').first().click()
  await expect(option(app, 'Sunday')).not.toBeChecked()
  await choose(app, 'Saturday')
  await expect(option(app, 'LUNCH')).toBeVisible()
  // Saturday has the same sitting but no count, so Sunday's meals are not carried over to another
  // day.
  await expect(shown(app, 'meal-count')).toHaveCount(0)
})

test('only the card that is shown is confirmed, and only once', async ({ app, sandbox }) => {
  await openSundayLunch(app)
  // Two codes arrive in one go. The first one wins, and the list of checks below shows that
  // MEAL-101 was not even looked up.
  await scan(app, 'MEAL-103', 'MEAL-101')
  await expect(shown(app, 'card-holder')).toHaveText('Speakers')
  await scan(app, 'A&B')
  await closeNotice(app, 'Invalid Card, Please Scan Again !')
  // The refused card has also cleared the one shown before it, so there is nothing left to
  // confirm.
  await press(app, 'Confirm')
  await closeNotice(app, 'Please Scan Card to Submit !')
  // The ampersand arrives as part of the card number, which needs it to be encoded in the query;
  // otherwise the number would end at "A".
  expect((await queriesOf(sandbox, 'card/check')).map((query) => query.card_number)).toEqual(['MEAL-103', 'A&B'])

  // The planned answer is used up by one request, so the same card scanned again gets a real
  // reply.
  await sandbox.answer({ path: 'card/check', status: 500, body: 'Cards are not available' })
  await scan(app, 'MEAL-103')
  await expect(text(app, 'Cards are not available')).toBeVisible()

  await scan(app, 'MEAL-103')
  await expect(shown(app, 'card-meals')).toHaveText('0/3')
  // A refusal in the body leaves the card on screen, and the next Confirm works without another
  // scan.
  await sandbox.answer({ path: 'card/confirm', body: { result: 'busy' } })
  await press(app, 'Confirm')
  await closeNotice(app, 'Submit Card Not Sucessfull')
  // The meal is recorded but the page never hears of it. It has to say that the outcome is unknown
  // and clear the card, so that a further press cannot record the meal twice.
  await loseReply(app, '**/card/confirm')
  await pressUntilAlert(app, 'Confirm')
  await closeNotice(app, 'this meal may have been recorded')
  await expect(shown(app, 'card-meals')).toHaveText('Please Scan')
  await scan(app, 'MEAL-103')
  // However many presses were made, the count went from 0/3 to 1/3.
  await expect(shown(app, 'card-meals')).toHaveText('1/3')
  // An exact match, so no number may follow: a meal of unknown outcome is not added to the
  // sitting's count.
  await expect(exactText(app, 'SITTING - LUNCH')).toBeVisible()

  // A refusal is told even when the screen was left before it came.
  const release = await hold(app, '**/card/confirm')
  await sandbox.answer({ path: 'card/confirm', body: { result: 'busy' } })
  await press(app, 'Confirm')
  await bench(app, 'back')
  await expect(option(app, 'LUNCH')).toBeChecked()
  release()
  await expect(text(app, 'Submit Card Not Sucessfull')).toBeVisible()
  expect((await sandbox.data()).meals).toHaveLength(1)
})

test.describe('ahead of UTC', () => {
  test.use({ timezoneId: 'Pacific/Auckland' })

  test('the event chosen last opens, with the days of its week in local time', async ({ app, sandbox }) => {
    const [congress, course] = (await sandbox.data()).cateringEvents
    // A Sunday in UTC, and here the Monday after it.
    await sandbox.patch({ cateringEvents: [congress, { ...course, updatedAt: '2027-01-03T22:00:00.000Z' }] })
    // Both joins hang at once, so the second event can be chosen while the first is still pending.
    const releaseFirst = await hold(app, `**/event/join/${congress._id}`)
    const releaseSecond = await hold(app, `**/event/join/${course._id}`)
    await joinEvent(app, 'Catering', congress.name)
    await eventRow(app, course.name).click()
    await answer(app, 'Event?', 'Yes')
    // The wait is set up before the release, as a request that finished earlier would be missed.
    const firstJoin = app.waitForEvent('requestfinished', (request) => request.url().endsWith(congress._id))
    // The earlier choice is answered first and must not open its event, since a later one is on
    // its way.
    releaseFirst()
    await firstJoin
    releaseSecond()
    await expect(option(app, 'Thursday')).toContainText('31/12/2026')
    await expect(option(app, 'Sunday')).toContainText('03/01/2027')
    expect((await currentRoute(app)).params).toMatchObject({ cateringEventId: course._id })
  })
})

test('events are read from the start with a growing limit, and open once they are joined', async ({ app, sandbox }) => {
  const [seed] = (await sandbox.data()).posEvents
  // Dates fall by a day per event, from 31 January for number 0 to 2 January for number 29, which
  // puts them in list order newest first. The full stop after the number keeps a search for "no.
  // 2." from also matching "no. 29.".
  const posEvents = Array.from({ length: 30 }, (_, n) => ({
    ...seed,
    _id: `fair-${n}`,
    name: `Fair no. ${n}.`,
    status: n === 1 ? 'COMPLETE' : 'PENDING',
    updatedAt: new Date(Date.UTC(2026, 0, 31 - n, 12)).toISOString(),
  }))
  await sandbox.patch({ posEvents })
  await press(app, 'Point of sale')
  await expect(eventRow(app, 'no. 1.')).toBeDisabled()
  await eventRow(app, 'no. 0.').click()
  await answer(app, 'Join POS Event?', 'Cancel')
  await sandbox.answer({ path: 'event/join/*', status: 400, body: 'The event is full' })
  await eventRow(app, 'no. 0.').click()
  await answer(app, 'Join POS Event?', 'Yes')
  await expect(text(app, 'The event is full')).toBeVisible()
  // Neither the cancelled question nor the refused join has read the list again.
  expect(await queriesOf(sandbox, 'event/events')).toEqual([{ limit: '25', order: '-1' }])

  await eventRow(app, 'no. 2.').hover()
  // Scrolling is repeated because the list grows as replies come in, and one turn of the wheel may
  // stop at the old end.
  await expect(async () => {
    await app.mouse.wheel(0, 2000)
    await expect(eventRow(app, 'no. 29.')).toBeInViewport({ timeout: 500 })
  }).toPass()
  await eventRow(app, 'no. 29.').click()
  await answer(app, 'Join POS Event?', 'Yes')
  await expect(text(app, 'No data to show')).toBeVisible()
  expect(await currentRoute(app)).toMatchObject({ name: 'PosOrders', params: { eventName: 'pos', eventId: 'fair-29' } })
  // No offset is sent. The limit grows instead: 25 + 25 = 50 brings all 30 events, and 30 + 25 =
  // 55 asks once more past the end.
  expect((await queriesOf(sandbox, 'event/events')).slice(1, 3)).toEqual([{ limit: '50' }, { limit: '55' }])
  // One refused and one accepted join; the cancelled question sent none.
  expect(await sandbox.requests('event/join/*')).toHaveLength(2)
})

test("an event's orders are sorted and filtered, and deleted until they are fulfilled", async ({ app, sandbox }) => {
  const { orders } = await sandbox.data()
  // Gives one order status 2, for which the page must offer no delete button.
  const fulfil = (order: { orderCode: string }) => (order.orderCode === 'POS-1002' ? { ...order, status: '2' } : order)
  await sandbox.patch({ orders: orders.map(fulfil) })
  await joinEvent(app, 'Point of sale', 'Open day sale')
  const cards = shown(app, 'order-card')
  // A list of patterns checks the number of cards and their order as well as their text.
  await expect(cards).toHaveText([/POS-1001/, /POS-1002/])
  await expect(button(app, 'Delete POS-1002')).toHaveCount(0)

  async function deleteSale(choice: string) {
    await button(app, 'Delete POS-1001').press('Enter')
    await answer(app, 'Are you sure you want to delete the order ?', choice)
  }
  await deleteSale('No')
  // The card must stay when the deletion fails, and a second try must still be possible.
  await sandbox.answer({ path: 'order/specificOrderDelete/*', status: 500, body: 'The order is locked' })
  await deleteSale('Yes')
  await answer(app, 'The order is locked')
  await expect(cards).toHaveCount(2)
  await deleteSale('Yes')
  await expect(cards).toHaveText([/POS-1002/])
  expect((await sandbox.data()).orders).toHaveLength(orders.length - 1)

  await press(app, 'Sort')
  await option(app, 'Last update date').click()
  await press(app, 'Filter')
  await option(app, 'Status: Pending').click()
  // The order that is left has status 2, so filtering for pending ones empties the list.
  await expect(text(app, 'No data to show')).toBeVisible()
  const sent = await queriesOf(sandbox, 'order/orders')
  expect(sent[0]).toEqual({ limit: '25', offset: '0', filters: '{"eventId":"event-open-day"}' })
  // The filter is added to the event's own restriction instead of replacing it, and the sort
  // chosen before stays in force.
  expect(sent.at(-1)).toMatchObject({
    sort: 'updatedAt',
    order: '1',
    filters: '{"eventId":"event-open-day","status":"0"}',
  })
})
