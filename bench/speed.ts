import { type Page, test } from '@playwright/test'
import { serveBaselinePage } from './baseline.ts'
import { fling, reportFling } from './fling.ts'
import { median, openCards, report, skipGuides, slowed } from './measure.ts'
import { timesToGoods } from './start.ts'

test('start', async ({ browser, baseURL }) => {
  const least = await serveBaselinePage()
  const app: Awaited<ReturnType<typeof timesToGoods>>[] = []
  const bare: typeof app = []
  // With fewer starts, the median varies by a twentieth.
  for (let run = 0; run < 15; run++) {
    app.push(await timesToGoods(browser, `${baseURL}/`))
    bare.push(await timesToGoods(browser, least.url))
  }
  least.close()
  const typical = (runs: typeof app, start: number, what: 'goods' | 'pictures') =>
    Math.round(median(runs.map((times) => times[start]?.[what] ?? Number.NaN)))
  for (const [start, name, goal] of [[0, 'first', '1.75 or less'] as const, [1, 'later', '1.2 or less'] as const]) {
    const [own, against] = [typical(app, start, 'goods'), typical(bare, start, 'goods')]
    const figure = `${(own / against).toFixed(2)} of the least React page (${own} : ${against} ms)`
    report(`From a ${name} start to the first goods`, figure, goal)
    console.log(`  All pictures in view were there after ${typical(app, start, 'pictures')} ms.\n`)
  }
})

/** Shows the endless list of items. No locator looks at the page, since that would slow all scrolling. */
async function openFeed(page: Page) {
  await page.goto('/')
  const opens = () => {
    const tab = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === '大家都在买')
    tab?.scrollIntoView()
    tab?.click()
    return Boolean(tab)
  }
  while (!(await page.evaluate(opens))) await page.waitForTimeout(500)
  await page.waitForTimeout(1000)
}

test('tap', async ({ page }) => {
  await skipGuides(page)
  await openFeed(page)
  const times = await openCards(page)
  // The first tap loads the page's code.
  report('From a tap on a card to its page', `${Math.round(median(times.slice(1)))} ms`, '100 ms or less')
})

test('typing', async ({ page }) => {
  await skipGuides(page)
  await page.goto('/?link=vo%3A%2F%2Fmall%2Fsearch')
  await page.waitForTimeout(3000)
  await slowed(page)
  await page.evaluate(() => {
    const tasks: number[] = []
    Object.assign(window, { tasks })
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    })
    const field = [...document.querySelectorAll('input')].at(-1)
    field?.focus()
  })
  for (const letter of 'nikon camera') {
    await page.keyboard.press(letter === ' ' ? 'Space' : letter)
    await page.waitForTimeout(150)
  }
  const tasks = await page.evaluate(() => (window as unknown as { tasks: number[] }).tasks)
  report('Tasks over 50 ms while typing a search', `${tasks.length}`, 'none')
})

test('fling', async ({ page, browser }) => {
  // The mock back end draws each picture when it is first requested. Do that before, since it would take processor time from the
  // page.
  const first = await browser.newPage()
  await openFeed(first)
  await fling(first)
  await first.close()
  await openFeed(page)
  await reportFling(page, 'goods')
})

test('memory', async ({ page }) => {
  const session = await page.context().newCDPSession(page)
  const open = async (pid: string) => {
    const link = `vo://mall/goods_detail?pid=${pid}`
    await page.evaluate((detail) => dispatchEvent(new CustomEvent('outsidelink', { detail })), link)
    await page.waitForTimeout(700)
  }
  const heap = async () => {
    await session.send('HeapProfiler.collectGarbage')
    return (await session.send('Runtime.getHeapUsage')).usedSize
  }
  const listed = page.waitForResponse(/getIndexRecommendListV1/)
  await page.goto('/')
  await page.getByRole('button', { name: '大家都在买' }).click()
  const { data } = await (await listed).json()
  const pids = (data.list as { pid: string }[]).map(({ pid }) => pid).slice(0, 20)
  await open(pids[0] ?? '')
  const one = await heap()
  for (const pid of pids.slice(1)) await open(pid)
  const ratio = (await heap()) / one
  report('Memory with 20 goods pages open', `${ratio.toFixed(2)} of that with one`, 'under 3')
})
