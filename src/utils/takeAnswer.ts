/**
 * Hands on how a request ended, unless the function that this gives has been called by then. An effect returns that
 * function: what comes late for an older question is then dropped, a failure too.
 */
export function takeAnswer<Answer>(
  request: Promise<Answer>,
  onAnswer: (answer: Answer) => void,
  onFailure: (error: unknown) => void,
) {
  let isWanted = true
  request.then(
    (answer) => isWanted && onAnswer(answer),
    (error) => isWanted && onFailure(error),
  )
  return () => {
    isWanted = false
  }
}
