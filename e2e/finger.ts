import type { Locator, Page } from '@playwright/test'

type Touch = 'touchStart' | 'touchMove' | 'touchEnd'

/** A finger that can rest on the screen, unlike `page.touchscreen.tap`. */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page)
  const send = (type: Touch, ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  const lift = () => send('touchEnd')
  return {
    press: (x: number, y: number) => send('touchStart', { x, y }),
    move: (x: number, y: number) => send('touchMove', { x, y }),
    lift,
    tap: async (x: number, y: number) => {
      await send('touchStart', { x, y })
      await page.waitForTimeout(70)
      await lift()
    },
  }
}

/** Waits until a control takes taps, and returns its middle. */
export async function middleOf(control: Locator) {
  await control.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {}
  return [x + width / 2, y + height / 2] as const
}

/**
 * The second tap is `distance` pixels below the first one. The events say when they happened. Otherwise, a busy machine would turn a
 * double tap into two single ones.
 */
export async function tapTwice(control: Locator, pointer: 'finger' | 'mouse' = 'finger', distance = 0) {
  const [x, firstY] = await middleOf(control)
  const session = await control.page().context().newCDPSession(control.page())
  const start = Date.now() / 1000
  const events = [1, 2].flatMap((clickCount) => {
    const y = firstY + distance * (clickCount - 1)
    const timestamp = start + 0.15 * clickCount
    const click = { x, y, button: 'left', clickCount, timestamp } as const
    return pointer === 'mouse'
      ? [
          session.send('Input.dispatchMouseEvent', { ...click, type: 'mousePressed' }),
          session.send('Input.dispatchMouseEvent', { ...click, type: 'mouseReleased' }),
        ]
      : [
          session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp }),
          session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: timestamp + 0.05 }),
        ]
  })
  await Promise.all(events)
}
