// A text entry stands inside a frame, so the browser's ring would be drawn across it. The caret shows the focus.
const style = document.createElement('style')
style.textContent = 'input, textarea { outline: none }'
document.head.append(style)
