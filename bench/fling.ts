import type { CDPSession, Page } from '@playwright/test'
import { report } from './measure.ts'

interface Frame {
  state: string
  scroll_state: string
  has_missing_content: boolean
}

/**
 * Flings the list on the page again and again, on a processor slowed four times. Returns the number of frames, and how many never
 * reached the screen, waited for the page's own work, or were blank in part. No locator may have looked at the page before:
 * Playwright would listen to touches from then on, and all scrolling would wait for that.
 */
export async function fling(page: Page, flicks = 30) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const blanks = await page.evaluateHandle(watchForBlanks)
  const frames: Frame[] = []
  session.on('Tracing.dataCollected', ({ value }) => {
    for (const { name, args } of value as unknown as { name: string; args?: { frame_reporter?: Frame } }[])
      if (name === 'PipelineReporter' && args?.frame_reporter) frames.push(args.frame_reporter)
  })
  await session.send('Tracing.start', { categories: 'disabled-by-default-devtools.timeline.frame' })
  for (let flicked = 0; flicked < flicks; flicked++) {
    await flick(session, page.viewportSize() ?? { width: 390, height: 844 })
    await page.waitForTimeout(500)
  }
  const traced = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve))
  await session.send('Tracing.end')
  await traced
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  const due = frames.filter(({ state, scroll_state }) => scroll_state !== 'SCROLL_NONE' && state !== 'STATE_NO_UPDATE_DESIRED')
  const count = (isSuch: (frame: Frame) => boolean) => due.filter(isSuch).length
  return {
    frames: due.length,
    dropped: count(({ state }) => state === 'STATE_DROPPED'),
    waiting: count(({ scroll_state }) => scroll_state === 'SCROLL_MAIN_THREAD'),
    blank: count((frame) => frame.has_missing_content) + (await blanks.evaluate(({ count }) => count)),
  }
}

/**
 * Counts how often the screen reached rows that weren't rendered yet. The browser scrolls on by itself, over what was last
 * painted, so each new position is compared with that.
 */
function watchForBlanks() {
  const seen = { count: 0 }
  const scroller = document.querySelector('.scroller')
  let painted: { top: number; bottom: number }[] = []
  const look = () => {
    if (!scroller) return
    const { top, bottom } = scroller.getBoundingClientRect()
    const place = scroller.scrollTop
    if (painted.some((blank) => blank.top < bottom + place - 1 && blank.bottom > top + place + 1)) seen.count++
    painted = [...scroller.querySelectorAll('div:empty[style*="height"]')].map((blank) => {
      const { top, bottom } = blank.getBoundingClientRect()
      return { top: top + place, bottom: bottom + place }
    })
  }
  scroller?.addEventListener('scroll', look, { passive: true })
  return seen
}

/**
 * Sends real touches, so that the browser scrolls on as it does under a finger. They come once a frame, as on a phone: a finger
 * that jumped half a screen at once would reach places that no browser could have ready.
 */
async function flick(session: CDPSession, { width, height }: { width: number; height: number }) {
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: width / 2, y: height * part }] })
  await touch('touchStart', 0.8)
  for (let part = 0.7; part > 0.15; part -= 0.1) {
    await touch('touchMove', part)
    await new Promise((resolve) => setTimeout(resolve, 16))
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

export async function reportFling(page: Page, list: string, flicks?: number) {
  const { frames, dropped, waiting, blank } = await fling(page, flicks)
  report(`Frames dropped while flinging through ${list}`, `${dropped} of ${frames}`, 'none')
  report('Frames with a blank place meanwhile', `${blank}`, 'none')
  report('Frames that waited for the page', `${waiting}`, 'none')
}
