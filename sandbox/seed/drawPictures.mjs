// Draws the items' photos from Lucide's drawings: node sandbox/seed/drawPictures.mjs
import { readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'

/**
 * Resolves the package.json of the installed package and goes up from it; join treats the file
 * name as one more segment, so '../icons' replaces it with the icons folder.
 */
const icons = join(createRequire(import.meta.url).resolve('lucide-static/package.json'), '../icons')

/** Item code → drawing and colour. */
const pictures = {
  'GLV-M': ['hand', '#2f6fd0'],
  'GLV-L': ['hand', '#1d4f9e'],
  'SYR-10': ['syringe', '#0f766e'],
  'SAL-500': ['droplets', '#0284c7'],
  'DRS-10': ['bandage', '#b45309'],
  'TRP-HS': ['test-tube-diagonal', '#be185d'],
  'GLU-50': ['test-tubes', '#9333ea'],
  'TOP-M': ['shirt', '#1d4ed8'],
  'PMP-2': ['activity', '#0f766e'],
  'HND-5': ['smartphone', '#334155'],
  'W-1008': ['bolt', '#57534e'],
  'W-1108': ['nut', '#57534e'],
  'W-3010': ['cable', '#334155'],
  'W-3020': ['battery-full', '#15803d'],
  'I-0114': ['scissors', '#475569'],
  'E-0712': ['heart-pulse', '#dc2626'],
  'E-0731': ['monitor', '#334155'],
  'KIT-A': ['wind', '#0369a1'],
  'KIT-E': ['briefcase-medical', '#dc2626'],
}

for (const [sku, [icon, color]] of Object.entries(pictures)) {
  // A Lucide drawing is 24 units wide, so an offset of 12 centres it in the 48-unit canvas. It is
  // nested as an svg of its own and keeps its viewBox.
  const drawing = readFileSync(join(icons, `${icon}.svg`), 'utf8')
    .replace('<svg', '<svg x="12" y="12"')
    .replace('currentColor', color)
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" width="320" height="320">
    <rect width="48" height="48" fill="#e8edf3"/><circle cx="24" cy="24" r="19" fill="#fff"/>${drawing}</svg>`
  // Writes over an existing picture, but the pictures folder must be there already, as
  // writeFileSync creates no folders.
  writeFileSync(join(import.meta.dirname, 'pictures', `${sku}.png`), new Resvg(svg).render().asPng())
}
