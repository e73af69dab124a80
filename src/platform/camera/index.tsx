export { CameraPicture as CodeCamera } from './CameraPicture'
