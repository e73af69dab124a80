export const messages = {
  title: { id: 'ordersDepartureScreen.title', defaultMessage: 'Scan Vehicle' },
  titleConfirm: { id: 'ordersDepartureScreen.titleConfirm', defaultMessage: 'Confirm Vehicle' },
  vehicleNumber: { id: 'ordersDepartureScreen.vechileNumber', defaultMessage: 'Vehicle Number' },
  success: { id: 'ordersDepartureScreen.success', defaultMessage: 'Successfully Departed!' },
}
