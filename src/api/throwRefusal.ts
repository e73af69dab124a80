/** A text in place of an answer is a refusal, and so is `success: false`; either way the reply says why. */
export function throwRefusal<Reply>(reply: Reply | string): asserts reply is Reply {
  if (typeof reply === 'string') throw new Error(reply)
  const { success, message } = (reply ?? {}) as { success?: boolean; message?: string }
  if (success === false) throw new Error(message)
}
