/** The text on the clipboard. None where the browser would ask the user first: nobody asked for this. */
export async function readClipboardText() {
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
    if (state !== 'granted') return ''
    // Back from another app, the page is seen a moment before it may read.
    if (!document.hasFocus()) await new Promise((resolve) => addEventListener('focus', resolve, { once: true }))
    return await navigator.clipboard.readText()
  } catch {
    return ''
  }
}
