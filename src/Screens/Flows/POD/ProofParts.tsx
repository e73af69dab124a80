/*
 * Draws the parts of the proof of delivery: customer card, order line, signature frame and
 * acknowledgement box. None of them holds state of the proof; values come in as props and presses
 * go back through callbacks. The signature block also connects the pad to `useSignature`: the
 * pad's save event delivers the image to `hold`, and its drag event calls `reopen`.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { SignaturePad } from '@/Components/SignaturePad/SignaturePad'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { FlowOrderItem } from '@/constants'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { StatusBadge } from '../StatusBadge/StatusBadge'
import { messages } from './messages'
import { CUSTOMER_FIELDS, type Customer, describeLine } from './proof'
import type { useSignature } from './useSignature'

/**
 * Leaving out `onPress` disables the card, which is how a recorded proof is kept from being
 * edited. The fields appear in the same order as in the edit sheet, and an empty one shows a dash.
 */
export function CustomerCard({ customer, onPress }: { customer: Customer; onPress?: () => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={styles.row}>
      <Pressable role="button" disabled={!onPress} onPress={onPress} testID="pod-customer-card" style={styles.card}>
        {CUSTOMER_FIELDS.map((field) => (
          <StyledText key={field} variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
            {formatMessage(messages[`${field}Label`])}
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>{` • ${customer[field] || '—'}`}</StyledText>
          </StyledText>
        ))}
      </Pressable>
    </View>
  )
}

/**
 * The default shallow comparison of `memo` applies: a line is drawn again when its object or the
 * step key changes, so a line mutated in place would keep its old figures on screen.
 */
export const LineRow = memo(function LineRow({ line, stepKey }: { line: FlowOrderItem; stepKey: string }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // With 2 of 3 recorded for this step the badge reads '2/3' in the warning tone, and at '3/3' it
  // turns to success. A line with quantity 0 keeps the warning tone whatever was recorded.
  const { title, tag, count, isFilled } = describeLine(line, stepKey)
  return (
    <View style={styles.row}>
      <View style={styles.fill}>
        <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} numberOfLines={2}>
          {title}
        </StyledText>
        {!!tag && (
          <StyledText type="xs" color={colors.MUTED_FOREGROUND} numberOfLines={1}>
            {tag}
          </StyledText>
        )}
      </View>
      <StatusBadge tone={isFilled ? 'success' : 'warning'} label={count} />
    </View>
  )
})

interface SignatureBlockProps {
  /**
   * Taken from the hook's return type, so this prop follows any change made to `useSignature`.
   */
  signature: ReturnType<typeof useSignature>
  isReadOnly: boolean
}

/** The picture lies over the pad, which keeps its drawing: after a failed send nobody has to sign again. */
export function SignatureBlock({ signature, isReadOnly }: SignatureBlockProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // `take` sets `isTaken` at once, but the image arrives later through `hold`, so a first
  // signature needs both before the picture may cover the pad. After `reopen` the image is still
  // held while `isTaken` is false, and the pad shows again. A read-only proof has no take step, so
  // there the image alone decides.
  const hasPicture = !!signature.uri && (isReadOnly || signature.isTaken)
  // The pad stays mounted under the picture, since unmounting it would lose the drawing. While
  // covered it is hidden from screen readers, which find the labelled image instead.
  return (
    <View style={styles.signature}>
      <StyledText variant="MEDIUM" type="xs" color={colors.MUTED_FOREGROUND}>
        {formatMessage(messages.signatureLabel)}
      </StyledText>
      <View style={styles.frame}>
        {!isReadOnly && (
          <View aria-hidden={hasPicture} style={styles.fill}>
            <SignaturePad
              ref={signature.pad}
              onSaveEvent={signature.hold}
              onDragEvent={signature.reopen}
              style={styles.fill}
            />
          </View>
        )}
        {hasPicture && (
          <View style={styles.picture}>
            <Image
              source={{ uri: signature.uri }}
              resizeMode="contain"
              accessibilityLabel={nameAction('signature')}
              testID="pod-signature"
              style={styles.fill}
            />
          </View>
        )}
      </View>
    </View>
  )
}

/**
 * The whole row is pressable, so a press on the text ticks the box as well. The tick belongs to
 * the caller, and `aria-checked` passes it on to assistive technology.
 */
export function Acknowledgement({ text, isTicked, onPress }: { text: string; isTicked: boolean; onPress: () => void }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <Pressable
      role="checkbox"
      aria-checked={isTicked}
      onPress={onPress}
      testID="pod-ack"
      style={styles.acknowledgement}
    >
      <View style={[styles.box, isTicked && styles.ticked]}>
        {isTicked && <Icon name="check" size={16} color={colors.PRIMARY_FOREGROUND} />}
      </View>
      <StyledText type="sm" color={colors.FOREGROUND} style={styles.fill}>
        {text}
      </StyledText>
    </Pressable>
  )
}

/**
 * A function of the theme's colors, so `useStyles` can build the styles for the current theme. The
 * signature frame and picture are white in every theme, and the picture must stay opaque because
 * it lies over the pad's drawing.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    fill: { flex: 1 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      marginHorizontal: SPACING[4],
      paddingVertical: SPACING[3],
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderColor: colors.INPUT,
    },
    card: {
      flex: 1,
      gap: SPACING[1],
      padding: SPACING[3],
      borderWidth: 1,
      borderColor: colors.PRIMARY,
      borderRadius: RADIUS.FIELD,
    },
    signature: { gap: SPACING[2], paddingHorizontal: SPACING[4], paddingVertical: SPACING[2] },
    frame: {
      height: 200,
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: 'white',
    },
    picture: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
    acknowledgement: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      minHeight: 44,
      paddingHorizontal: SPACING[4],
    },
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 22,
      height: 22,
      borderWidth: 2,
      borderColor: colors.MUTED_FOREGROUND,
      borderRadius: RADIUS.MD,
    },
    ticked: { borderColor: colors.PRIMARY, backgroundColor: colors.PRIMARY },
  })
