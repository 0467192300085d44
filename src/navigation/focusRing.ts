/**
 * Shows a ring around the focused control once the user has pressed the Tab key. Browsers draw their own ring after any key, so also after
 * somebody has written a text on a phone.
 */
if (globalThis.document) {
  const { classList } = document.documentElement
  addEventListener('keydown', ({ key }) => key === 'Tab' && classList.add('shows-focus'))
  addEventListener('pointerdown', () => classList.remove('shows-focus'))
}

/**
 * Whether the user moves through the app with the Tab key. A field that they reach like this may only lie on their way, so it
 * doesn't mean that they want to write.
 */
export const walksByKeys = () => document.documentElement.classList.contains('shows-focus')
