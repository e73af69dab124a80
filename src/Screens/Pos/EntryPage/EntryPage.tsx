/*
 * Frames a typed scan step: an illustrated title above whatever fields the caller passes as
 * children. Taps that a child handles still reach it while the keyboard is open.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { scale } from '@/theme'

/** A scan step whose code is typed: the fields under the picture, clear of the keyboard. */
export const EntryPage = ({ heading, children }: { heading: string; children: ReactNode }) => (
  <ScanStepParts.Container>
    <KeyboardScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <IllustratedHeader title={heading} />
      <ScanStepParts.Body style={styles.fields}>{children}</ScanStepParts.Body>
    </KeyboardScrollView>
  </ScanStepParts.Container>
)

/**
 * `flexGrow` fills the screen when the fields are few and still lets longer content scroll.
 */
const styles = StyleSheet.create({ page: { flexGrow: 1 }, fields: { gap: scale(16) } })
