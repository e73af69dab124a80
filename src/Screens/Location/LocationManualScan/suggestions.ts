import type { Location } from '@/constants'

export interface Suggestion {
  label: string
  value: string
}

const MAX_SUGGESTIONS = 8

export const toSuggestions = (locations: Location[]): Suggestion[] =>
  locations.filter(({ name }) => name).map(({ _id, name }) => ({ label: name, value: _id || name }))

/** The first few locations with the typed text in their name, in any letter case; not the one typed in full. */
export function getSuggestions(source: Suggestion[], text: string) {
  const query = text.trim().toLowerCase()
  const matches: Suggestion[] = []
  if (!query) return matches
  for (const suggestion of source) {
    const label = suggestion.label.toLowerCase()
    if (label.includes(query) && label !== query) matches.push(suggestion)
    if (matches.length === MAX_SUGGESTIONS) break
  }
  return matches
}
