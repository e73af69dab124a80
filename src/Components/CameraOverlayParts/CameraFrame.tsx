import { BarcodeCamera } from '@/Components/BarcodeCamera/BarcodeCamera'
import { CameraOverlayParts as Parts } from './CameraOverlayParts'

interface CameraFrameProps {
  instruction: string
  /** the camera is there only while the screen is in front */
  isActive: boolean
  onBarCodeRead: (scan: { data: string }) => void
}

/** A camera screen's content: the picture under the frame that shows where to hold the code. */
export const CameraFrame = ({ instruction, isActive, onBarCodeRead }: CameraFrameProps) => (
  <Parts.Content>
    <Parts.Camera>{isActive && <BarcodeCamera isActive onBarCodeRead={onBarCodeRead} />}</Parts.Camera>
    <Parts.OverlayTop>
      <Parts.Instruction>{instruction}</Parts.Instruction>
    </Parts.OverlayTop>
    <Parts.FramePositioner pointerEvents="none">
      <Parts.Background />
      <Parts.CornerBordersTop>
        <Parts.CornerBordersTopLeft />
        <Parts.CornerBordersTopRight />
        <Parts.CornerBordersLeftTop />
        <Parts.CornerBordersRightTop />
      </Parts.CornerBordersTop>
      <Parts.CutoutRow>
        <Parts.OverlaySide />
        <Parts.Cutout />
        <Parts.OverlaySide />
      </Parts.CutoutRow>
      <Parts.CornerBordersBottom>
        <Parts.CornerBordersBottomLeft />
        <Parts.CornerBordersBottomRight />
        <Parts.CornerBordersLeftBottom />
        <Parts.CornerBordersRightBottom />
      </Parts.CornerBordersBottom>
      <Parts.Background />
    </Parts.FramePositioner>
  </Parts.Content>
)
