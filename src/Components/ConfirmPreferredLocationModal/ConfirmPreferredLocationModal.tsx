/*
 * Offers up to two locations and a cancel button, and hands the chosen location back to the owner.
 * What is shown follows from `modalData` alone: each text and each location appears only if its
 * values are there, while cancelling is possible even without data. An `item` marks the scanned
 * location as short of stock, which changes that button's wording and colour and travels back with
 * that choice only. Nothing is stored here between openings.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import { AttentionPage } from '@/Components/AttentionPage/AttentionPage'
import { ButtonParts } from '@/Components/ButtonParts/ButtonParts'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

/** What to ask and which locations to offer; a location needs both its name and its id. */
export interface PreferredLocationInfo<Item = unknown, ItemData = unknown> {
  /** a question */
  title?: string
  /** a warning */
  title2?: string
  /** an offer */
  title3?: string
  /** the scanned location */
  locationName?: string
  /**
   * A name without its id, or the reverse, leaves that location's button out.
   */
  locationId?: string
  preferredLocationName?: string
  preferredLocationId?: string
  /** the stock at the scanned location, when it is less than needed */
  item?: Item
  /** handed back with either location */
  itemData?: ItemData
}

interface ConfirmPreferredLocationModalProps<Item, ItemData> {
  isVisible: boolean
  /**
   * May be null or missing, for instance while the dialog is hidden; then only the cancel button
   * remains.
   */
  modalData?: PreferredLocationInfo<Item, ItemData> | null
  /**
   * `item` is passed only for the scanned location; the preferred one comes without it, so the
   * owner can tell a choice made despite low stock. The name arrives as given in `modalData`, not
   * trimmed.
   */
  onConfirm: (locationName: string, locationId: string, itemData?: ItemData, item?: Item) => void
  /** the user cancelled */
  onRequestClose: () => void
}

/** Asks which location a movement is for when the scanned one is in doubt. The owner hides it. */
export function ConfirmPreferredLocationModal<Item = unknown, ItemData = unknown>({
  isVisible,
  modalData,
  onConfirm,
  onRequestClose,
}: ConfirmPreferredLocationModalProps<Item, ItemData>) {
  const { formatMessage } = useIntl()
  // The rest object gathers the four location fields, whose defaults are filled in on the next
  // line.
  const { title, title2, title3, item, itemData, ...locations } = modalData ?? {}
  // Empty strings give `onConfirm` plain strings to work with and at the same time count as
  // missing in the checks below.
  const { locationName = '', locationId = '', preferredLocationName = '', preferredLocationId = '' } = locations
  return (
    <DialogLayer
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      label={formatMessage(messages.title)}
      style={styles.layer}
    >
      <AttentionPage>
        {!!(title || title2 || title3) && (
          <View style={styles.box}>
            <Text role="heading" style={styles.heading}>
              {formatMessage(messages.title)}
            </Text>
            {!!title && <Text style={styles.question}>{title}</Text>}
            {!!title2 && <Text style={[styles.note, { backgroundColor: NamedColors.Red_1 }]}>{title2}</Text>}
            {!!title3 && <Text style={[styles.note, { backgroundColor: NamedColors.Blue_1 }]}>{title3}</Text>}
          </View>
        )}
        {!!locationName && !!locationId && (
          <LocationButton
            color={item ? 'Blue_1' : 'Green_1'}
            label={formatMessage(item ? messages.continue : messages.useScannedLocation)}
            locationName={item ? undefined : locationName}
            onPress={() => onConfirm(locationName, locationId, itemData, item)}
          />
        )}
        <View style={styles.gap} />
        <LocationButton color="Red_1" label={formatMessage(messages.cancel)} onPress={onRequestClose} />
        {!!preferredLocationName && !!preferredLocationId && (
          <LocationButton
            color="Blue_1"
            label={formatMessage(messages.usePreferredLocation)}
            locationName={preferredLocationName}
            onPress={() => onConfirm(preferredLocationName, preferredLocationId, itemData)}
          />
        )}
      </AttentionPage>
    </DialogLayer>
  )
}

/**
 * Without a `locationName` the button shows its label alone, as for cancelling or continuing at
 * the scanned location.
 */
interface LocationButtonProps {
  color: keyof typeof NamedColors
  label: string
  locationName?: string
  onPress: () => void
}

/**
 * Built from `ButtonParts` and not from `Button`, because a second line has to fit under the
 * label. The name is trimmed for display only.
 */
const LocationButton = ({ color, label, locationName, onPress }: LocationButtonProps) => (
  <ButtonParts.Container backgroundColor={color} onPress={onPress} style={styles.button}>
    <ButtonParts.ButtonText>{label}</ButtonParts.ButtonText>
    {!!locationName && (
      <Text numberOfLines={1} style={styles.locationName}>
        {locationName.trim()}
      </Text>
    )}
  </ButtonParts.Container>
)

/**
 * Common base of the texts; a style that differs must put its own values after the spread.
 */
const text = { textAlign: 'center', fontSize: scale(18), fontFamily: NamedFonts.bold } as const

/**
 * `layer` names top and bottom too, because in React Native these win over a plain `padding`.
 * `button` undoes the growing and the zero basis of `ButtonParts`, so that in a column each button
 * is as tall as its content.
 */
const styles = StyleSheet.create({
  layer: { padding: 0, paddingTop: 0, paddingBottom: 0 },
  box: {
    gap: scale(12),
    padding: scale(16),
    borderRadius: scale(6),
    backgroundColor: NamedColors.white,
  },
  heading: { ...text, fontSize: scale(22), color: NamedColors.Nav },
  question: { ...text, fontFamily: NamedFonts.regular, color: NamedColors.body },
  note: { ...text, padding: scale(12), borderRadius: scale(6), overflow: 'hidden', color: NamedColors.white },
  button: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', paddingVertical: scale(8), paddingHorizontal: scale(8) },
  locationName: { ...text, color: NamedColors.white },
  gap: { height: scale(2) },
})
