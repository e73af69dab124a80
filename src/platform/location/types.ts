export type Position = { latitude: number; longitude: number; altitude: number | null; accuracy: number | null }

/** One precise fix, at most 10 s old. Fails when there is none within 10 s. */
export type GetPosition = () => Promise<Position>
