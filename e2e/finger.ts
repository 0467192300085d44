import type { Page } from '@playwright/test'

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
