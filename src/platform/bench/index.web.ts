import { sendAway } from '../appState/index.web'
import { cameraScan } from '../camera/index.web'
import { getNotification } from '../foregroundService/index.web'
import { pressBack } from '../hardwareBack/index.web'
import { scan } from '../intentScanner/index.web'
import { answerPermission } from '../permissions/index.web'
import { getPrinted, setPrinters } from '../printer/index.web'
import { browserReader } from '../rfid/browserReader'
import { setOnline } from './connection'

/** Plays the hardware by hand: for the bench page, browser tests and scripts. */
const deviceBench = {
  scan,
  cameraScan,
  ...browserReader.bench,
  setPrinters,
  printed: getPrinted,
  permission: answerPermission,
  setOnline,
  back: pressBack,
  background: () => sendAway(true),
  foreground: () => sendAway(false),
  notification: getNotification,
}

Object.assign(window, { deviceBench })
