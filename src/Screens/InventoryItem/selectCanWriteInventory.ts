/*
 * Tells from the store whether the user may write inventory; without a user the check receives
 * undefined.
 */
import { checkPermission } from '@/constants'
import type { RootState } from '@/store'

export const selectCanWriteInventory = ({ auth }: RootState) =>
  checkPermission(auth.user?.permissions, 'inventory', 'write')
