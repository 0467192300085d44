import { type BrowserContext, type Page, test } from '@playwright/test'
import { reportFling } from './fling.ts'
import { median, openCards, report, skipGuides } from './measure.ts'

/** Extends the list to 300 orders: after the user's own pages, the same orders come again with other numbers. */
function haveManyOrders() {
  const ask = window.fetch
  const [ownPages, allPages] = [3, 30]
  const pages = new Map<number, string>()
  window.fetch = async (input, init) => {
    const url = String(input)
    const page = Number(new URL(url, location.href).searchParams.get('page'))
    if (!url.includes('/Order/getListV1')) return ask(input, init)
    if (page <= ownPages) {
      const response = await ask(input, init)
      pages.set(page, await response.clone().text())
      return response
    }
    const own = JSON.parse(pages.get(((page - 1) % ownPages) + 1) ?? '')
    for (const order of own.data.list) order.order_sn += `-${page}`
    if (page > allPages) own.data.list = []
    return new Response(JSON.stringify(own), { headers: { 'content-type': 'application/json' } })
  }
}

/** Opens a list of orders on a page that no locator has looked at, since that would slow all scrolling. */
async function openOrders(context: BrowserContext) {
  await skipGuides(context)
  const first = await context.newPage()
  await first.goto('/?link=vo%3A%2F%2Fmall%2Forder_list%3Fstat%3Dall')
  await first.getByPlaceholder('请输入手机号').fill('13800001111')
  await first.getByPlaceholder('验证码', { exact: true }).fill('8888')
  await first.getByRole('checkbox').check()
  await first.getByRole('button', { name: /^(登录领专属福利|使用手机号登录)$/ }).click()
  await first.getByRole('article').first().waitFor()
  await first.close()
  const page = await context.newPage()
  await page.addInitScript(haveManyOrders)
  await page.goto('/?link=vo%3A%2F%2Fmall%2Forder_list%3Fstat%3Dall')
  while (!(await page.evaluate(() => document.querySelector('article h3')))) await page.waitForTimeout(500)
  await page.waitForTimeout(2000)
  return page
}

/** Scrolls to the end of the list once, since the mock back end draws each picture when it is first requested. */
const lookThrough = (page: Page) =>
  page.evaluate(async () => {
    const list = document.querySelector('.scroller')
    for (let screen = 0; screen < 20; screen++) {
      list?.scrollBy(0, innerHeight)
      await new Promise((resolve) => setTimeout(resolve, 300))
    }
    list?.scrollTo(0, 0)
    await new Promise((resolve) => setTimeout(resolve, 1000))
  })

test('order', async ({ context }) => {
  const page = await openOrders(context)
  report('From a tap on an order to its page', `${Math.round(median(await openCards(page)))} ms`, '100 ms or less')
})

test('orders', async ({ context }) => {
  const page = await openOrders(context)
  await lookThrough(page)
  await reportFling(page, '300 orders', 60)
})
