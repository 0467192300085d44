/** Whether an element is rendered, even outside the screen. `checkVisibility` would do, but needs iOS 17.4. */
export const isRendered = (element: Element) => element.getClientRects().length > 0
