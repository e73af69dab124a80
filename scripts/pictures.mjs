// Draws the pictures in src/assets from Lucide's drawings and a few of our own: node scripts/pictures.mjs
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { Resvg } from '@resvg/resvg-js'
import { findChromium } from './chromium.mjs'
import { root } from './project.mjs'

const folder = join(root, 'src/assets/images')
const lucide = join(root, 'node_modules/lucide-static')

// The colours of the named palette, by the place where a picture stands.
const white = '#FFFFFF'
const blue = '#2066FF'
const gray = '#707070'
const nav = '#12004A'
const red = '#DE1818'
const green = '#23BA17'
const orange = '#FF8720'

/** Picture → Lucide drawing, colour, and optionally the width in pixels and the share of the drawing to show. */
const icons = {
  // frame
  'hamburger.png': ['menu', white, { crop: 18 }],
  'back.png': ['chevron-left', white],
  'nav-right.png': ['chevron-right', white],
  'down-arrow.png': ['chevron-down', gray],
  'button-arrow-right.png': ['arrow-right', white],
  'button-arrow-left.png': ['arrow-left', white],
  'Arrow_White.png': ['chevron-right', white, { crop: 16 }],
  'Down_Arrow.png': ['chevron-down', nav, { crop: 16 }],
  'user.png': ['circle-user-round', nav],
  'logout.png': ['log-out', nav],
  // scanning and searching
  'barcode-grey.png': ['scan-barcode', gray],
  'barcode-marker.png': ['scan-barcode', white, { width: 256, stroke: 1.25 }],
  'rfid.png': ['nfc', blue],
  'rfid-marker.png': ['nfc', white, { width: 256, stroke: 1.25 }],
  'camera.png': ['camera', white],
  'camera-grey.png': ['camera', gray],
  'camera-blue.png': ['camera', blue],
  'enter.png': ['corner-down-left', blue],
  'locate-blue.png': ['map-pin', blue],
  'locate-gray.png': ['map-pin', gray],
  'search.png': ['search', gray],
  'search-blue.png': ['search', blue],
  // actions
  'add.png': ['plus', white, { crop: 16, stroke: 3 }],
  'plus-sign.png': ['plus', blue, { crop: 18 }],
  'minus-sign.png': ['minus', blue, { crop: 18 }],
  'edit.png': ['square-pen', gray],
  'edit-blue.png': ['square-pen', blue],
  'cancel.png': ['x', gray, { crop: 16 }],
  'cancel-red.png': ['circle-x', red],
  'cancel-white.png': ['x', white, { crop: 16 }],
  'check.png': ['check', green],
  'check-white.png': ['check', white],
  'title-check.png': ['circle-check-big', white],
  'check-circle-outline.png': ['circle-check', gray],
  'check-circle-outline-green.png': ['circle-check', green],
  'sort.png': ['arrow-up-down', blue],
  'sort-order.png': ['arrow-down-narrow-wide', gray],
  'filter-blue.png': ['funnel', blue],
  'printer.png': ['printer', gray],
  'printer-active.png': ['printer', blue],
  'link.png': ['link', blue],
  // item details
  'inventory.png': ['boxes', blue],
  'comment.png': ['message-square-text', white],
  'comment-blue.png': ['message-square-text', blue],
  'comment-gray.png': ['message-square-text', gray],
  'label.png': ['tag', white],
  'label-blue.png': ['tag', blue],
  'label-grey.png': ['tag', gray],
  'picture.png': ['image', white],
  'picture-blue.png': ['image', blue],
  'picture-grey.png': ['image', gray],
  'history.png': ['history', gray],
  'history-active.png': ['history', blue],
  // information and state
  'info.png': ['info', gray],
  'info-blue.png': ['info', blue],
  'attention.png': ['triangle-alert', white, { width: 256 }],
  'check_success.png': ['circle-check', green, { width: 384, stroke: 1.5 }],
  'check_error.png': ['circle-x', red, { width: 384, stroke: 1.5 }],
  'Icon_Online.png': ['cloud-check', '#4ADE80'],
  'Icon_Offline.png': ['cloud-off', '#FF8A8A'],
  'cloudSync.png': ['cloud-sync', blue],
  // orders
  'order-new.png': ['shopping-cart', blue],
  'order-in-progress.png': ['shopping-cart-in-progress', orange],
  'order-complete.png': ['shopping-cart-complete', green],
  'complete-order.png': ['package-check', white, { width: 384, stroke: 1.25 }],
  'cart.png': ['shopping-cart', white],
  'in-dispatch.png': ['truck', white],
  'archive.png': ['archive', gray],
  'calendar.png': ['calendar-days', blue],
  'clipboard-checkmark.png': ['clipboard-check', blue],
  // POS and catering
  'Icon_Card2.png': ['credit-card', white],
  'Hands.png': ['handshake', white, { width: 384, stroke: 1.25 }],
  'catering.png': ['concierge-bell', white],
  // processes
  'ordersIn.png': ['package-plus', blue],
  'putAway.png': ['warehouse', blue],
  'moveABIcon.png': ['arrow-left-right', blue],
  'wbProcessIcon.png': ['watch', blue],
  'propertyProcessIcon.png': ['baggage-claim', blue],
  'departureIcon.png': ['door-open', blue],
}

/**
 * The cart that both order states share. Each adds its own sign in the space above the basket.
 */
const cart = `<circle cx="8" cy="21" r="1"/><circle cx="19" cy="21" r="1"/><path d="M2.05 2.05h2l2.66 12.42a2 2 0 0 0 2 1.58h9.78a2 2 0 0 0 1.95-1.57l.7-3.2"/>`
/** What Lucide lacks, in its manner and 24 × 24 space. */
const ownDrawings = {
  'shopping-cart-in-progress': `${cart}<path d="M10.2 6.2a4.2 4.2 0 0 1 7.6-1.4"/><path d="M18 2.2v2.8h-2.8"/><path d="M18.4 7.4a4.2 4.2 0 0 1-7.6 1.4"/><path d="M10.6 11.4V8.6h2.8"/>`,
  'shopping-cart-complete': `${cart}<path d="m10.5 7 2.8 2.8L19 4.1"/>`,
}

/**
 * Returns the drawing as SVG text with its colour, crop and stroke put in. The stroke is in units
 * of the 24-unit space, so its pixels depend on crop and width: 'add.png' shows 16 units on 96
 * pixels, and its stroke of 3 becomes 18 pixels wide.
 */
function iconSvg(name, colour, { crop = 24, stroke = 2 } = {}) {
  const own = ownDrawings[name]
  // An own drawing gets the same frame attributes as a Lucide file, because the replacements below
  // look for exactly these texts. A text that is not found is left as it is, without an error.
  const drawing = own
    ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${own}</svg>`
    : readFileSync(join(lucide, 'icons', `${name}.svg`), 'utf8')
  // Cuts the same margin off each side. A crop of 16 gives an inset of 4 and the viewBox "4 4 16
  // 16", so the middle of the drawing appears one and a half times as large.
  const inset = (24 - crop) / 2
  return drawing
    .replace('viewBox="0 0 24 24"', `viewBox="${inset} ${inset} ${crop} ${crop}"`)
    .replace('stroke-width="2"', `stroke-width="${stroke}"`)
    .replaceAll('currentColor', colour)
}

/**
 * The viewBox has the same size as the picture, so one unit is one pixel in the scenes. Width and
 * height stand side by side because the loop over the scenes reads them back from this text.
 */
const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`
/**
 * `more` is put into the tag as it stands, for attributes such as rounded corners or opacity.
 */
const rect = (x, y, width, height, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`

// A P whose stem is two bars of a barcode, with a read tag in its bowl.
const letter = `${rect(6, 3, 8, 42, '#289CFF', 'rx="2"')}${rect(17, 3, 4, 42, '#289CFF', 'rx="1.5"')}
  <path d="M24 3h10.5a15.5 15.5 0 0 1 0 31H24v-8h10.5a7.5 7.5 0 0 0 0-15H24z" fill="#289CFF"/>
  <circle cx="33.5" cy="18.5" r="4" fill="#FF8720"/>`
/**
 * The space is 56 × 48, so its middle lies at 28, 24, the numbers that `centred` subtracts. For a
 * side of 72 the letter moves by 8 and 12.
 */
const logo = svg(56, 48, letter)

/** The letter in the middle of a square of that side. */
const centred = (side, ground = '') =>
  svg(side, side, `${ground}<g transform="translate(${side / 2 - 28} ${side / 2 - 24})">${letter}</g>`)

/** For Android's launcher, splash screen and status bar: picture → drawing, width in pixels. */
const androidPictures = {
  'icon.png': [centred(72, rect(0, 0, 72, 72, nav)), 512],
  // Launchers cut their own shape out of it; only a circle of 61 % of its width is sure to stay.
  'mark.png': [centred(108), 1024],
  // The status bar shows an icon's outline only.
  'notification.png': [centred(50).replace(/#[0-9A-F]{6}/g, white), 96],
}

/**
 * Widths in units, bar and gap in turn. The count is odd, so the row ends with a bar as it begins
 * with one. Together they make 54 units: at 10.4 each, about 562 wide, which fits the label of 680
 * in 'barcode.jpg'.
 */
const bars = [3, 1, 2, 1, 1, 3, 1, 2, 2, 1, 1, 1, 3, 2, 1, 1, 2, 3, 1, 1, 2, 1, 3, 1, 1, 2, 1, 2, 3, 1, 1, 1, 2]
function barcode(x, y, height, unit, fill) {
  let left = x
  return bars
    .map((width, i) => {
      // Even places are bars, odd ones gaps. `left` moves on for both: from 246 with a unit of
      // 10.4, the first bar is 31.2 wide, the gap 10.4, and the second bar starts at 287.6.
      const bar = i % 2 ? '' : rect(left, y, width * unit, height, fill)
      left += width * unit
      return bar
    })
    .join('')
}

/**
 * Fills the area with rows of boxes standing on boards. `row` is the distance between boards and
 * must be more than 130, since the box heights are drawn from what is left above that.
 */
function shelves(width, height, { board, boxes, row = 240, seed = 7 }) {
  // A generator of its own in place of Math.random, so that each run draws the same shelves. The
  // seed must not be 0, which would stay 0 for ever.
  let random = seed
  const next = (count) => {
    // The product stays below 2 to the power of 53, so it is exact. From seed 7 the first number
    // is 117649; `next(90)` makes 19 of it, and the first box starts at x = 1.
    random = (random * 16807) % 2147483647
    return random % count
  }
  let content = ''
  // Goes up to one row past the lower edge, so that a height that is no multiple of `row` still
  // gets boxes there. At 720 the floors are 240, 480, 720 and 960, the last one out of sight.
  for (let floor = row; floor <= height + row; floor += row) {
    // Starts between -69 and 20, so the rows do not line up and the first box may be cut by the
    // edge. The step depends on the box, and so stands at the end of the body.
    for (let x = 20 - next(90); x < width; ) {
      const boxWidth = 90 + next(110)
      // With rows of 240 a box is 80 to 189 high, and so stays clear of the board above, which
      // ends 224 over this floor.
      const boxHeight = 80 + next(row - 130)
      // Each call of `next` moves the generator on, so one call more or less, or in another order,
      // changes all boxes after it.
      content += rect(x, floor - boxHeight, boxWidth, boxHeight, boxes[next(boxes.length)], 'rx="4"')
      // A strip of tape down the upper third of the box, in its middle; the next line adds a label
      // near the lower right corner.
      content += rect(x + boxWidth / 2 - 9, floor - boxHeight, 18, boxHeight / 3, '#FFFFFF', 'opacity="0.14"')
      content += rect(x + boxWidth - 44, floor - 34, 32, 20, '#FFFFFF', 'opacity="0.3" rx="2"')
      // Leaves a gap of 8 to 43 before the next box.
      x += boxWidth + 8 + next(36)
    }
    content += rect(0, floor, width, 16, board)
  }
  return content
}

/**
 * Palettes for `shelves`: the colour of the boards, and the box colours to pick from.
 */
const card = { board: '#3B4657', boxes: ['#B98A5E', '#C79A6C', '#A97B52', '#D1A87C'] }
const night = { board: '#0E0038', boxes: ['#1C0A63', '#231273', '#1A1159', '#2A1C80'] }

/** Pictures that fill a ground, so their middle must bear cropping in either direction. */
const scenes = {
  'barcode.jpg': svg(
    1080,
    1080,
    `${rect(0, 0, 1080, 1080, '#C79A6C')}${rect(0, 0, 1080, 300, '#BD8F61')}${rect(0, 292, 1080, 12, '#A97B52')}
    ${rect(440, 0, 200, 1080, '#D6B48D', 'opacity="0.55"')}
    <g transform="rotate(-5 540 560)">${rect(206, 346, 680, 440, '#8E6844', 'rx="14" opacity="0.5"')}
    ${rect(196, 332, 680, 440, '#FBFBF8', 'rx="14"')}${barcode(246, 382, 260, 10.4, '#1F1F1F')}
    ${rect(246, 674, 300, 22, '#1F1F1F', 'rx="4"')}${rect(246, 712, 190, 18, '#8A8A8A', 'rx="4"')}
    ${rect(754, 668, 68, 68, '#1F1F1F', 'rx="6"')}${rect(770, 684, 36, 36, '#FBFBF8')}${rect(780, 694, 16, 16, '#1F1F1F')}</g>`,
  ),
  'profile.jpg': svg(
    1080,
    720,
    `${rect(0, 0, 1080, 720, '#5C6B80')}${shelves(1080, 720, card)}${rect(0, 0, 1080, 720, '#041E4F', 'opacity="0.35"')}
    <path d="M300 720c0-170 70-250 240-250s240 80 240 250z" fill="#FF8720"/>
    <path d="M425 488l50 232M655 488l-50 232" stroke="#F2F2F2" stroke-width="34"/>
    ${rect(496, 400, 88, 110, '#E0AC86', 'rx="40"')}<circle cx="540" cy="316" r="112" fill="#EDBE99"/>
    <path d="M420 296a120 120 0 0 1 240 0z" fill="#2066FF"/>${rect(404, 284, 272, 24, '#1B55D6', 'rx="12"')}`,
  ),
  'main-background.jpg': svg(1080, 1920, `${rect(0, 0, 1080, 1920, '#12004A')}${shelves(1080, 1920, night)}`),
  'event.png': svg(
    720,
    1280,
    `${rect(0, 0, 720, 1280, '#1B1446')}
    <path d="M120 0 L-120 1280 H260z M600 0 L460 1280 H840z" fill="#3B2A86"/><path d="M360 0 L170 1280 H550z" fill="#4B37A6"/>
    ${Array.from({ length: 9 }, (_, i) => {
      const x = 40 + i * 80
      const y = 150 + 60 * Math.sin((i / 8) * Math.PI)
      return `<path d="M${x} ${y - 34}v20" stroke="#0F0A2E" stroke-width="6"/><circle cx="${x}" cy="${y}" r="17" fill="${i % 2 ? '#FFD27A' : '#FF8720'}"/>`
    }).join('')}
    <path d="M0 112Q360 236 720 112" fill="none" stroke="#0F0A2E" stroke-width="6"/>
    ${rect(0, 900, 720, 380, '#0F0A2E')}
    ${Array.from({ length: 10 }, (_, i) => `<circle cx="${10 + i * 78}" cy="${890 + (i % 3) * 26}" r="44" fill="#0F0A2E"/>`).join('')}`,
  ),
}

// Must come before the first picture, since writing a file does not create its folder.
mkdirSync(folder, { recursive: true })
/**
 * Only the width is given; the height follows from the drawing's proportions.
 */
const drawPng = (file, drawing, width) =>
  writeFileSync(join(folder, file), new Resvg(drawing, { fitTo: { mode: 'width', value: width } }).render().asPng())

// An entry without options gets an empty object, so the defaults for crop, stroke and the width of
// 96 apply.
for (const [file, [name, colour, options = {}]] of Object.entries(icons)) {
  drawPng(file, iconSvg(name, colour, options), options.width ?? 96)
}
// Eight times the drawing's own 56 units, which makes it 384 high.
drawPng('logo.png', logo, 448)
mkdirSync(join(folder, '../android'), { recursive: true })
// The path leads out of the images folder to its neighbour, src/assets/android.
for (const [file, [drawing, width]] of Object.entries(androidPictures)) drawPng(`../android/${file}`, drawing, width)

/**
 * Resvg writes PNG only, so the JPEG scenes are photographed in a browser. If `findChromium` finds
 * none, Playwright looks for its own.
 */
const browser = await chromium.launch({ executablePath: findChromium() })
for (const [file, drawing] of Object.entries(scenes)) {
  // The first match is the outer svg tag, though the rectangles inside it carry the same pair of
  // attributes.
  const [, width, height] = /width="(\d+)" height="(\d+)"/.exec(drawing)
  if (file.endsWith('.png')) {
    drawPng(file, drawing, Number(width))
    continue
  }
  // The window is exactly as large as the drawing, so the screenshot holds the drawing and nothing
  // around it.
  const page = await browser.newPage({ viewport: { width: Number(width), height: Number(height) } })
  // Without these styles the body's margin would shift the drawing and leave a white edge in the
  // picture.
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${drawing}`)
  await page.screenshot({ path: join(folder, file), type: 'jpeg', quality: 72 })
  await page.close()
}
// An open browser would keep this script from ending.
await browser.close()
copyFileSync(join(lucide, 'LICENSE'), join(folder, 'LICENSE-lucide.txt'))
// The 1 is the logo. The Android pictures are not counted, as they lie in another folder.
console.log(`${Object.keys(icons).length + Object.keys(scenes).length + 1} pictures in ${folder}`)
