/*
 * Checks the translations as a whole: the tests compare the language catalogs with the English
 * one, and the English one with the messages declared in the source. Message modules are found by
 * file name and loaded with `require`, so a new module is covered without being registered here.
 * The last tests format real texts through `globalIntl`, whose language is shared state and has to
 * be set back to English after a switch.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { parse, TYPE } from '@formatjs/icu-messageformat-parser'
import type { MessageDescriptor } from 'react-intl'
import { catalogOf, globalIntl, intlLocaleOf, SUPPORTED_LOCALES, updateIntlLocale } from '.'

const src = join(__dirname, '..')
const sources = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter(
  (file) => /\.tsx?$/.test(file) && !file.includes('.test.'),
)
/**
 * Matches any name that ends in "messages.ts" in either case, such as `messages.ts` or
 * `storeMessages.ts`. A message declared elsewhere is caught by the test on message modules.
 */
const isMessageModule = (file: string) => /messages\.ts$/i.test(file)

type MessageTree = MessageDescriptor | { [name: string]: MessageTree }
/**
 * Walks the exports of a module down to the descriptors, recognised by their `defaultMessage`.
 * Exports that are not objects, such as functions, give nothing.
 */
const descriptorsIn = (tree: MessageTree): MessageDescriptor[] =>
  typeof tree !== 'object' || !tree
    ? []
    : 'defaultMessage' in tree
      ? [tree]
      : Object.values(tree).flatMap(descriptorsIn)

/**
 * Gives the argument names of an ICU text, sorted and without repeats, so that translations may
 * reorder or repeat them. "{total, plural, one {# entry} other {# entries}}" gives `total`:
 * literals and the # sign name no argument, and the branches of a plural are searched too.
 */
const argumentsOf = (text: string) => {
  const names = new Set<string>()
  const visit = (elements: ReturnType<typeof parse>) => {
    for (const element of elements) {
      if (element.type !== TYPE.literal && element.type !== TYPE.pound) names.add(element.value)
      if (element.type === TYPE.plural) for (const option of Object.values(element.options)) visit(option.value)
    }
  }
  visit(parse(text))
  return [...names].sort()
}

const english = catalogOf('en')

test.each(SUPPORTED_LOCALES.map(({ code }) => code))(
  'the catalog "%s" has every text, with the same arguments',
  (code) => {
    const catalog = catalogOf(code)
    expect(Object.keys(catalog).sort()).toEqual(Object.keys(english).sort())
    // The ids were found equal just above, so both lookups have a text. The template strings turn
    // the name lists into text, since two arrays would never be equal by `!==`.
    const wrong = Object.keys(english).filter((id) => `${argumentsOf(catalog[id]!)}` !== `${argumentsOf(english[id]!)}`)
    expect(wrong).toEqual([])
  },
)

test('every message has its text in the catalogs, and no other English', () => {
  const wrong = sources.filter(isMessageModule).flatMap((file) =>
    descriptorsIn(require(join(src, file)))
      .filter(({ id, defaultMessage }) => english[id as string] !== defaultMessage)
      .map(({ id, defaultMessage }) => ({ file, id, defaultMessage, catalog: english[id as string] })),
  )
  expect(wrong).toEqual([])
})

test('messages stand in message modules, where the test above finds them', () => {
  const elsewhere = sources.filter(
    (file) => !isMessageModule(file) && /\bdefaultMessage: ?['"`]/.test(readFileSync(join(src, file), 'utf8')),
  )
  expect(elsewhere).toEqual([])
})

// Spanish groups digits from five on, so its case uses 12345. "de" has no catalog and falls back
// to the English texts and number format.
test.each([
  ['en', 1234, '1,234 entries'],
  ['en', 1, '1 entry'],
  ['es', 12345, '12.345 entradas'],
  ['de', 1234, '1,234 entries'],
])('in "%s", %d reads %s', (code, total, text) => {
  // Taken out before the switch, this function belongs to the formatter of that moment. It must
  // keep working after later switches, and an id unknown to the catalog must fall back to
  // `defaultMessage`.
  const { formatMessage } = globalIntl
  updateIntlLocale(code, intlLocaleOf(code))
  expect(globalIntl.formatMessage({ id: 'itemDetails.history.total' }, { total })).toBe(text)
  updateIntlLocale('en', intlLocaleOf('en'))
  expect(formatMessage({ id: 'none', defaultMessage: 'As {it} is' }, { it: 'it' })).toBe('As it is')
})

test('an apostrophe is an ordinary character', () => {
  // In ICU syntax a single apostrophe can start quoted text, which would swallow a following
  // argument. Here {quantity} must still be replaced by 5.
  const text = globalIntl.formatMessage({ id: 'variantsSummarySheet.moveQuantityError' }, { quantity: 5 })
  expect(text).toBe("Move quantity can't be greater than 5")
})
