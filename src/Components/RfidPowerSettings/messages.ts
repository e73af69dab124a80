/**
 * Texts of the power panel: its heading, the reader's range, the auto gain checkbox and a label
 * for each slider. The range is filled with `min` and `max`, giving 'Minimum: 0dBm • Maximum: 300
 * dBm' when the reader reports none. The settings sheet's test looks for that exact string, uneven
 * spacing included, and finds sliders by their labels, so a changed wording must be changed there
 * too.
 */
export const messages = {
  powerHeading: { id: 'rfidSettingsSheet.powerHeading', defaultMessage: 'RFID Power Settings' },
  range: { id: 'rfidSettingsSheet.range', defaultMessage: 'Minimum: {min}dBm • Maximum: {max} dBm' },
  autoGain: { id: 'rfidSettingsSheet.autoGain', defaultMessage: 'Auto Gain' },
  labelDefault: { id: 'rfidSettingsSheet.labelDefault', defaultMessage: 'Default' },
  labelGoodsIn: { id: 'rfidSettingsSheet.labelGoodsIn', defaultMessage: 'Goods In' },
  labelGoodsOut: { id: 'rfidSettingsSheet.labelGoodsOut', defaultMessage: 'Goods Out' },
  labelAssociateTag: { id: 'rfidSettingsSheet.labelAssociateTag', defaultMessage: 'Associate Tag' },
  labelFlowOrders: { id: 'rfidSettingsSheet.labelFlowOrders', defaultMessage: 'Flow Orders' },
  labelLocationing: { id: 'rfidSettingsSheet.labelLocationing', defaultMessage: 'Locationing' },
  labelSearch: { id: 'rfidSettingsSheet.labelSearch', defaultMessage: 'Search' },
  labelStockCheck: { id: 'rfidSettingsSheet.labelStockCheck', defaultMessage: 'Stock Check' },
}
