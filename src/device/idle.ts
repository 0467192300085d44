/** Waits until the phone has a moment: what is on the screen goes first. */
export const idle = () => new Promise<void>((resolve) => void (globalThis.requestIdleCallback ?? setTimeout)(() => resolve()))
