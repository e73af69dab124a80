/*
 * Describes as data the settings that are a choice from a fixed list, and checks the text of the
 * chunk-size field. The screen walks the table in order, so a new entry here appears there without
 * further markup.
 */
import type { MessageDescriptor } from 'react-intl'
import { type AppSettingsState, CHUNK_VALUES } from '@/constants'
import { messages } from './messages'

/**
 * The value is stored as it is; undefined is a real choice that leaves the setting unset.
 */
export interface SettingOption {
  title: MessageDescriptor
  value: AppSettingsState[keyof AppSettingsState]
}
/**
 * The key names both the field that is read and the one that is written.
 */
export interface Setting {
  title: MessageDescriptor
  key: 'isPrinterBLE' | 'scanMode' | 'isRfidFastMode' | 'enableOfflineProcessing'
  /** Two make a switch, more a row of chips. */
  options: SettingOption[]
}

/**
 * In a pair the off option must come first, because the switch reads the options by position.
 * Offline processing has three options, so unset stays distinct from an explicit false.
 */
export const settings: Setting[] = [
  {
    title: messages.bluetoothPrinterMode,
    key: 'isPrinterBLE',
    options: [
      { title: messages.classic, value: false },
      { title: messages.ble, value: true },
    ],
  },
  {
    title: messages.scannerMode,
    key: 'scanMode',
    options: [
      { title: messages.default, value: undefined },
      { title: messages.barcode, value: 'barcode' },
      { title: messages.rfid, value: 'rfid' },
    ],
  },
  {
    title: messages.rfidFastMode,
    key: 'isRfidFastMode',
    options: [
      { title: messages.disable, value: false },
      { title: messages.enable, value: true },
    ],
  },
  {
    title: messages.enableOfflineProcessing,
    key: 'enableOfflineProcessing',
    options: [
      { title: messages.default, value: undefined },
      { title: messages.enable, value: true },
      { title: messages.disable, value: false },
    ],
  },
]

/** Whether the chunk-size field takes this text: nothing, or a whole number within the bounds. */
export const isChunkSizeText = (text: string) =>
  text === '' || (/^\d+$/.test(text) && Number(text) >= CHUNK_VALUES.MIN && Number(text) <= CHUNK_VALUES.MAX)
