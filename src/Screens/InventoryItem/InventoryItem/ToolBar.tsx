/*
 * Draws the row of tools above an item and reports presses to its owner, which holds the open tab.
 * Tools come in two kinds: those made by `tabTool` and the family tree stand for a tab and show
 * whether it is open, while cancel and labels just call back. Both kinds are built by `tool`,
 * which gives them their role and label.
 */
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, View } from 'react-native'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { type ImageName, Images } from '@/Components/Images/Images'
import { useActionName } from '@/Components/useActionName'
import { useAppSelector } from '@/store'
import { NamedColors, scale } from '@/theme'
import { InventoryItemMessages as messages } from './messages'
import { styles } from './styles'

/**
 * 'home' is what shows when no tool is active, so the bar has no tool for it.
 */
export type Tab = 'home' | 'find' | 'photo' | 'comment' | 'history' | 'inherit' | 'printer'

interface ToolBarProps {
  tab: Tab
  canInherit: boolean
  onCancel: () => void
  /**
   * Also called for the tab that is already open; the owner decides what a second press means.
   */
  onTab: (tab: Tab) => void
  onLabels: () => void
}

const picture = (name: ImageName) => <Image source={Images[name]} resizeMode="contain" style={styles.toolImage} />

export function ToolBar({ tab, canInherit, onCancel, onTab, onLabels }: ToolBarProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  // Until the application data is there, the flag reads as undefined and the print tool is shown.
  const canPrint = useAppSelector((state) => !state.application.data?.isQvra)

  // `isOpen` stays undefined for tools without a tab, so they aren't announced as something that
  // expands.
  const tool = (label: string, icon: ReactNode, onPress: () => void, isOpen?: boolean) => (
    <Pressable role="button" accessibilityLabel={label} aria-expanded={isOpen} onPress={onPress} style={styles.tool}>
      {icon}
    </Pressable>
  )
  const tabTool = (own: Tab, label: string, active: ImageName, inactive: ImageName) =>
    tool(label, picture(tab === own ? active : inactive), () => onTab(own), tab === own)
  // The tree is a font icon, so its state is told by colour rather than by a second picture.
  const treeColor = tab === 'inherit' ? NamedColors.Blue_1 : NamedColors.Grey_4

  return (
    <View style={styles.toolBar}>
      {tool(formatMessage(messages.cancel), picture('Cancel'), onCancel)}
      <View style={styles.fill} />
      {tabTool('find', nameAction('locate'), 'LocateBlue', 'LocateGray')}
      {tool(formatMessage(messages.selectFlags), picture('LabelGrey'), onLabels)}
      {tabTool('photo', formatMessage(messages.photo), 'PictureBlue', 'PictureGrey')}
      {tabTool('comment', formatMessage(messages.comment), 'CommentBlue', 'CommentGray')}
      {tabTool('history', formatMessage(messages.history), 'HistoryActive', 'History')}
      {canInherit &&
        tool(
          formatMessage(messages.inheritFrom),
          <MaterialIcon name="family-tree" size={scale(22)} color={treeColor} />,
          () => onTab('inherit'),
          tab === 'inherit',
        )}
      {canPrint && tabTool('printer', formatMessage(messages.print), 'PrinterActive', 'Printer')}
    </View>
  )
}
