/*
 * Draws a page around the content it is given: a picture at the back, a veil over it, and on that
 * a scrolling column with the sign and the children. It holds no state and handles no presses;
 * buttons and their effects come with the children.
 */
import type { ReactNode } from 'react'
import { Image, ImageBackground, ScrollView, StyleSheet, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { NamedColors, scale } from '@/theme'

/** A question that fills the page: the sign on top, the content in the middle, a dimmed picture behind. */
export const AttentionPage = ({ children }: { children: ReactNode }) => (
  <ImageBackground source={Images.Barcode} style={styles.page} imageStyle={styles.picture}>
    <SafeArea style={styles.veil}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={Images.Attention} style={styles.sign} />
        <View style={styles.body}>{children}</View>
      </ScrollView>
    </SafeArea>
  </ImageBackground>
)

/**
 * flexGrow lets the content fill the page when it is short, with the children centred in the space
 * below the sign, and grow past it when it is long, so that the page scrolls. The body takes the
 * full width up to 480 and stays centred on wider screens.
 */
const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: NamedColors.white },
  picture: { width: '100%', height: '100%', resizeMode: 'cover' },
  veil: { flex: 1, backgroundColor: NamedColors.backdrop },
  content: { flexGrow: 1, paddingHorizontal: scale(32) },
  sign: { width: scale(64.32), height: scale(59.07), alignSelf: 'center', marginVertical: scale(16) },
  body: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    gap: scale(12),
    paddingBottom: scale(32),
  },
})
