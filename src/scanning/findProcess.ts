import type { Process } from '@/constants'

/**
 * The process that a screen was opened for: by its id, or by its name where no id came along. A tenant may have several
 * of one name, such as a plain and a guided goods in; then the title tells them apart.
 */
export function findProcess(
  processes: Process[] | undefined,
  { processId, name, title }: { processId?: string; name?: string; title?: string },
) {
  if (processId) return processes?.find(({ _id }) => _id === processId)
  const named = processes?.filter((process) => process.name === name)
  return named?.find(({ label }) => label === title) ?? named?.[0]
}
