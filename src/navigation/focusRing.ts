/**
 * Who walks through the app with the Tab key sees where the focus is. Browsers show it after any key, so also to who has just
 * ended a text on a phone's own keyboard.
 */
if (globalThis.document) {
  const { classList } = document.documentElement
  addEventListener('keydown', ({ key }) => key === 'Tab' && classList.add('shows-focus'))
  addEventListener('pointerdown', () => classList.remove('shows-focus'))
}

/** Whether the user goes from one control to the next with the Tab key: a field that gets the focus so may only lie on the way. */
export const walksByKeys = () => document.documentElement.classList.contains('shows-focus')
