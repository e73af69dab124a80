import { ProcessName } from '@/constants'

/** A process's title with the number of its step; orders have none. */
export function getStepTitle(title = '', name?: string, step = 1) {
  if (name === ProcessName.Orders) return title
  return `${title} (${step}/${name === ProcessName.Search ? 2 : 3})`.trim()
}
