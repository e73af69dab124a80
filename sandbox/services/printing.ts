import { route } from '../router'

export const printingRoutes = [route('GET printer/getTemplatesContent', ({ data }) => ({ files: data.templates }))]
