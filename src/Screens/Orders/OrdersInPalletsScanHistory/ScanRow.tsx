/*
 * Draws one scan of a pallet's line, with its flag, product, user, time and count. The row keeps
 * no state: its highlight follows isSelected, and presses are only reported through onItemSelect
 * to the owner of the selection.
 */
import { StyleSheet } from 'react-native'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { PalletLine, PalletLineScan } from '@/constants'
import { formatScanTime } from '@/Screens/Orders/formatScanTime'
import { FlagMark } from '@/Screens/Orders/ReceivingMarks'
import { NamedColors } from '@/theme'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

interface ScanRowProps {
  scan: PalletLineScan
  /**
   * The line that the scan belongs to, which supplies the SKU and the expected quantity.
   */
  palletItem?: PalletLine
  isSelected: boolean
  /** A long press selects the scan, a tap none. */
  onItemSelect: (scanId?: string) => void
}

/** One scan: by whom, when, and how many it received. */
export function ScanRow({ scan, palletItem, isSelected, onItemSelect }: ScanRowProps) {
  const { hasScannedException: flag, user } = scan
  // May come out empty, as the user's name may be missing; the row then leaves out that piece of
  // text.
  const time = formatScanTime(scan.modifiedDate)
  // Counts this scan alone against the whole line: a scan of 4 on a line of 12 reads 4/12,
  // whatever other scans have added. A missing quantity reads as 0.
  const count = `${scan.receivedQuantity ?? 0}/${palletItem?.Quantity}`
  const text = isSelected && styles.selectedText
  // Without a flag colour a white icon is drawn, so there is an icon before the text in either
  // case.
  return (
    <Container
      onPress={() => onItemSelect(undefined)}
      onLongPress={() => onItemSelect(scan._id)}
      accessibilityState={{ selected: isSelected }}
      style={isSelected && styles.selected}
      testID="pallet-scan"
    >
      {flag?.flagColourCode ? <FlagMark flag={flag} /> : <FlagIcon color={NamedColors.white} />}
      <BasicInfo>
        <ItemCode>{palletItem?.SKU}</ItemCode>
        {!!user?.userName && <SecondaryInfo style={text}>{user.userName}</SecondaryInfo>}
        {!!time && <SecondaryInfo style={text}>{time}</SecondaryInfo>}
      </BasicInfo>
      <Quantity style={text}>{count}</Quantity>
    </Container>
  )
}

const styles = StyleSheet.create({
  selected: { backgroundColor: NamedColors.Blue_1 },
  selectedText: { color: NamedColors.white },
})
