import type { Locator } from '@playwright/test'
import { goods } from '../../backend/catalogue/goods.ts'
import { fingerOn } from '../finger.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

test.use({ contextOptions: { reducedMotion: 'no-preference' } })

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')
const openGoods = (app: App) => app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)

/** Every second tap is `slip` pixels beside the others. */
async function tapQuickly(control: Locator, gap: number, { slip = 8, taps = 3 } = {}) {
  const page = control.page()
  // Waits until the control stands still.
  await control.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {}
  const finger = await fingerOn(page)
  const start = performance.now()
  for (let tap = 0; tap < taps; tap++) {
    await page.waitForTimeout(Math.max(0, start + tap * gap - performance.now()))
    await finger.tap(x + width / 2 - (tap % 2) * slip, y + height / 2)
  }
}

/** Names all later requests that order, pay, or change where something is sent. */
function watchDeeds(page: Page) {
  const done: string[] = []
  page.on('request', (request) => {
    const [deed] = request.url().match(/\b(buyNow|orderPay|payOrder|confirmLargeGoodsPurchase|updateOrderAddress)\b/) ?? []
    if (deed) done.push(deed)
  })
  return done
}

/** The checkout then starts with all notices ticked, so that one tap orders. */
const tickNoticesByDefault = (page: Page) =>
  page.evaluate(() => {
    localStorage.setItem(`preference_key_default_order_meet_${JSON.parse(localStorage.UserId)}`, 'true')
  })

interface Way {
  open: (app: App, page: Page) => Promise<unknown>
  control: string | RegExp
  /** What a tap on the control brings to the same place. */
  next: string
}

const ways: Record<string, Way> = {
  'choosing services orders nothing': {
    open: async (app) => {
      await openGoods(app)
      await app.button('立即购买').click()
    },
    control: '确认选择',
    next: '提交订单',
  },
  'settling the cart orders nothing': {
    open: async (app, page) => {
      await openGoods(app)
      await expect(app.button('立即购买')).toBeVisible()
      await app
        .button(/^购物袋/)
        .last()
        .click()
      await page.getByRole('checkbox').nth(1).check()
    },
    control: '结算',
    next: '提交订单',
  },
  'opening the question about a large item buys nothing': {
    open: async (app) => {
      await app.button(/^\d+ 已支付/).click()
      await app.button(/，待确认$/).click()
      // The list below has the same button.
      await expect(app.heading('订单详情')).toBeVisible()
    },
    control: '查看待确认内容',
    next: '确认继续下单',
  },
  "opening the address book from an order doesn't change its address": {
    open: async (app) => {
      await app.button(/^\d+ 已入库/).click()
      await app
        .button(/，已入库$/)
        .first()
        .click()
    },
    control: /13800003115/,
    next: '添加收货地址',
  },
}

for (const [name, { open, control, next }] of Object.entries(ways))
  test(`${name} at quick taps`, async ({ app, page }) => {
    const done = watchDeeds(page)
    for (const [gap, slip] of [
      [250, 60],
      [350, 8],
      [400, 60],
    ] as const) {
      await app.startSignedIn('13800003115')
      await tickNoticesByDefault(page)
      await open(app, page)
      await tapQuickly(app.button(control).last(), gap, { slip })
      await expect(app.button(next)).toBeVisible()
      await page.waitForTimeout(500)
      expect(done).toEqual([])
    }
  })

test('quick taps on a dialog press nothing below it', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await app.button(/^\d+ 已支付/).click()
  await app.button('申请退款').first().click()
  await tapQuickly(page.getByRole('dialog').getByRole('button', { name: '取消' }), 300)
  await page.waitForTimeout(500)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // A page above the list would hide it.
  await expect(app.button('申请退款').first()).toBeVisible()
})

test('tapping on while the app waits for late responses orders nothing', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await tickNoticesByDefault(page)
  await openGoods(app)
  await app.button('立即购买').click()
  await expect(app.button('确认选择')).toBeVisible()
  await app.market({ faults: [{ kind: 'slow', milliseconds: 800 }] })
  const done = watchDeeds(page)
  await tapQuickly(app.button('确认选择'), 500, { taps: 11 })
  await expect(app.button('提交订单')).toBeEnabled()
  expect(done).toEqual([])
  // After a pause, the next tap counts.
  await page.waitForTimeout(1000)
  await tapQuickly(app.button('提交订单'), 0, { taps: 1 })
  await expect.poll(() => done).toEqual(['buyNow'])
})

test('a double tap on the bell leaves the messages open', async ({ app }) => {
  await app.startSignedIn()
  await tapQuickly(app.button(/^消息/), 250, { taps: 2 })
  // Until the page would have closed.
  await app.shieldGone()
  await expect(app.heading('我的消息')).toBeVisible()
})

test('a double click switches something on, and not off again', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await app.tab('购物袋').click()
  await page.getByRole('checkbox').nth(1).check()
  await app.button('明细').dblclick()
  await expect(app.button('明细')).toHaveAttribute('aria-expanded', 'true')

  await openGoods(app)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  const notices = page.getByRole('group', { name: '下单须知' })
  const boxes = notices.getByRole('checkbox')
  await boxes.nth(0).dblclick()
  // By the label, too.
  await notices
    .locator('label')
    .nth(1)
    .dblclick({ position: { x: 80, y: 20 } })
  for (const index of [0, 1]) await expect(boxes.nth(index)).toBeChecked()
})

const replaced: [name: string, link: string, control: string, next: string][] = [
  ["unfolds the search history doesn't search", 'search_new', '展开', '收起'],
  ['edits the search history goes on editing', 'search?site_id=13', '编辑历史搜索', '完成'],
  ["shows more raffles doesn't open one", 'activity?path=pomel-market', '展开更多', '我的柚子币'],
]
for (const [name, link, control, next] of replaced)
  test(`a double tap that ${name}`, async ({ app, page }) => {
    await app.startSignedIn()
    await page.evaluate(() => {
      const words = Array.from({ length: 40 }, (_, index) => `钢笔和墨水${index}`)
      localStorage.setItem(`SearchHistoryKeywords_${JSON.parse(localStorage.UserId)}`, JSON.stringify(words))
    })
    await app.start(`vo://mall/${link}`)
    if (control === '展开更多') await page.getByRole('tab', { name: '已结束' }).click()
    await tapQuickly(app.button(control).first(), 250, { taps: 2 })
    // Until another page would have opened.
    await page.waitForTimeout(500)
    await expect(app.button(next)).toBeVisible()
  })
