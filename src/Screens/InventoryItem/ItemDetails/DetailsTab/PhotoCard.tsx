/*
 * Shows an item's photo in a card that opens the picker when pressed, with a round button for
 * removing it. Only the picker's visibility is held here; the path comes in from above, and a
 * picked photo or a request to remove goes out through the callbacks. Without a path the card
 * invites an upload and the remove button is left out.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { LabelledField } from '@/Components/LabelledField/LabelledField'
import { StoredImage } from '@/Components/StoredImage/StoredImage'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { PhotoFile } from '@/constants'
import { messages } from './messages'
import { PhotoPickerSheet } from './sheets/PhotoPickerSheet'
import { createStyles } from './styles'

interface PhotoCardProps {
  label?: string
  /** on the inventory service */
  path?: string
  /**
   * Stops both the card and the remove button, and greys them.
   */
  disabled: boolean
  onPicked: (photo: PhotoFile) => void
  onRemove: () => void
}

/** The item's photo; a press takes a new one. */
export function PhotoCard({ label, path, disabled, onPicked, onRemove }: PhotoCardProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const [isPicking, setIsPicking] = useState(false)
  // An empty label falls back as well, because the name is also spoken as part of the edit and
  // remove labels.
  const name = label || formatMessage(messages.photo)
  // Handed to StoredImage as its fallback. The plus sign is kept for the case without a path,
  // where a press adds a photo instead of replacing one.
  const glyph = <Icon name={path ? 'image' : 'image-plus'} size={28} color={colors.MUTED_FOREGROUND} />
  // The remove button lies over the card as its sibling, so pressing it doesn't open the picker
  // too. The card gets a spoken label only when there is a path; otherwise the upload text inside
  // it names it.
  return (
    <LabelledField label={name}>
      <View>
        <Pressable
          role="button"
          accessibilityLabel={path && nameAction('edit', name)}
          disabled={disabled}
          onPress={() => setIsPicking(true)}
          style={[styles.photoCard, disabled && { backgroundColor: colors.MUTED }]}
        >
          <StoredImage path={path} resizeMode="contain" style={styles.photo} fallback={glyph} />
          {!path && (
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {formatMessage(messages.uploadPhoto)}
            </StyledText>
          )}
        </Pressable>
        {!!path && (
          <Pressable
            role="button"
            accessibilityLabel={nameAction('remove', name)}
            disabled={disabled}
            hitSlop={8}
            onPress={onRemove}
            style={[styles.photoRemove, { backgroundColor: disabled ? colors.MUTED_FOREGROUND : colors.DESTRUCTIVE }]}
          >
            <Icon name="x" size={16} color={colors.PRIMARY_FOREGROUND} />
          </Pressable>
        )}
      </View>
      <PhotoPickerSheet isVisible={isPicking} onClose={() => setIsPicking(false)} onPicked={onPicked} />
    </LabelledField>
  )
}
