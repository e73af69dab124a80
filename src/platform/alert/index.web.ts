/*
 * Draws the queue's alerts as modal `dialog` elements, since a page has no native alert with
 * buttons of its own. Each showing adds the styles if needed, closes the dialog that still stands,
 * builds a new one and opens it. Buttons, a click outside and Escape all end in `close`, which
 * removes the dialog before it calls a handler.
 */
import { createAlertQueue } from './queue'

const STYLE_ID = 'system-alert'
const STYLES = `
dialog.system-alert { color-scheme: light dark; box-sizing: border-box; width: min(340px, calc(100vw - 48px)); padding: 24px 24px 12px;
  border: 0; border-radius: 20px; font: 15px/1.45 system-ui, sans-serif; color: light-dark(#1c1b1f, #e6e1e5);
  background: light-dark(#fff, #2b2930); box-shadow: 0 12px 40px rgb(0 0 0 / 35%); }
dialog.system-alert::backdrop { background: rgb(0 0 0 / 45%); }
dialog.system-alert h2 { margin: 0 0 8px; font-size: 19px; font-weight: 600; line-height: 1.3; }
dialog.system-alert p { margin: 0; max-height: 50vh; overflow: auto; white-space: pre-wrap; overflow-wrap: anywhere; color: light-dark(#49454f, #cac4d0); }
dialog.system-alert div { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin: 16px -12px 0 0; }
dialog.system-alert button { min-width: 64px; min-height: 44px; padding: 0 12px; border: 0; border-radius: 22px; background: none;
  font: inherit; font-weight: 600; color: light-dark(#0b57d0, #a8c7fa); cursor: pointer; }
dialog.system-alert button.cancel { color: inherit; }
dialog.system-alert button.destructive { color: light-dark(#b3261e, #f2b8b5); }
dialog.system-alert button:hover { background: light-dark(rgb(0 0 0 / 6%), rgb(255 255 255 / 8%)); }`

function addStyles() {
  // The id marks the styles as added, so later alerts don't add them again.
  if (document.getElementById(STYLE_ID)) return
  const element = document.createElement('style')
  element.id = STYLE_ID
  element.textContent = STYLES
  document.head.append(element)
}

function add<Tag extends keyof HTMLElementTagNameMap>(parent: Element, tag: Tag, text = '') {
  const child = document.createElement(tag)
  // Set as text, so markup in a title or message appears as plain characters.
  child.textContent = text
  parent.append(child)
  return child
}

let closeStanding = () => {}

export const alert = createAlertQueue((title, message, buttons = [], options = {}) => {
  addStyles()
  // Called without a handler: an alert shown again replaces its earlier dialog, and that does not
  // count as an answer. If the dialog was closed already, this has no effect.
  closeStanding()
  const dialog = add(document.body, 'dialog')
  dialog.className = 'system-alert'
  dialog.setAttribute('role', 'alertdialog')
  dialog.setAttribute('aria-label', title || message || '')
  const close = (then?: () => void) => {
    // Closing first gives the focus back to what had it.
    dialog.close()
    dialog.remove()
    then?.()
  }
  closeStanding = close
  const dismiss = () => {
    if (options.cancelable) close(options.onDismiss)
  }
  if (title) add(dialog, 'h2', title)
  if (message) add(dialog, 'p', message)
  const row = add(dialog, 'div')
  // A fourth button would not be drawn. One without a text reads OK.
  for (const { text = 'OK', onPress, style = 'default' } of buttons.slice(0, 3)) {
    const button = add(row, 'button', text)
    button.className = style
    button.onclick = () => close(onPress)
  }
  dialog.onclick = (event) => {
    // A click on the backdrop has the dialog itself as its target; one on the title, message or a
    // button has that child.
    if (event.target === dialog) dismiss()
  }
  // Without both key handlers a second Escape closes an alert that must be answered, and the modal beneath with it.
  dialog.onkeydown = (event) => {
    if (event.key === 'Escape') event.preventDefault()
  }
  dialog.onkeyup = (event) => {
    // Keeps the key from listeners further up the page, which would act on it beneath the alert.
    event.stopPropagation()
    if (event.key === 'Escape') dismiss()
  }
  // Comes last, because opening moves the focus to the first button, which must exist by then.
  dialog.showModal()
})
