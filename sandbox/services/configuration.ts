import type { Application, User } from '../../src/constants/records'
import type { Data } from '../data'
import { route } from '../router'
import { laundrySettings } from '../seed/configuration'

/** The tenant's application record: one for all, with the name of the user's own tenant. */
export function applicationOf({ application, tenantNames }: Data, { tenantId }: User): Application {
  const name = tenantNames[tenantId]
  const processes = application.processes.map((process) =>
    tenantId === 'vestiko' ? { ...process, ...laundrySettings[process.name] } : process,
  )
  return name ? { ...application, name, tenantId, processes } : application
}

export const configurationRoutes = [
  route('GET application', ({ data, user }) => applicationOf(data, user)),
  route('GET inventorysettings/fields', ({ data }) => data.fields),
  route('GET flow', ({ data }) => data.flows),
]
