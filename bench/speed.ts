import { type BrowserContext, type Page, test } from '@playwright/test'
import { fling } from './fling.ts'

const middle = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? Number.NaN
const report = (measured: string, figure: string, goal: string) => console.log(`${measured}: ${figure} (goal: ${goal})\n`)

/** Notes when a first screen with goods on it has been painted, with all its pictures. */
const watchForGoods = () => {
  const isInView = (element: Element) => {
    const { top, left } = element.getBoundingClientRect()
    return top < innerHeight && left < innerWidth
  }
  const look = () => {
    const pictures = [...document.querySelectorAll<HTMLImageElement>('button img[src*="/picture/"]')].filter(isInView)
    const hasGoods = [...document.querySelectorAll('button h3')].filter(isInView).length >= 3
    if (hasGoods && pictures.every(({ complete }) => complete))
      requestAnimationFrame(() => Object.assign(window, { goodsShownAt: performance.now() }))
    // Looking costs time itself.
    else setTimeout(look, 50)
  }
  requestAnimationFrame(look)
}

async function timeToGoods(context: BrowserContext, address: string) {
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(watchForGoods)
  await page.goto(address)
  const time = await page.waitForFunction(() => (window as { goodsShownAt?: number }).goodsShownAt)
  return { page, time: (await time.jsonValue()) as number }
}

/** The same first screen as a page of plain HTML, with the same pictures. */
const bareCopyOf = (page: Page) =>
  page.evaluate(() => {
    const pictures = [...document.querySelectorAll<HTMLImageElement>('#app img[src*="/picture/"]')].filter((picture) => {
      const { top, left } = picture.getBoundingClientRect()
      return top < innerHeight && left < innerWidth
    })
    const cards = pictures.map(
      ({ src, width, height }) =>
        `<button><img src="${src}" width="${width}" height="${height}"><h3>复古胶片相机</h3>1,200日元</button>`,
    )
    return `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">${cards.join('')}`
  })

test('start', async ({ browser, baseURL }) => {
  const app: number[] = []
  const bare: number[] = []
  for (let run = 0; run < 7; run++) {
    const context = await browser.newContext()
    const { page, time } = await timeToGoods(context, `${baseURL}/`)
    const html = await bareCopyOf(page)
    await context.close()
    const empty = await browser.newContext()
    await empty.route('**/bare', (route) => route.fulfill({ contentType: 'text/html', body: html }))
    bare.push((await timeToGoods(empty, `${baseURL}/bare`)).time)
    await empty.close()
    app.push(time)
  }
  const [whole, plain] = [middle(app), middle(bare)]
  report('From a cold start to goods', `${(whole / plain).toFixed(2)} of a bare page`, '2.5 or less')
  console.log(`  ${Math.round(whole)} ms against ${Math.round(plain)} ms, on a processor slowed four times\n`)
})

test('fling', async ({ page }) => {
  await page.goto('/')
  await page.waitForTimeout(3000)
  await page.evaluate(() => {
    const tab = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === '大家都在买')
    tab?.scrollIntoView()
    tab?.click()
  })
  await page.waitForTimeout(1000)
  const { frames, dropped, waiting, blank } = await fling(page)
  report('Frames dropped while flinging through goods', `${dropped} of ${frames}`, 'none')
  report('Frames with a blank place meanwhile', `${blank}`, 'none')
  report('Frames that waited for the page', `${waiting}`, 'none')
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
