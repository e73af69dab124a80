import type { Page } from '@playwright/test'
import { button, exactText, expect, loseReply, scanInTurn } from './fixtures'

/** A stock check in the list; its name is followed by its date. */
export const stockCheckRow = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })

export async function joinStockCheck(page: Page, name: string) {
  await stockCheckRow(page, name).click()
  await page.getByRole('alertdialog', { name: 'Join stock check?' }).getByRole('button', { name: 'Yes' }).click()
}

/** Scans the place that the joined stock check asks for. */
export async function captureLocation(page: Page, name: string) {
  await expect(exactText(page, 'Scan Location')).toBeVisible()
  await scanInTurn(page, name)
  await button(page, 'Enter').click()
  await expect(exactText(page, '0 Items')).toBeVisible()
}

/** The service books the next readings, and its reply never arrives. */
export const loseNextReply = (page: Page) =>
  loseReply(page, (url) => /\/stockcheck\/stockcheck\/[^/]+$/.test(url.pathname))

/** Ends the app once an offline close has reached the files of the device's storage, and no write is half done. */
export async function endAppAfterClose(page: Page) {
  const isStored = () =>
    page.evaluate(async () => {
      const folder: any = await (await navigator.storage.getDirectory()).getDirectoryHandle('expo-sqlite')
      const contents: string[] = []
      for await (const file of folder.values())
        contents.push(
          await file
            .getFile()
            .then((read: File) => read.text())
            .catch(() => ''),
        )
      const holds = (words: string) => contents.some((one) => one.includes(words))
      return holds('"stockCheckCompletedList":["') && !holds('-journal')
    })
  await expect.poll(isStored).toBe(true)
  await page.goto('about:blank')
}

/** By keyboard: the row slides open when the focus reaches the action behind it. */
export async function closeStockCheck(page: Page, name: string) {
  await page.getByRole('button', { name: `Close ${name}` }).press('Enter')
  await expect(stockCheckRow(page, name)).toBeDisabled()
}
