/*
 * Supplies the styled pieces from which a camera screen builds its scan frame. Each style is bound
 * to a component through `withLook`, so the screen only has to nest the pieces in the right order.
 * The dimming consists of separate areas around an unpainted window, because one layer over
 * everything would darken the window too.
 */
import { StyleSheet, Text, View } from 'react-native'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/**
 * Shared by the areas around the window, so that they look like one continuous layer.
 */
const dimmed = 'rgba(0, 0, 0, 0.4)'
/**
 * Each corner is made of two such strips, one lying and one standing, placed absolutely within an
 * edge of no height.
 */
const mark = { position: 'absolute', backgroundColor: NamedColors.white } as const
const across = { ...mark, width: scale(90), height: scale(2) }
const upright = { ...mark, width: scale(2), height: scale(90) }

/**
 * Sizes depend on each other: an edge margin of 39 plus a mark 2 thick ends at 41, the width of
 * `overlaySide`, so upright marks border the window. `edge` needs its `zIndex`, or a row drawn
 * after it would cover its marks.
 */
const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: NamedColors.white },
  content: { flex: 1 },
  camera: { ...StyleSheet.absoluteFill, backgroundColor: '#bbb' },
  framePositioner: { flex: 1, justifyContent: 'center' },
  overlayTop: { backgroundColor: dimmed },
  instruction: {
    marginTop: scale(18),
    marginBottom: scale(20),
    fontFamily: NamedFonts.bold,
    fontSize: scale(18),
    lineHeight: scale(22),
    textAlign: 'center',
    color: NamedColors.white,
  },
  background: { flex: 1, backgroundColor: dimmed },
  cutoutRow: { flexDirection: 'row', height: scale(270) },
  overlaySide: { width: scale(41), backgroundColor: dimmed },
  cutout: { flex: 1 },
  edge: { height: 0, marginHorizontal: scale(39), zIndex: 1 },
  topLeft: { ...across, top: 0, left: 0 },
  topRight: { ...across, top: 0, right: 0 },
  bottomLeft: { ...across, bottom: 0, left: 0 },
  bottomRight: { ...across, bottom: 0, right: 0 },
  leftTop: { ...upright, top: 0, left: 0 },
  rightTop: { ...upright, top: 0, right: 0 },
  leftBottom: { ...upright, bottom: 0, left: 0 },
  rightBottom: { ...upright, bottom: 0, right: 0 },
})

/** The frame over a camera picture: dimmed surroundings, a clear window with corner marks, an instruction. */
export const CameraOverlayParts = {
  Container: withLook(SafeArea, styles.container),
  Content: withLook(View, styles.content),
  Camera: withLook(View, styles.camera),
  FramePositioner: withLook(View, styles.framePositioner),
  OverlayTop: withLook(View, styles.overlayTop),
  Instruction: withLook(Text, styles.instruction),
  Background: withLook(View, styles.background),
  CutoutRow: withLook(View, styles.cutoutRow),
  OverlaySide: withLook(View, styles.overlaySide),
  Cutout: withLook(View, styles.cutout),
  CornerBordersTop: withLook(View, styles.edge),
  CornerBordersBottom: withLook(View, styles.edge),
  CornerBordersTopLeft: withLook(View, styles.topLeft),
  CornerBordersTopRight: withLook(View, styles.topRight),
  CornerBordersBottomLeft: withLook(View, styles.bottomLeft),
  CornerBordersBottomRight: withLook(View, styles.bottomRight),
  CornerBordersLeftTop: withLook(View, styles.leftTop),
  CornerBordersRightTop: withLook(View, styles.rightTop),
  CornerBordersLeftBottom: withLook(View, styles.leftBottom),
  CornerBordersRightBottom: withLook(View, styles.rightBottom),
}
