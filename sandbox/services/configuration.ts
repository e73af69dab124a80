/*
 * Answers the configuration requests from the shared data, fitting the application record to the
 * user's tenant on the way.
 */
import type { Application, User } from '../../src/constants/records'
import type { Data } from '../data'
import { route } from '../router'
import { laundrySettings } from '../seed/configuration'

/**
 * Builds copies, so the record shared by all tenants stays unchanged. A process without laundry
 * settings of its name is taken over as it is.
 */
const asLaundry = (application: Application): Application => ({
  ...application,
  processes: application.processes.map((process) => ({ ...process, ...laundrySettings[process.name] })),
  warningAlertConfig: { ...application.warningAlertConfig, disposalAlertEnabled: true },
})

/** The tenant's application record: one for all, with the name of the user's own tenant. */
export function applicationOf({ application, tenantNames }: Data, { tenantId }: User): Application {
  const name = tenantNames[tenantId]
  return name ? { ...(tenantId === 'vestiko' ? asLaundry(application) : application), name, tenantId } : application
}

export const configurationRoutes = [
  route('GET application', ({ data, user }) => applicationOf(data, user)),
  route('GET inventorysettings/fields', ({ data }) => data.fields),
  route('GET flow', ({ data }) => data.flows),
]
