import type { MessageDescriptor } from 'react-intl'

/** What a list can be sorted or filtered by. */
export type ListOptions = [name: string, label: MessageDescriptor][]

export const nameOptions = (options: ListOptions, formatMessage: (label: MessageDescriptor) => string) =>
  options.map(([name, label]) => ({ name, label: formatMessage(label) }))
