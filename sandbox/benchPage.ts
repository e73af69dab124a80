/*
 * Answers the requests of the bench page: two JSON addresses built from the world, and files of
 * the `bench` folder for every other path. For `now.json`, due work runs before the facts are
 * taken, so its results are in the same answer.
 */
import { join } from 'node:path'
import { changesBetween, type Facts, factsOf } from './changes'
import { serveFile } from './files'
import { Reply } from './router'
import { accountsToUse, seed } from './seed'
import { locations } from './seed/stock'
import { walksByGroup } from './walks'
import { runDue, type World } from './world'

const places = locations.map(({ name }) => name)
let factsAtStart: Facts | undefined

/** The bench page: its files, what it offers, and what has happened in the warehouse since the start. */
export async function serveBench(world: World, path: string) {
  if (path === 'start.json') return { accounts: accountsToUse, walks: walksByGroup(world.now()), places }
  if (path === 'now.json') {
    runDue(world)
    // Taken from a fresh seed at the first request and kept from then on, so changes add up
    // instead of being measured since the last request.
    factsAtStart ??= factsOf(seed(world.now()).data)
    return {
      lastUserId: [...world.sessions.values()].at(-1),
      changes: changesBetween(factsAtStart, factsOf(world.data)),
    }
  }
  return (await serveFile(join(__dirname, 'bench'), path || 'index.html')) ?? new Reply(404, 'Address not found')
}
