/** Whether an element is rendered, even outside the screen. The browser's own function for it needs Safari 17.4. */
export const isRendered = (element: Element) => element.getClientRects().length > 0
