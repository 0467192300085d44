import { isPhoneApp } from './phone'
import { PlainPreferenceKey, preferences } from './preferences'

/**
 * The beginning of what the app itself has put on the clipboard last, in whichever window. The phone keeps it, since it may end the app
 * while the user is pasting the text elsewhere.
 */
const ownText = {
  is: (text: string) => preferences.read(PlainPreferenceKey.ownCopiedText) === beginningOf(text),
  note: (text: string) => preferences.write(PlainPreferenceKey.ownCopiedText, beginningOf(text)),
}
const beginningOf = (text: string) => text.slice(0, 200)

/** A phone's web view reads no clipboard. The phone itself calls an empty one a failure. */
async function readByPhone() {
  const { Clipboard } = await import('./plugins')
  const { type, value } = await Clipboard.read().catch(() => ({ type: '', value: '' }))
  return type.startsWith('text/') ? value : ''
}

/**
 * The text that came to the clipboard from another app, since nobody needs to be offered what they have copied here. None where the browser
 * would ask the user first: nobody asked for this.
 */
export async function readForeignClipboardText() {
  try {
    if (!isPhoneApp) {
      const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
      if (state !== 'granted') return ''
    }
    // When the user comes back from another app, the browser shows the page a moment before it lets the page read the clipboard.
    if (!document.hasFocus()) await new Promise((resolve) => addEventListener('focus', resolve, { once: true }))
    const text = await pasteClipboardText()
    return ownText.is(text) ? '' : text
  } catch {
    return ''
  }
}

/** The text on the clipboard, for a user who has just asked for it: the browser may ask in turn. Fails where it may not be read. */
export const pasteClipboardText = () => (isPhoneApp ? readByPhone() : navigator.clipboard.readText())

/** Returns whether the text is on the clipboard now. */
export async function writeClipboardText(text: string) {
  ownText.note(text)
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelecting(text)
  }
}

/** The old way, for web views and plain http addresses, which have no clipboard of their own. */
function copyBySelecting(text: string) {
  const before = document.activeElement
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.position = 'fixed'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  // Selecting the text has taken the focus from the copy button. It gets the focus back, so that a screen reader goes on there.
  if (before instanceof HTMLElement) before.focus({ preventScroll: true })
  return copied
}
