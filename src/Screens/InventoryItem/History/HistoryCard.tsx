/*
 * Draws one history entry as a card: a picture for its type, the user, what happened, and the date
 * above the time. Photo and signature entries offer a text to press, which opens the image in a
 * popup. The others show their message, which for a comment is set in quotes under a fixed line.
 */
import { memo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, Text, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { type ImageName, Images } from '@/Components/Images/Images'
import { PopupImage } from '@/Components/PopupImage/PopupImage'
import type { HistoryEntry } from '@/constants'
import { NamedColors, scale } from '@/theme'
import { messages } from './messages'
import { styles } from './styles'

/**
 * Signatures are absent because getImage draws them with Icon before it looks here.
 */
const PICTURES: Partial<Record<string, ImageName>> = { comment: 'CommentBlue', event: 'EditBlue', photo: 'PictureBlue' }

/**
 * A type without a picture gives undefined; the card's picture column keeps its width all the
 * same, so the texts stay aligned.
 */
function getImage(type: string) {
  if (type === 'signature') return <Icon name="signature" size={scale(16)} color={NamedColors.Blue_1} />
  const picture = PICTURES[type]
  return picture && <Image source={Images[picture]} resizeMode="contain" style={styles.typeImage} />
}

/**
 * Being memoised, a card whose entry and isLast are unchanged is not drawn again when the list
 * grows.
 */
export const HistoryCard = memo(function HistoryCard({ entry, isLast }: { entry: HistoryEntry; isLast: boolean }) {
  const { formatMessage, formatDate, formatTime } = useIntl()
  const { type, user, message, time, photo } = entry
  return (
    <View>
      <View style={styles.card}>
        <View style={styles.typeImage}>{getImage(type)}</View>
        <View style={styles.fill}>
          <Text style={styles.user}>{user}</Text>
          {type === 'photo' || type === 'signature' ? (
            <PhotoOpener key={time} type={type} photo={photo} />
          ) : (
            <Text style={styles.message}>{type === 'comment' ? formatMessage(messages.commentAdded) : message}</Text>
          )}
          {type === 'comment' && <Text style={styles.comment}>"{message}"</Text>}
        </View>
        <Text style={styles.date}>{`${formatDate(time)}\n${formatTime(time)}`}</Text>
      </View>
      {!isLast && <View style={styles.line} />}
    </View>
  )
})

function PhotoOpener({ type, photo }: Pick<HistoryEntry, 'type' | 'photo'>) {
  const { formatMessage } = useIntl()
  // FlashList reuses a card for other entries while scrolling. The key that HistoryCard sets from
  // the entry's time starts this state afresh then; without it, an open popup could carry over to
  // another entry's image.
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Pressable role="button" hitSlop={12} onPress={() => setIsOpen(true)}>
        <Text style={styles.message}>
          {formatMessage(type === 'signature' ? messages.openSignatureImage : messages.openAddedImage)}
        </Text>
      </Pressable>
      {isOpen && <PopupImage uri={photo} close={() => setIsOpen(false)} />}
    </>
  )
}
