import { isPhoneApp } from './phone'
import { PlainPreferenceKey, preferences } from './preferences'

/**
 * The beginning of the text that the app last copied, in any window. It is stored, since the phone may end the app while the user
 * pastes the text elsewhere.
 */
const ownText = {
  is: (text: string) => preferences.read(PlainPreferenceKey.ownCopiedText) === beginningOf(text),
  note: (text: string) => preferences.write(PlainPreferenceKey.ownCopiedText, beginningOf(text)),
}
const beginningOf = (text: string) => text.slice(0, 200)

/** A phone's web view can't read the clipboard, so the phone does. It reports an empty one as a failure. */
async function readByPhone() {
  const { Clipboard } = await import('./plugins')
  const { type, value } = await Clipboard.read().catch(() => ({ type: '', value: '' }))
  return type.startsWith('text/') ? value : ''
}

/**
 * Returns text that was copied in another app, since users know what they have copied here. Returns '' if the browser would ask
 * for permission, which would come as a surprise.
 */
export async function readForeignClipboardText() {
  try {
    if (!isPhoneApp) {
      const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
      if (state !== 'granted') return ''
    }
    // When the user comes back from another app, the page is visible a moment before the browser lets it read the clipboard.
    if (!document.hasFocus()) await new Promise((resolve) => addEventListener('focus', resolve, { once: true }))
    const text = await pasteClipboardText()
    return ownText.is(text) ? '' : text
  } catch {
    return ''
  }
}

/**
 * For a user who has just asked for the clipboard's text: the browser may ask for permission. Fails if the clipboard can't be
 * read.
 */
export const pasteClipboardText = () => (isPhoneApp ? readByPhone() : navigator.clipboard.readText())

export async function writeClipboardText(text: string) {
  ownText.note(text)
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelecting(text)
  }
}

/** For web views and plain http, which have no clipboard API. */
function copyBySelecting(text: string) {
  const previousFocus = document.activeElement
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.position = 'fixed'
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  // Selecting the text has moved the focus. Give it back to the copy button, so that screen readers continue there.
  if (previousFocus instanceof HTMLElement) previousFocus.focus({ preventScroll: true })
  return isCopied
}
