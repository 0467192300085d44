import { latestGoodsOf } from '../../backend/catalogue/offers.ts'
import { expect, minute, test } from '../fixture.ts'

/** An item far down in 大家都在买, three pages from the start. */
const farGoods = latestGoodsOf('2')[47]?.nameZh ?? ''

test('a list on the home page keeps its place after signing in', async ({ app, page }) => {
  await app.start()
  await app.button('大家都在买').click()
  await page.mouse.move(200, 400)
  const goods = page.getByText(farGoods).last()
  await expect(async () => {
    await page.mouse.wheel(0, 600)
    await expect(goods).toBeInViewport({ timeout: 300 })
  }).toPass()
  await goods.scrollIntoViewIfNeeded()
  const place = await goods.boundingBox()
  await goods.click()
  // Members see other cards above the list than visitors.
  const cards = page.waitForResponse(/Page\/index/)
  await app.button('加入购物袋').click()
  // This member has blocked none of the items above, so the list stays as long as it was.
  await app.signIn('13912345678')
  await cards
  await expect(page.getByRole('dialog')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog')).toBeHidden()
  await page.goBack()
  await expect(app.button('加入购物袋')).toBeHidden()
  await expect(app.button('大家都在买')).toHaveAttribute('aria-pressed', 'true')
  await expect(async () => expect(Math.abs(((await goods.boundingBox())?.y ?? 0) - (place?.y ?? 0))).toBeLessThan(3)).toPass()
})

for (const [kind, absence] of [
  ['drop', 'a lost connection'],
  ['error', 'a broken gateway'],
  ['refuse', 'maintenance'],
] as const)
  test(`the home and user tabs load by themselves after ${absence}`, async ({ app }) => {
    await app.startSignedIn()
    await expect(app.heading('豆沙考拉')).toBeVisible()
    await app.market({ faults: [{ kind, message: '系统维护中' }] })
    await app.start()
    await expect(app.button('重新加载').or(app.button('点击搜救'))).toBeVisible()
    await app.tab('我的').click()
    await expect(app.button(/加载失败/)).toBeVisible()
    await app.market()
    await expect(app.heading('豆沙考拉')).toBeVisible()
    await app.tab('首页').click()
    await expect(app.heading('即将截拍')).toBeVisible()
  })

for (const [who, faults] of [
  ['the app', []],
  ['the user', [{ path: '/User/getConfig', kind: 'drop' }]],
] as const)
  test(`a list that failed offline loads only once when ${who} reconnects`, async ({ app, page }) => {
    const messages = 'vo://mall/message_list?type=2'
    const message = page.getByText('恭喜得标').first()
    await app.startSignedIn()
    await app.open(messages)
    await expect(message).toBeVisible()
    await page.goBack()
    await app.market({ faults: [{ kind: 'drop' }] })
    await app.open(messages)
    await expect(page.getByText('网络不给力，正在重新连接…')).toBeVisible()
    let requestCount = 0
    page.on('request', (request) => {
      const { pathname, searchParams } = new URL(request.url())
      // Later pages of the list are requested by the last message's id.
      if (pathname.endsWith('getMessageListByUidAndType') && !searchParams.has('id')) requestCount++
    })
    await app.market({ faults: [...faults] })
    if (who === 'the user') await app.button('点击搜救').click()
    await expect(message).toBeVisible()
    expect(requestCount).toBe(1)
  })

test('space for late content is reserved from the second visit on', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^我的积分/).click()
  const late = app.heading(/^即将到期积分/)
  await expect(late).toBeVisible()
  const place = await late.boundingBox()
  await app.market({ faults: [{ kind: 'slow', milliseconds: 3000 }] })
  await app.start()
  await app.tab('我的').click()
  await app.button(/^我的积分/).click()
  const list = page.getByRole('main', { name: '我的积分' }).getByLabel('加载中')
  await expect(list).toBeVisible()
  await expect(late).toBeHidden()
  expect((await list.boundingBox())?.y).toBeGreaterThan((place?.y ?? 0) + (place?.height ?? 0))
})

test('a tab whose code was lost leaves the user on the tab before, and opens with the next tap', async ({ app, page }) => {
  const code = /assets\/cart-/
  await page.route(code, (route) => route.abort())
  await app.startSignedIn()
  const [mine, cart] = [app.tab('我的'), app.tab('购物袋')]
  await mine.click()
  await expect(page.getByText('我的订单')).toBeVisible()
  await cart.click()
  await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
  await expect(mine).toHaveAttribute('aria-current', 'page')
  await page.unroute(code)
  await cart.click()
  await expect(app.button('结算')).toBeVisible()
})

test('pictures appear by themselves after only their host has failed', async ({ app, page }) => {
  await app.startSignedIn()
  await page.clock.install()
  await page.route('**/picture/**', (route) => route.abort())
  await app.open('vo://mall/order_list?stat=30')
  const pictures = page.getByRole('listitem').locator('img.network-image')
  await expect(pictures.first()).toHaveAttribute('src', /图片加载失败/)
  await page.unroute('**/picture/**')
  await page.clock.fastForward(minute)
  await expect(pictures.first()).toHaveAttribute('src', /picture/)
})
