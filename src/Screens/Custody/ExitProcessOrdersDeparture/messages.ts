export const messages = {
  title: { id: 'ordersDepartureScreen.title', defaultMessage: 'Scan Vehicle' },
  titleConfirm: { id: 'ordersDepartureScreen.titleConfirm', defaultMessage: 'Confirm Vehicle' },
  vehicleNumber: { id: 'ordersDepartureScreen.vechileNumber', defaultMessage: 'Vehicle Number' },
  hasDeparted: { id: 'ordersDepartureScreen.hasDeparted', defaultMessage: 'This order had already departed.' },
  success: { id: 'ordersDepartureScreen.success', defaultMessage: 'Successfully Departed!' },
}
