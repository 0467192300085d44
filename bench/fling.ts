import type { CDPSession, Page } from '@playwright/test'

/** Two beats of a screen that shows sixty pictures a second, and a little for rounding. */
const longestSmoothFrame = 34

/**
 * Flicks a finger up the list that the page shows, again and again, on a processor slowed four times.
 * Answers how many milliseconds each frame over 33 took.
 */
export async function slowFramesOfFling(page: Page, flicks = 30): Promise<number[]> {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const frames = await page.evaluateHandle(() => {
    const lengths: number[] = []
    const measure = (before: number) =>
      requestAnimationFrame((now) => {
        lengths.push(now - before)
        measure(now)
      })
    requestAnimationFrame(measure)
    return lengths
  })
  for (let flicked = 0; flicked < flicks; flicked++) {
    await flick(session, page.viewportSize() ?? { width: 390, height: 844 })
    await page.waitForTimeout(500)
  }
  const slow = await frames.evaluate((lengths, longest) => lengths.filter((length) => length > longest), longestSmoothFrame)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return slow.map(Math.round)
}

/** Real touches: the browser scrolls and glides on as it does under a finger. */
async function flick(session: CDPSession, { width, height }: { width: number; height: number }) {
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: width / 2, y: height * part }] })
  await touch('touchStart', 0.8)
  for (let part = 0.75; part > 0.1; part -= 0.07) await touch('touchMove', part)
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}
