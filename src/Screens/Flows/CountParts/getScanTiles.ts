import type { ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'

interface ScanSources {
  isConnected: boolean
  isReading: boolean
  toggleReader: () => void
  openManualEntry: () => void
  openCamera: () => void
}

/** The reader, the keyboard and the camera, with which the action row of a step or of a job begins. */
export const getScanTiles = (sources: ScanSources, testID: string): ScanActionButtonProps[] => [
  {
    icon: 'circuit-board',
    variant: sources.isReading ? 'primary' : 'tinted',
    disabled: !sources.isConnected,
    onPress: sources.toggleReader,
    testID: `${testID}-action-rfid`,
  },
  { icon: 'edit-2', onPress: sources.openManualEntry, testID: `${testID}-action-edit` },
  { icon: 'camera', onPress: sources.openCamera, testID: `${testID}-action-camera` },
]
