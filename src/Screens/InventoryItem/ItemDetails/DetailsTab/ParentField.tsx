/*
 * Shows an item's parent as a link, or a trigger for choosing one when the tag is empty. The tag
 * comes from the form and each change goes back through onChange; only the open state of the sheet
 * and the looked-up parent are held here. The look-up adds a name or a missing mark to the link,
 * which works without them. Edit, remove and the sheet appear only for users who may change the
 * link, while opening the parent needs no such right.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable } from 'react-native'
import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { createFrameStyles, LabelledField } from '@/Components/LabelledField/LabelledField'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { checkPermission, type InventoryRecord, PERMISSION_NAMES } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { ItemLink } from './ItemLink'
import { messages } from './messages'
import { ParentLinkSelectSheet } from './sheets/ParentLinkSelectSheet'

interface ParentFieldProps {
  label: string
  item?: InventoryRecord
  /** the parent's; empty for none */
  tag: string
  disabled: boolean
  onChange: (tag: string) => void
  onOpen: (tag: string) => void
  isOpening: boolean
}

/** The link to an item's parent. Changing it takes a right of its own. */
export function ParentField({ label, item, tag, disabled, onChange, onOpen, isOpening }: ParentFieldProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const frame = useStyles(createFrameStyles)
  const [isChoosing, setIsChoosing] = useState(false)
  // Undefined until the look-up answers. The link then shows the bare tag and can already be
  // pressed.
  const parent = useParent(tag)
  // Two conditions must hold: the field is not disabled, and the user has the write permission for
  // parent links.
  const canChange = useAppSelector(
    ({ auth }) => !disabled && checkPermission(auth.user?.permissions, PERMISSION_NAMES.PROPERTY_PARENT_LINK, 'write'),
  )

  const askToRemove = () =>
    showConfirmation({
      title: formatMessage(messages.removeParentTitle),
      message: formatMessage(messages.removeParentMessage),
      // An empty tag means no parent, and brings back the trigger in place of the link.
      onSuccessPress: () => onChange(''),
    })

  // The sheet is mounted beside the link or trigger, not within either, so both the pencil and the
  // trigger open the same one.
  return (
    <LabelledField label={label}>
      {tag ? (
        <ItemLink {...parent} tag={tag} disabled={isOpening} onPress={onOpen} testID="details-parent-link">
          {canChange && (
            <>
              <GlyphButton
                icon="pencil"
                size={18}
                color={colors.PRIMARY}
                label={nameAction('edit', label)}
                onPress={() => setIsChoosing(true)}
                testID="details-parent-edit"
              />
              <GlyphButton
                icon="x"
                size={18}
                color={colors.DESTRUCTIVE}
                label={nameAction('remove', label)}
                onPress={askToRemove}
                testID="details-parent-remove"
              />
            </>
          )}
        </ItemLink>
      ) : (
        <Pressable
          role="button"
          disabled={!canChange}
          hitSlop={4}
          onPress={() => setIsChoosing(true)}
          testID="details-parent-trigger"
          style={[frame.frame, !canChange && frame.disabled, { justifyContent: 'space-between' }]}
        >
          <StyledText style={frame.placeholder}>{label}</StyledText>
          <Icon name="chevron-down" size={16} color={colors.MUTED_FOREGROUND} />
        </Pressable>
      )}
      {canChange && (
        <ParentLinkSelectSheet
          isVisible={isChoosing}
          onClose={() => setIsChoosing(false)}
          item={item}
          selectedTag={tag}
          onApply={onChange}
        />
      )}
    </LabelledField>
  )
}

/** The name of the item with this tag, or that there is none. A look-up that fails says neither. */
function useParent(tag: string) {
  // Keeps the tag it was found for, so that the result can be matched to the current tag below.
  const [found, setFound] = useState<{ tag: string; name?: string; isMissing: boolean }>()
  useEffect(() => {
    if (!tag) return
    // What takeAnswer returns becomes the effect's cleanup, run when the tag changes or the field
    // goes away. An answer without an _id counts as missing. An error does so only if it is a
    // not-found one, so a failed connection leaves the link usable.
    return takeAnswer(
      getInventoryItem(tag),
      (parent) => setFound({ tag, name: parent?.name, isMissing: !parent?._id }),
      (error) => setFound({ tag, isMissing: isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR) }),
    )
  }, [tag])
  // When the tag goes from 'A1' to 'B2', the state still holds A1's result until B2's arrives.
  // Without this check the name of A1 would stand on the link to B2.
  return found?.tag === tag ? found : undefined
}
