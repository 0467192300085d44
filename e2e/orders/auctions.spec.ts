import { auctionRound, isAuction } from '../../backend/catalogue/auctions.ts'
import { sampleOf } from '../../backend/catalogue/detail/samples/index.ts'
import { goods } from '../../backend/catalogue/goods.ts'
import { day, minute } from '../../backend/catalogue/time.ts'
import { tapTwice } from '../finger.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

/** An auction that goes on for days, in which others will bid much more. */
const auction = goods.filter(isAuction).find((one) => {
  const { endsAt, price } = auctionRound(one)
  const isLong = endsAt - Date.now() > 1.5 * day
  return isLong && one.auction.bids.length > 15 && one.stock && price < one.price / 2 && one.price > 3000 && !sampleOf(one)
})
const { pid = '', price = 0 } = auction ?? {}

async function offer(app: App, page: Page, yen: number) {
  await page.getByRole('textbox', { name: '我的最高出价' }).fill(String(yen))
  await app.button('出价竞拍').last().click()
  await expect(app.heading('确认订单').or(app.button('确认选择'))).toBeVisible()
  if (await app.button('确认选择').isVisible()) await app.button('确认选择').click()
  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(page.getByText('提交成功')).toBeVisible()
}

test('an outbid user can bid again, win, and open the order', async ({ app, page }) => {
  await app.startSignedIn()
  const loaded = page.waitForResponse(/Goods.detail/)
  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  const { data } = await (await loaded).json()
  // The auctions began with the server, and not with this test.
  const endsIn = data.others.auction.auction_end_time * 1000 - Date.now()
  await app.button('出价竞拍').click()
  await offer(app, page, Math.ceil(price / 2 / 1000) * 1000)
  await app.button('查看代拍列表').click()
  await expect(page.getByText('出价领先').first()).toBeVisible()

  await app.market({ ahead: endsIn - 20 * minute })
  const search = page.getByPlaceholder('搜索商品标题/拍卖编号')
  await search.fill(pid)
  await search.press('Enter')
  await expect(page.getByText('出价被超过')).toBeVisible()
  await app.button('重新出价').click()
  await offer(app, page, Math.ceil((price * 1.2) / 1000) * 1000)
  await app.button('查看代拍列表').click()
  await expect(page.getByText('出价领先')).toBeVisible()
  await expect(page.getByText('出价被超过')).toHaveCount(0)

  await app.market({ ahead: endsIn + minute })
  await page.getByRole('tab', { name: '已得标' }).click()
  await app.button('查看订单').click()
  await expect(app.heading('订单详情')).toBeVisible()
  await expect(page.getByText(pid).filter({ visible: true }).first()).toBeVisible()
})

test('a link selects its tab in the open list of auctions', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/my/auction?status=1')
  await page.getByRole('tab', { name: '未得标' }).click()
  await app.open('vo://mall/coupon_list')
  await expect(app.heading('我的优惠券')).toBeInViewport({ ratio: 1 })
  await app.open('vo://mall/my/auction?status=2')
  await expect(app.heading('我的优惠券')).toHaveCount(0)
  // The focus returns after the page has closed.
  await page.waitForTimeout(300)
  await expect(page.getByRole('tab', { name: '已得标' })).toHaveAttribute('aria-selected', 'true')
})

test('won auctions of one seller can go to the warehouse in one parcel', async ({ app, page }) => {
  const canJoin = page.getByText('共2件可同捆商品')
  await app.startSignedIn()
  await app.open('vo://mall/my/auction?status=2')
  await expect(canJoin).toHaveCount(2)
  await expect(page.getByText('无其他可同捆商品')).toBeVisible()
  await expect(app.button('申请同捆发货')).toHaveCount(2)
  await canJoin.first().click()
  await expect(app.heading('可同捆发货的商品')).toBeVisible()
  await app.button('申请同捆发货').last().click()
  await app.button('确认').click()
  await expect(page.getByText('申请同捆发货成功')).toBeVisible()
  await app.button('确认').click()
  await expect(app.heading('可同捆发货的商品')).toHaveCount(0)
  await expect(canJoin).toHaveCount(0)
  await app.button('查看订单').first().click()
  await expect(app.heading('订单详情')).toBeVisible()
  await expect(page.getByText(/^TK\d+/)).toBeVisible()
})

test('a double tap cancels only one bid, not the next one in the list', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/my/auction')
  const callOff = app.button('取消出价')
  await expect(callOff).toHaveCount(2)
  await callOff.first().click()
  const sure = page.getByRole('dialog').getByRole('button', { name: '取消出价' })
  await tapTwice(sure)
  await expect(page.getByText('已取消出价').first()).toBeVisible()
  await expect(callOff).toHaveCount(1)
  await page.getByRole('tab', { name: '退款/取消' }).click()
  await expect(page.getByText(/^已取消/)).toHaveCount(2)
  await page.getByRole('tab', { name: '竞拍中' }).click()
  await expect(callOff).toHaveCount(1)
})
