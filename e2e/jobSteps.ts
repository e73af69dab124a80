/*
 * Drives the page through a counting job, one function for each stage. Opening an aisle goes from
 * the job list to the scanned location and then to a reason. Submit comes last and returns after
 * the press, without checking that the save went through.
 */
import type { Page } from '@playwright/test'
import { expect, press, scanAtHub, shown } from './fixtures'

export async function scanLocation(page: Page, location: string) {
  await scanAtHub(page, location)
  await expect(shown(page, 'stockcheck-location')).toContainText(location)
}

export async function chooseReason(page: Page, reason: string) {
  await page.getByRole('radio', { name: reason }).click()
  await shown(page, 'write-off-reason-submit').click()
  // Waits for the form to go, so that the next step does not meet it still open.
  await expect(shown(page, 'write-off-reason')).toBeHidden()
}

export async function openAisle(page: Page, location: string) {
  await press(page, 'Cycle count')
  await openListedAisle(page, location)
}

/** From the list of jobs. */
export async function openListedAisle(page: Page, location: string) {
  await press(page, /^Aisle A/)
  await scanLocation(page, location)
  await chooseReason(page, 'Missing')
}

export async function submit(page: Page) {
  await shown(page, 'stockcheck-enter').click()
  await press(page, /Save stockcheck/)
}
