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
  /** Deals the cards of a stack again and again, newly shuffled each time: each kind comes in every round. */
  function dealFrom<Kind extends string>(stack: Record<Kind, number>) {
    const kinds = Object.entries(stack) as [Kind, number][]
    let cards: Kind[] = []
    return () => {
      if (!cards.length) cards = kinds.flatMap(([kind, count]) => Array<Kind>(count).fill(kind))
      return cards.splice(between(0, cards.length - 1), 1)[0]!
    }
  }
  return { between, dealFrom }
}

export type Random = ReturnType<typeof createRandom>
