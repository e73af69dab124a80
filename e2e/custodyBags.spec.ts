/*
 * Follows property bags through a change of owner, a confirmation by the owner and a return that
 * is broken off. Scans, typed codes, photos and signatures go in through the page, and the sandbox
 * then tells which comments, photos and links arrived. A change of owner sends several requests in
 * turn, so failures are planned for single steps to show that the later ones are held back. The
 * helpers share one pattern: act, then wait for the visible result before the next step.
 */
import type { Page } from '@playwright/test'
import {
  answer,
  bench,
  button,
  exactText,
  expect,
  openApp,
  pickPhoto,
  press,
  type SandboxClient,
  scan,
  shown,
  sign,
  test,
  text,
  typeCode,
} from './fixtures'

const COMMENTS = 'inventory/comment'
const PHOTOS = 'inventory/history/photo/*'
const LINKS = 'inventory/updateParentLink'
const NO_PARENT = 'New Parent Tag not found. Please scan another one.'
const INCOMPLETE = 'Please fill all fields to continue'

/**
 * Reads the stored owner, not the one on screen. A bag that is not in the data makes this throw.
 */
const ownerOf = async (sandbox: SandboxClient, bag: string) =>
  (await sandbox.data()).items.find(({ tag }: { tag: string }) => tag === bag).parentLink

async function open(page: Page, process: string) {
  await press(page, process)
  await expect(exactText(page, 'Scan Bag')).toBeVisible()
}

async function addPhoto(page: Page) {
  await press(page, 'add photo')
  await pickPhoto(page)
  // Waits for the photo chooser to go, so that the next press lands on the page below it.
  await expect(button(page, 'Choose from the gallery')).toBeHidden()
}

/**
 * Tries to go on and expects the given words as an alert, which it closes so that the test can
 * continue.
 */
async function expectRefusal(page: Page, words: string) {
  await press(page, 'next')
  await answer(page, words)
}

async function signForProperty(page: Page, comment: string) {
  await press(page, 'next')
  await expect(text(page, 'I confirm this is my property ?')).toBeVisible()
  await page.getByRole('textbox').fill(comment)
  // A comment alone is not enough here: Confirm stays disabled until the signature is drawn. The
  // comment itself may be empty.
  await expect(button(page, 'Confirm')).toBeDisabled()
  await sign(page)
  await press(page, 'Confirm')
  await answer(page, 'Are you sure you want to submit?', 'Yes')
}

test('only a bag goes on to its new wristband, and is still there on the way back', async ({ page: app, sandbox }) => {
  // The settings are changed before the app is opened, which is why this test takes the bare page
  // and opens it itself.
  await sandbox.setProcess('unlinkParentLink', { scanSettings: { enabled: true, itemPattern: '^(BAG|WB|PC)' } })
  await openApp(app, sandbox)
  await open(app, 'Change bag owner')
  await scan(app, 'BOLT-M8')
  await expect(text(app, 'Invalid Item Code')).toBeVisible()
  await press(app, 'Retry')
  // BOLT-M8 does not match the pattern, so it is turned away without a lookup.
  expect(await sandbox.requests('product/locations')).toEqual([])
  // Both codes match the pattern but name something other than a bag. The refusal shows at once
  // and again on "next".
  for (const [code, refusal] of [
    ['PC-0012', 'Scanned Tag is Location'],
    ['WB20417', 'Scanned Tag is Wrist Band'],
  ] as const) {
    await scan(app, code)
    await expect(text(app, refusal)).toBeVisible()
    await expectRefusal(app, refusal)
  }
  // A reply without an error status can still be a refusal, when its body is a plain sentence
  // instead of an item.
  await sandbox.answer({ path: 'product/locations', body: 'This item is archived.' })
  await scan(app, 'BAG4472')
  await expect(text(app, 'This item is archived.')).toBeVisible()
  await expectRefusal(app, 'This item is archived.')

  // The same code comes back a second time after it was cleared.
  for (let round = 0; round < 2; round++) {
    await press(app, 'clear Bag ID')
    await typeCode(app, 'Enter Manually', 'BAG4471')
    await expect(text(app, 'Parent - WB20417')).toBeVisible()
  }
  await press(app, 'next')
  await typeCode(app, 'Enter Manually', 'WB20418')
  await expect(text(app, 'Confirm Details')).toBeVisible()
  // Dropping the code at the confirmation must not lose the bag: its parent location has to be on
  // show again without another scan.
  await press(app, 'clear Bag ID')
  await expect(text(app, 'Parent Location - PC-0012')).toBeVisible()

  await sandbox.answer({ path: 'product/locations', status: 500, body: 'Database is down' })
  await scan(app, 'BAG4480')
  await answer(app, 'Database is down')
  // The lookup of the new bag failed, and the details of the bag before it must not stay on screen
  // as if they were its own.
  await expect(text(app, 'Parent - ')).toBeHidden()
  await bench(app, 'back')
  await answer(app, 'Exit Process ?', 'Yes')
  await expect(button(app, 'Change bag owner')).toBeVisible()
})

test('a bag goes to a new owner once comment, photos and signature are there', async ({ app, sandbox }) => {
  await open(app, 'Change bag owner')
  await scan(app, 'BAG4471')
  await press(app, 'next')
  await expect(text(app, 'Scan New WB')).toBeVisible()
  await scan(app, 'WB20418')
  await app.getByRole('textbox').fill('Wrong band')
  await addPhoto(app)
  await addPhoto(app)
  // Comment and photos are there, the signature is not.
  await expectRefusal(app, INCOMPLETE)
  await press(app, 'Add Signature')
  await sign(app)
  await press(app, 'Accept')
  // Now the signature is there, but a comment of blanks counts as empty.
  await app.getByRole('textbox').fill('  ')
  await expectRefusal(app, INCOMPLETE)
  await app.getByRole('textbox').fill(' Wrong band at intake ')

  // One wristband that does not exist and one code that belongs to a bag: neither can be the new
  // owner, and "next" keeps refusing.
  for (const noWristband of ['WB99999', 'BAG4471']) {
    await scan(app, noWristband)
    await answer(app, NO_PARENT)
    await expectRefusal(app, NO_PARENT)
  }
  expect(await sandbox.requests(COMMENTS)).toEqual([])

  await scan(app, 'WB20418')
  await expect(exactText(app, 'WB20418')).toBeVisible()
  // The photos go before the link, so a failed photo must leave the owner unchanged.
  await sandbox.answer({ path: PHOTOS, status: 500, body: 'Disk full' })
  await expectRefusal(app, 'Disk full')
  expect(await sandbox.requests(LINKS)).toEqual([])
  // The status is fine and the body says no; judging by the status alone would report a success.
  await sandbox.answer({ path: LINKS, body: { success: false, message: 'Bag is sealed' } })
  await press(app, 'next')
  await expect(app.getByRole('alertdialog', { name: 'Attention' })).toBeVisible()
  await answer(app, 'Bag is sealed')
  expect(await ownerOf(sandbox, 'BAG4471')).toBe('WB20417')

  // Forgets the requests of the failed attempts, so the lists below hold the last one alone.
  await sandbox.send('DELETE', 'requests')
  // The delay leaves a second in which to press back and scan while the change is still running.
  await sandbox.answer({ path: COMMENTS, delay: 1000 })
  await press(app, 'next')
  // Neither the back button nor a scan disturbs a change that is on its way.
  await bench(app, 'back')
  await scan(app, 'WB20417')
  await answer(app, 'Success')
  await expect(button(app, 'Change bag owner')).toBeVisible()
  // One comment, without the blanks typed around it, and both photos: nothing was sent twice.
  expect(await sandbox.bodies(COMMENTS)).toEqual([{ itemId: 'item-bag4471', comment: 'Wrong band at intake' }])
  expect(await sandbox.requests(PHOTOS)).toMatchObject([{ status: 200 }, { status: 200 }])
  expect(await ownerOf(sandbox, 'BAG4471')).toBe('WB20418')
})

test('owners confirm their property; an unknown item cannot be signed for', async ({ app, sandbox }) => {
  await open(app, 'Confirm property')
  await typeCode(app, 'Enter Manually', 'BAG4471')
  await press(app, 'Property Image')
  await expect(app.getByRole('dialog').locator('img[src^="blob:"]')).toHaveCount(1)
  await press(app, 'close')
  // Looking at the picture has not fetched the item again.
  expect(await sandbox.requests('inventory/item')).toHaveLength(1)

  await scan(app, 'BAG9999')
  await answer(app, 'Property not found')
  await expect(button(app, 'Property Image')).toBeHidden()
  await expectRefusal(app, 'This property number does not exist in inventory')
  // A failed lookup is told apart from an unknown item: "next" repeats the server's words, not
  // that the number does not exist.
  await sandbox.answer({ path: 'inventory/item', status: 500, body: 'Database is down' })
  await scan(app, 'BAG4472')
  await answer(app, 'Database is down')
  await expectRefusal(app, 'Database is down')

  await scan(app, 'BAG4471')
  await expect(button(app, 'Property Image')).toBeVisible()
  // After a refusal the same bag is still open, so it can be signed for again without a scan.
  await sandbox.answer({ path: COMMENTS, body: { success: false, message: 'History is locked' } })
  await signForProperty(app, 'All there')
  await answer(app, 'History is locked')
  await signForProperty(app, 'All there')

  // The next bag, scanned before the question is answered, is not lost with the first.
  await expect(app.getByRole('alertdialog')).toContainText('Succesfully Submitted!')
  // Scanned while the alert is open; "Yes" must then go on with this bag instead of an empty page.
  await scan(app, 'BAG4472')
  await answer(app, 'Succesfully Submitted!', 'Yes')
  await expect(exactText(app, 'BAG4472')).toBeVisible()
  await signForProperty(app, '')
  await answer(app, 'Succesfully Submitted!', 'No')
  await expect(button(app, 'Confirm property')).toBeVisible()
  // The refused and the accepted attempt for the first bag. The second bag was signed for with no
  // comment, and none was sent.
  expect(await sandbox.bodies(COMMENTS)).toEqual(Array(2).fill({ itemId: 'item-bag4471', comment: 'All there' }))
})

test('a return needs a comment or a signature, and going back records nothing', async ({ app, sandbox }) => {
  await press(app, 'Wristband pick list')
  await shown(app, 'order-card').filter({ hasText: 'WR-601' }).click()
  await expect(shown(app, 'exit-entry')).toBeVisible()
  // Missing pictures are reported but do not stop the return, which goes on below.
  await sandbox.answer({ path: 'inventory/history/*', status: 500, body: 'Pictures are offline' })
  await scan(app, 'WB20418', 'BAG4480')
  await answer(app, 'Pictures are offline')

  await app.getByRole('textbox').fill('  ')
  await expect(button(app, 'Confirm')).toBeDisabled()
  // Blanks do not count as a comment, yet the signature by itself is enough to enable Confirm.
  await sign(app)
  await expect(button(app, 'Confirm')).toBeEnabled()
  await app.getByRole('textbox').fill('Strap torn')
  await press(app, 'Confirm')
  await answer(app, 'Are you sure you want to submit?', 'No')
  await press(app, 'Reset')
  await expect(app.getByRole('textbox')).toHaveValue('')
  // Confirm is disabled again, which shows that Reset removed the signature along with the text.
  await expect(button(app, 'Confirm')).toBeDisabled()

  await bench(app, 'back')
  await answer(app, 'Are you sure you want to go back?', 'Yes')
  await expect(shown(app, 'exit-entry')).toContainText('BAG4480')
  // The bag is still to be returned and can be scanned again without its wristband.
  await scan(app, 'BAG4480')
  await expect(text(app, 'it has been returned to me')).toBeVisible()
  expect(await sandbox.requests('order/order/add/v2/*')).toEqual([])
})
