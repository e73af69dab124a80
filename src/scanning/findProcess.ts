import type { Process } from '@/constants'

/** The process that a screen was opened for: by its id, or by its name where no id came along. */
export const findProcess = (
  processes: Process[] | undefined,
  { processId, name }: { processId?: string; name?: string },
) => processes?.find((process) => (processId ? process._id === processId : process.name === name))
