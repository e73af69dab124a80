/*
 * Lists the pallets of an order as radio rows in a sheet, with a button for a new pallet as the
 * sheet's header. It keeps no selection of its own: the parent passes the ids and the selected
 * index, and a press reports back through a callback. Nothing here closes the sheet after a
 * choice, so the parent has to change isVisible.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text } from 'react-native'
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import { Sheet } from '@/Components/Sheet/Sheet'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { OrderDetailsMessages as messages } from './messages'
import { getPalletNumber } from './pallets'

interface PalletListModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /**
   * Full pallet ids, which must be unique because they serve as React keys. The rows show the
   * number part alone.
   */
  palletList: string[]
  /**
   * A position in palletList. If it matches no row, none is checked.
   */
  selectedPalletIndex: number
  onAddNewPallet: () => void
  /**
   * Receives the position, not the id, so the parent must read it against the same list in the
   * same order.
   */
  onPalletSelect: (index: number) => void
}

/** Chooses the pallet to pick onto, or begins a new one. */
export function PalletListModal({
  isVisible,
  onRequestClose,
  palletList,
  selectedPalletIndex,
  onAddNewPallet,
  onPalletSelect,
}: PalletListModalProps) {
  const { formatMessage } = useIntl()
  const addNew = (
    <Pressable role="button" onPress={onAddNewPallet} style={styles.addNew}>
      <Text style={[styles.text, styles.addNewText]}>{formatMessage(messages.addNewPallet)}</Text>
    </Pressable>
  )
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      look="palette"
      height={0.5}
      header={addNew}
      testID="pallet-list"
    >
      {palletList.map((palletId, index) => (
        <Pressable
          key={palletId}
          role="radio"
          aria-checked={index === selectedPalletIndex}
          onPress={() => onPalletSelect(index)}
          style={[styles.row, index % 2 === 1 && styles.tinted]}
        >
          <RadioButton isActive={index === selectedPalletIndex} />
          <Text style={styles.text}>{formatMessage(messages.pallet, { palletNumber: getPalletNumber(palletId) })}</Text>
        </Pressable>
      ))}
    </Sheet>
  )
}

/**
 * The outer ring is drawn in both states; the inner mark is added for the active row.
 */
const RadioButton = ({ isActive }: { isActive: boolean }) => (
  <RadioContainer isActive={isActive}>{isActive && <RadioActive />}</RadioContainer>
)

const styles = StyleSheet.create({
  addNew: {
    minHeight: scale(48),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: scale(8),
    borderRadius: scale(4),
    backgroundColor: NamedColors.Grey_3,
  },
  addNewText: { color: NamedColors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: scale(48), paddingHorizontal: 16, gap: scale(14) },
  tinted: { backgroundColor: NamedColors.LightBlue },
  text: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
})
