import type { Application, User } from '../../src/constants/records'
import type { Data } from '../data'
import { route } from '../router'

/** The tenant's application record: one for all, with the name of the user's own tenant. */
export function applicationOf({ application, tenantNames }: Data, user: User): Application {
  const name = tenantNames[user.tenantId]
  return name ? { ...application, name, tenantId: user.tenantId } : application
}

export const configurationRoutes = [
  route('GET application', ({ data, user }) => applicationOf(data, user)),
  route('GET inventorysettings/fields', ({ data }) => data.fields),
  route('GET flow', ({ data }) => data.flows),
  route('GET labels', ({ data }) => data.labels),
]
