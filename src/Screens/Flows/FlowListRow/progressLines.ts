export interface StepProgress {
  stepKey?: string
  filled: number
  total: number
}

/** "3/10 (30%)" for each step, behind the step's key where there are several. */
export function getProgressLines(progress: StepProgress[]) {
  const steps = progress.length ? progress : [{ filled: 0, total: 0 }]
  return steps.map(({ stepKey, filled, total }) => {
    const count = `${filled}/${total} (${total > 0 ? Math.round((filled * 100) / total) : 0}%)`
    return steps.length > 1 && stepKey ? `${stepKey}: ${count}` : count
  })
}
