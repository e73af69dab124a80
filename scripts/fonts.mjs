// Cuts the packages' fonts down to what the app draws with them, into src/assets/fonts. Every install runs it.
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import subsetFont from 'subset-font'
import { root } from './project.mjs'

const folder = join(root, 'src/assets/fonts')
const textFonts = join(root, 'node_modules/@expo-google-fonts')
const iconFonts = join(root, 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons')

/** A tenant's data may hold any Latin text. Other scripts show in the system's own font. */
const letterRanges = [
  [0x20, 0x36f], // Latin with its extensions and accents
  [0x394, 0x394], // Δ, Ω and μ of units
  [0x3a9, 0x3a9],
  [0x3bc, 0x3bc],
  [0x1e00, 0x1eff], // further Latin, Vietnamese among it
  [0x2000, 0x22ff], // punctuation, currencies, fractions, arrows, mathematics
  [0x25a0, 0x27bf], // shapes and ticks
  [0xfffd, 0xfffd],
]

const weights = {
  Inter: ['300Light', '400Regular', '500Medium', '600SemiBold', '700Bold'],
  Arimo: ['400Regular', '400Regular_Italic', '700Bold'],
}

/** The names that `MaterialIcon` takes. The line icons stay whole: a tenant may name any of them for a tile. */
const materialIcons = [
  'bluetooth',
  'chevron-down',
  'close',
  'dropbox',
  'family-tree',
  'file-document',
  'folder',
  'help',
  'map-marker',
  'package-variant',
  'radiobox-blank',
  'radiobox-marked',
  'usb-port',
  'wifi',
]

async function cut(source, file, codePoints) {
  // What text layout applies unasked, and figures of one width.
  const keepFeatures = ['calt', 'ccmp', 'kern', 'liga', 'locl', 'mark', 'mkmk', 'tnum']
  const font = await subsetFont(readFileSync(source), String.fromCodePoint(...codePoints), { keepFeatures })
  writeFileSync(join(folder, file), font)
}

mkdirSync(folder, { recursive: true })

const letters = letterRanges.flatMap(([first, last]) => Array.from({ length: last - first + 1 }, (_, n) => first + n))
for (const [family, names] of Object.entries(weights)) {
  const source = join(textFonts, family.toLowerCase())
  for (const name of names) await cut(join(source, name, `${family}_${name}.ttf`), `${family}_${name}.ttf`, letters)
  copyFileSync(join(source, 'LICENSE_FONT'), join(folder, `LICENSE-${family.toLowerCase()}.txt`))
}

const allGlyphs = JSON.parse(readFileSync(join(iconFonts, 'glyphmaps/MaterialCommunityIcons.json'), 'utf8'))
const unknown = materialIcons.filter((name) => !(name in allGlyphs))
if (unknown.length) throw new Error(`The icon font has no ${unknown.join(', ')}`)
const glyphs = Object.fromEntries(materialIcons.map((name) => [name, allGlyphs[name]]))
await cut(join(iconFonts, 'Fonts/MaterialCommunityIcons.ttf'), 'MaterialIcons.ttf', Object.values(glyphs))
writeFileSync(join(folder, 'MaterialIcons.json'), `${JSON.stringify(glyphs, null, 2)}\n`)
console.log(`Fonts in ${folder}`)
