/*
 * Provides the two kinds of box that stand for a field's value: a text and a picture. ValueBox
 * takes the result of describeField as its props, and an expiry class in it colours the box.
 * PictureCard shows a placeholder or the stored picture, and keeps for itself whether the enlarged
 * view is open.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { PopupImage } from '@/Components/PopupImage/PopupImage'
import { StoredImage } from '@/Components/StoredImage/StoredImage'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import type { describeField } from './itemFields'
import { messages } from './messages'

/**
 * `expiry` is used directly as a style name, so the classes it can hold need entries of the same
 * name in createStyles. Without one the box keeps its normal border and ground. A tall box shows
 * up to four lines, others one.
 */
export function ValueBox({ text, expiry, isTall }: ReturnType<typeof describeField> & { isTall: boolean }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.box, isTall && styles.tall, expiry && styles[expiry]]}>
      <StyledText type="sm" color={colors.FOREGROUND} numberOfLines={isTall ? 4 : 1}>
        {text}
      </StyledText>
    </View>
  )
}

/** `path` lies on the inventory service; without one the item has no picture. */
export function PictureCard({ path }: { path?: string }) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The popup is mounted just while this is true, and its close callback sets it back. It gets the
  // same path as the small picture.
  const [isViewing, setIsViewing] = useState(false)
  if (!path) {
    return (
      <View style={[styles.box, styles.card]}>
        <Icon name="image-plus" color={colors.MUTED_FOREGROUND} />
        <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.uploadPhoto)}
        </StyledText>
      </View>
    )
  }
  return (
    <>
      <Pressable
        role="button"
        accessibilityLabel={nameAction('photo')}
        onPress={() => setIsViewing(true)}
        style={[styles.box, styles.card]}
      >
        <StoredImage
          path={path}
          resizeMode="contain"
          style={styles.picture}
          fallback={<Icon name="image" color={colors.MUTED_FOREGROUND} />}
        />
      </Pressable>
      {isViewing && <PopupImage uri={path} close={() => setIsViewing(false)} />}
    </>
  )
}

/**
 * Both cards, with and without a picture, have the same minimum height of 138. `critical` and
 * `warning` are applied after `box`, so their border and ground replace the normal ones.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    box: {
      paddingHorizontal: SPACING[3],
      paddingVertical: SPACING[2],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    tall: { minHeight: 60 },
    critical: { borderColor: colors.DESTRUCTIVE, backgroundColor: `${colors.DESTRUCTIVE}1A` },
    warning: { borderColor: '#D97706', backgroundColor: '#D977061A' },
    card: { alignItems: 'center', justifyContent: 'center', minHeight: 138, gap: SPACING[2] },
    picture: { width: '100%', height: 120 },
  })
