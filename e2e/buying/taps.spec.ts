import { goods } from '../../backend/catalogue/goods.ts'
import { fingerOn, middleOf, tapTwice } from '../finger.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')
const openGoods = (app: App) => app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)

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
  /** A button that a tap on the control shows. */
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
  test(`${name}, even if the user taps on until they see a change, and once more`, async ({ app, page }) => {
    await app.startSignedIn('13800003115')
    await tickNoticesByDefault(page)
    await open(app, page)
    const done = watchDeeds(page)
    const finger = await fingerOn(page)
    const place = await middleOf(app.button(control).last())
    // Makes animations five times slower, so that a busy machine fails no test.
    const session = await page.context().newCDPSession(page)
    await session.send('Animation.setPlaybackRate', { playbackRate: 0.2 })
    while (!(await app.button(next).isVisible())) {
      await finger.tap(...place)
      await page.waitForTimeout(300)
    }
    // The finger can't be stopped any longer.
    await page.waitForTimeout(5 * 300)
    await finger.tap(...place)
    await page.waitForTimeout(500)
    expect(done).toEqual([])
  })

test('a tap each half second, from the services of an item on, orders it within ten taps', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await tickNoticesByDefault(page)
  await openGoods(app)
  await app.button('立即购买').click()
  const done = watchDeeds(page)
  const finger = await fingerOn(page)
  const place = await middleOf(app.button('确认选择'))
  for (let taps = 0; taps < 10 && !done.length; taps++) {
    await finger.tap(...place)
    await page.waitForTimeout(430)
  }
  expect(done).toContain('buyNow')
})

test('a double click or double tap switches something on, and not off again', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  await app.tab('购物袋').click()
  await page.getByRole('checkbox').nth(1).check()
  // The first tap opens a stepper there.
  await tapTwice(app.button('x1，修改数量').nth(2))
  await tapTwice(app.button('明细'), 'mouse')
  await expect(app.button('明细')).toHaveAttribute('aria-expanded', 'true')
  await expect(page.getByRole('group', { name: '数量' })).toHaveText('1')

  await openGoods(app)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  const notices = page.getByRole('group', { name: '下单须知' })
  const boxes = notices.getByRole('checkbox')
  await tapTwice(boxes.nth(0), 'mouse')
  // By the label, too.
  await tapTwice(notices.locator('label').nth(1))
  for (const index of [0, 1]) await expect(boxes.nth(index)).toBeChecked()
})

test('right after a tap on a filter, a tap on the one below it counts', async ({ app, page }) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await app.start('vo://mall/search_new?keywords=相机')
  await page.getByRole('tab', { name: '煤炉' }).click()
  await app.button('筛选').click()
  await tapTwice(app.button('全新未使用'), 'finger', 35)
  await expect(app.button('无明显伤痕污渍')).toHaveAttribute('aria-pressed', 'true')
})

const doubleTaps: Record<string, Way> = {
  'on the bell leaves the messages open': {
    open: async () => {},
    control: /^消息/,
    next: '返回',
  },
  'that closes a dialog presses nothing below it': {
    open: async (app) => {
      await app.button(/^\d+ 已支付/).click()
      await app.button('申请退款').first().click()
    },
    control: '取消',
    next: '申请退款',
  },
  "that unfolds the search history doesn't search": {
    open: (app) => app.start('vo://mall/search_new'),
    control: '展开',
    next: '收起',
  },
  'that edits the search history goes on editing': {
    open: (app) => app.start('vo://mall/search?site_id=13'),
    control: '编辑历史搜索',
    next: '完成',
  },
  "that shows more raffles doesn't open one": {
    open: async (app, page) => {
      await app.start('vo://mall/activity?path=pomel-market')
      await page.getByRole('tab', { name: '已结束' }).click()
    },
    control: '展开更多',
    next: '我的柚子币',
  },
}

for (const [name, { open, control, next }] of Object.entries(doubleTaps))
  test(`a double tap ${name}`, async ({ app, page }) => {
    await app.startSignedIn('13800003115')
    await page.evaluate(() => {
      const words = Array.from({ length: 40 }, (_, index) => `钢笔和墨水${index}`)
      localStorage.setItem(`SearchHistoryKeywords_${JSON.parse(localStorage.UserId)}`, JSON.stringify(words))
    })
    await open(app, page)
    await tapTwice(app.button(control).first())
    // Until another page would have opened.
    await page.waitForTimeout(500)
    await expect(app.button(next).first()).toBeVisible()
  })
