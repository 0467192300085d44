import type { Locator } from '@playwright/test'
import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

test.use({ contextOptions: { reducedMotion: 'no-preference' } })

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')
const openGoods = (app: App) => app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)

/** Taps three times as a finger does: it rests for 70 ms, and the second tap is `slip` pixels beside the others. */
async function tapThrice(control: Locator, gap: number, slip = 8) {
  const page = control.page()
  // Waits until the control stands still.
  await control.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {}
  const session = await page.context().newCDPSession(page)
  const start = performance.now()
  for (const tap of [0, 1, 2]) {
    await page.waitForTimeout(Math.max(0, start + tap * gap - performance.now()))
    const touchPoints = [{ x: x + width / 2 - (tap % 2) * slip, y: y + height / 2 }]
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
    await page.waitForTimeout(70)
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
}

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
    const done: string[] = []
    page.on('request', (request) => {
      const [deed] = request.url().match(/\b(buyNow|orderPay|payOrder|confirmLargeGoodsPurchase|updateOrderAddress)\b/) ?? []
      if (deed) done.push(deed)
    })
    for (const [gap, slip] of [
      [250, 60],
      [350, 8],
      [400, 60],
    ] as const) {
      await app.startSignedIn('13800003115')
      // The checkout starts with all notices ticked.
      await page.evaluate(() => {
        localStorage.setItem(`preference_key_default_order_meet_${JSON.parse(localStorage.UserId)}`, 'true')
      })
      await open(app, page)
      await tapThrice(app.button(control).last(), gap, slip)
      await expect(app.button(next)).toBeVisible()
      await page.waitForTimeout(500)
      expect(done).toEqual([])
    }
  })

test('quick taps on a dialog press nothing below it', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await app.button(/^\d+ 已支付/).click()
  await app.button('申请退款').first().click()
  await tapThrice(page.getByRole('dialog').getByRole('button', { name: '取消' }), 300)
  await page.waitForTimeout(500)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // A page above the list would hide it.
  await expect(app.button('申请退款').first()).toBeVisible()
})
