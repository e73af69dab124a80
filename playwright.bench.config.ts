import { defineConfig } from '@playwright/test'
import shared from './playwright.config'

/** `npm run bench`: one measurement at a time, so that none slows another down. */
export default defineConfig(shared, {
  testDir: 'bench',
  testMatch: '*.bench.ts',
  timeout: 600_000,
  fullyParallel: false,
  workers: 1,
  reporter: './bench/reporter.ts',
})
