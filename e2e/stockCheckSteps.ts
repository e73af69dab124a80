import type { Page } from '@playwright/test'
import { expect } from './fixtures'

/** A stock check in the list; its name is followed by its date. */
export const stockCheckRow = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })

export async function joinStockCheck(page: Page, name: string) {
  await stockCheckRow(page, name).click()
  await page.getByRole('alertdialog', { name: 'Join stock check?' }).getByRole('button', { name: 'Yes' }).click()
}

/** By keyboard: the row slides open when the focus reaches the action behind it. */
export async function closeStockCheck(page: Page, name: string) {
  await page.getByRole('button', { name: `Close ${name}` }).press('Enter')
  await expect(stockCheckRow(page, name)).toBeDisabled()
}
