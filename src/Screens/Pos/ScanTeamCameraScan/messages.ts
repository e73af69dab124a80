export const messages = {
  instruction: { id: 'scanner.team.instruction', defaultMessage: 'Scan the Customer Barcode!' },
}
