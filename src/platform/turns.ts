/** Gives a function that runs one piece of work after the other. A failure goes to its caller and holds up nothing. */
export function createTurns() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(work: () => Promise<Result>) => {
    const run = last.then(work)
    last = run.catch(() => {})
    return run
  }
}
