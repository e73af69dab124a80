import { listPage } from '../lists'
import { route } from '../router'

export const stockCheckRoutes = [
  route('GET stockcheck/stockchecks', ({ data, query }) => ({
    data: listPage(data.stockChecks, query, { limit: 10 }).rows,
  })),
]
