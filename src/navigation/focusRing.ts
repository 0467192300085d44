/**
 * Shows a ring around the focused control once the user has pressed the Tab key. Browsers show their own ring after any key, so
 * also after the user has written a text on a phone.
 */
if (globalThis.document) {
  const { classList } = document.documentElement
  addEventListener('keydown', ({ key }) => key === 'Tab' && classList.add('shows-focus'))
  addEventListener('pointerdown', () => classList.remove('shows-focus'))
}

/**
 * Whether the user moves through the app with the Tab key. They may just pass a field then, so its focus doesn't mean that they
 * want to write.
 */
export const usesKeyboard = () => document.documentElement.classList.contains('shows-focus')
