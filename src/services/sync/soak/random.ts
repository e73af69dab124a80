/** A sequence of chances that a seed repeats exactly. */
export function createRandom(seed: number) {
  let state = seed
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const between = (least: number, most: number) => least + Math.floor(next() * (most - least + 1))
  /** One of the choices, each as likely as its weight says. */
  const pick = <Choice extends string>(weights: Record<Choice, number>) => {
    const choices = Object.entries(weights) as [Choice, number][]
    const tickets = choices.flatMap(([choice, weight]) => Array<Choice>(weight).fill(choice))
    return tickets[Math.floor(next() * tickets.length)]!
  }
  return { between, pick }
}

export type Random = ReturnType<typeof createRandom>
