import type { Data } from './data'
import { type Account, accounts, application, fields, flows, labels, templates, users } from './seed/configuration'

export type { Account }

/** The warehouse at its start. Dates are counted from the day it is opened. */
export function seed(now: number): { data: Data; accounts: Account[] } {
  const data: Data = {
    users,
    tenantNames: { pellumo: 'Pellumo', vestiko: 'Vestiko' },
    userSettings: {},
    application,
    fields,
    labels,
    flows,
    locations: [],
    items: [],
    variants: [],
    history: [],
    templates,
    stockChecks: [
      {
        _id: 'check-aisle-a',
        name: 'Aisle A, quarterly',
        updatedAt: new Date(now - 3_600_000).toISOString(),
        status: 'IN_PROGRESS',
        users: [{ user: { _id: 'user-ben' }, isComplete: false }],
      },
      {
        _id: 'check-cold-store',
        name: 'Cold store, monthly',
        updatedAt: new Date(now - 7_200_000).toISOString(),
        status: 'PENDING',
        users: [],
      },
    ],
  }
  return structuredClone({ data, accounts })
}
