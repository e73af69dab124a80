import { useIntl } from 'react-intl'
import { actionMessages } from '@/i18n'

type Action = keyof typeof actionMessages

/** Gives what a button without a text says to a screen reader, in the user's language: `('clear', 'Shelf')`. */
export function useActionName() {
  const { formatMessage } = useIntl()
  return (action: Action, name = '') => formatMessage(actionMessages[action], { name }).trim()
}

const iconActions: Record<string, Action> = {
  'arrow-down-a-z': 'sort',
  'arrow-up-a-z': 'sort',
  box: 'boxMode',
  camera: 'camera',
  'chevron-left': 'back',
  'circuit-board': 'readTags',
  'circle-x': 'clear',
  'edit-2': 'typeCode',
  filter: 'filter',
  info: 'info',
  menu: 'menu',
  pen: 'typeCode',
  pencil: 'typeCode',
  printer: 'print',
  search: 'search',
  settings: 'settings',
  'trash-2': 'delete',
  x: 'close',
}

/** The name of a button whose owner gives no more than its icon. */
export function useIconName(icon: string) {
  const nameAction = useActionName()
  const action = iconActions[icon]
  return action ? nameAction(action) : icon.replaceAll('-', ' ')
}
