/*
 * Checks that the app reads a printed barcode and a QR code through the browser's camera. Each
 * test draws its code into a one-frame film, launches a separate Chromium that plays the film as
 * its camera, and expects the scanned item in the batch list. The film must be written before the
 * launch, because its path goes in as a launch argument.
 */
import { writeFileSync } from 'node:fs'
import bwipjs from 'bwip-js'
import { findChromium } from '../scripts/chromium.mjs'
import { bench, expect, openApp, test } from './fixtures'

const WIDTH = 640
const HEIGHT = 480

/** A film of one code, printed dark on light, as the browser's fake camera takes it. */
function filmOf(kind: string, text: string) {
  // One brightness byte per pixel, row by row, starting out light; paint then darkens rectangles
  // in place.
  const picture = Buffer.alloc(WIDTH * HEIGHT, 235)
  const paint = (left: number, top: number, width: number, height: number) => {
    for (let row = top; row < top + height; row++) picture.fill(16, row * WIDTH + left, row * WIDTH + left + width)
  }
  const [code] = bwipjs.raw(kind, text, '')
  if (code && 'pixs' in code) {
    // Whole pixels keep the cells equal: 21 cells across give floor(300 / 21) = 14 pixels each,
    // 294 in all, which from 100 ends at 394, inside the 480 rows.
    const size = Math.floor(300 / Math.max(code.pixx, code.pixy))
    const place = (cells: number) => 100 + cells * size
    code.pixs.forEach((isDark, i) => {
      if (isDark) paint(place(i % code.pixx), place(Math.floor(i / code.pixx)), size, size)
    })
  } else {
    // Widths alternate between bar and gap, beginning with a bar, so even indexes are painted
    // while every width moves the position on.
    let left = 80
    code?.sbs.forEach((width, i) => {
      if (i % 2 === 0) paint(left, 120, width * 3, 200)
      left += width * 3
    })
  }
  // 4:2:0 stores two colour planes of a quarter size each, together half the pixel count; 128
  // throughout means no colour.
  const colour = Buffer.alloc((WIDTH * HEIGHT) / 2, 128)
  const header = `YUV4MPEG2 W${WIDTH} H${HEIGHT} F5:1 Ip A1:1 C420jpeg\nFRAME\n`
  return Buffer.concat([Buffer.from(header), picture, colour])
}

for (const [kind, text, shown] of [
  ['ean13', '4006381333931', 'Item not found in the inventory'],
  ['qrcode', 'BOLT-M8', 'Hexagon bolt'],
] as const) {
  test(`the camera reads a printed code: ${kind}`, async ({ playwright, sandbox }, testInfo) => {
    const film = testInfo.outputPath('film.y4m')
    writeFileSync(film, filmOf(kind, text))
    const browser = await playwright.chromium.launch({
      executablePath: findChromium(),
      args: [
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        `--use-file-for-fake-video-capture=${film}`,
      ],
    })
    try {
      const page = await browser.newPage({ viewport: { width: 400, height: 800 }, permissions: ['camera'] })
      await openApp(page, sandbox)
      await page.getByRole('button', { name: 'Goods In', exact: true }).click()
      await expect(page.getByTestId('scan-camera').filter({ visible: true })).toBeVisible()
      await bench(page, 'scan', 'A-03-03')
      await page.getByTestId('batch-scan-camera').filter({ visible: true }).click()
      await expect(page.getByTestId(`batch-scan-item-${text}`).filter({ visible: true })).toContainText(shown)
    } finally {
      await browser.close()
    }
  })
}
