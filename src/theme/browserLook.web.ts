// What the toolkit does on Android and leaves out in the browser is made up for here, once for every screen.
import './browser/pressable'
import './browser/shrinkToFit'
import './browser/spinner'

// A text entry stands inside a frame, so the browser's ring would be drawn across it. The caret shows the focus.
const style = document.createElement('style')
style.textContent = 'input, textarea, [role="dialog"] { outline: none }'
document.head.append(style)
