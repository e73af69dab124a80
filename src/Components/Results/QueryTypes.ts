/** The panels of the query bar; null while none is open. */
export const QueryTypes = { SEARCH: 'search', SORT: 'sort', FILTER: 'filter' } as const

export type QueryType = (typeof QueryTypes)[keyof typeof QueryTypes]
