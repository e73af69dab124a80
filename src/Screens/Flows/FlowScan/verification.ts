import type { IdentifyRequestItem } from '@/api/inventory'
import type { Gs1Fields, IdentifyResponse } from '@/constants'
import type { LocalScan } from './StepLedger'

/** A scan that the stock does not bear out. */
export interface IdentifyFailure {
  tag: string
  location?: string
  fields: Gs1Fields
  reason?: string
}

const getPairKey = ({ tag, filters }: { tag: string; filters?: object }) => `${tag}__${JSON.stringify(filters)}`

/** The goods are looked for where this very scan takes them from. */
function toQuestion({ payload, fields }: LocalScan): IdentifyRequestItem {
  const location = payload.fromLocationBarCode || payload.toLocationBarCode
  return { tag: payload.productBarCode, filters: { ...fields, ...(location && { location }) }, exactMatch: true }
}

/** What to ask about these scans; equal ones are asked once. */
export const toQuestions = (scans: LocalScan[]) => [
  ...new Map(scans.map(toQuestion).map((question) => [getPairKey(question), question])).values(),
]

/** The questions that were answered no, and those of `scans` that they stand for. */
export function findFailures(questions: IdentifyRequestItem[], answer: IdentifyResponse, scans: LocalScan[]) {
  const asked = new Map(questions.map((question) => [getPairKey(question), question]))
  const failed = new Map<string, IdentifyFailure>()
  const fail = (question: IdentifyRequestItem, reason?: string) => {
    const { location, epc: _epc, tid: _tid, ...fields } = question.filters
    failed.set(getPairKey(question), { tag: question.tag, location, fields, reason })
  }
  for (const { tag, products } of answer.results ?? []) {
    for (const { request, response } of products ?? []) {
      const question = asked.get(getPairKey({ tag, filters: request?.filters }))
      if (question && !response) fail(question)
    }
  }
  for (const error of answer.errors ?? []) {
    const exact = asked.get(getPairKey(error))
    for (const question of exact ? [exact] : questions.filter(({ tag }) => tag === error.tag))
      fail(question, error.error)
  }
  const refuted = failed.size ? scans.filter((scan) => failed.has(getPairKey(toQuestion(scan)))) : []
  return { failures: [...failed.values()], refuted }
}
