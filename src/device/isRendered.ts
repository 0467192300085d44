/** Whether an element has a place on the screen or beyond its edges. `checkVisibility` would say it, too, but not before iOS 17.4. */
export const isRendered = (element: Element) => element.getClientRects().length > 0
