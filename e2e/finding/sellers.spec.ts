import { sellersOf } from '../../backend/catalogue/sellers.ts'
import { expect, test } from '../fixture.ts'

const [person, shop] = [sellersOf('3').find(({ isBusiness }) => !isBusiness), sellersOf('4')[0]]

test('a seller can be followed and searched, and blocked from the search results', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/search?site_id=3&keyword=吉他&search=1')
  const names = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  const guitar = names.filter({ hasText: 'ギター' }).first()
  const found = (await guitar.textContent()) ?? ''
  await guitar.click()
  const follow = app.button(/^(收藏店家|已收藏)$/).filter({ visible: true })
  await follow.scrollIntoViewIfNeeded()
  const textBefore = await follow.textContent()
  await app.button('进入店铺').last().click()
  await expect(app.heading('卖家出品')).toBeVisible()
  await expect(follow).toHaveText(textBefore ?? '')
  await follow.click()
  await expect(follow).not.toHaveText(textBefore ?? '')

  const all = await names.allTextContents()
  const field = page.getByPlaceholder('店铺内搜索')
  await field.fill('吉他')
  await field.press('Enter')
  await expect.poll(() => names.allTextContents()).not.toEqual(all)
  await expect(names.filter({ hasText: 'ギター' }).first()).toBeVisible()
  await app.button('清空').click()
  await expect.poll(() => names.allTextContents()).toEqual(all)
  await field.fill('拖把')
  await field.press('Enter')
  await app.button('查看全部商品').click()
  await expect.poll(() => names.allTextContents()).toEqual(all)
  await expect(field).toHaveValue('')

  await app.button('屏蔽卖家').click()
  await app.button('确认屏蔽').click()
  await expect(page.getByText('已屏蔽该卖家')).toBeVisible()
  await expect(app.button('解除屏蔽')).toBeVisible()
  await page.goBack()
  await expect(follow).not.toHaveText(textBefore ?? '')
  await page.goBack()
  await expect(names.first()).toBeVisible()
  await expect(names.filter({ hasText: found })).toHaveCount(0)
})

test('unblocking a seller on their own page removes them from the blocked sellers', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button('设置').click()
  await app.button(/^已屏蔽卖家/).click()
  const blocked = app.button(/^解除屏蔽./)
  await expect(blocked).toHaveCount(2)
  await page.locator('section', { has: blocked.first() }).getByRole('button').first().click()
  await page.getByRole('button', { name: '解除屏蔽', exact: true }).click()
  await app.button('确认解除').click()
  await expect(app.button('屏蔽卖家')).toBeVisible()
  await page.goBack()
  await expect(blocked).toHaveCount(1)
})

test('a subscription reports new items at the next start, and can be stopped', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(`vo://mall/seller?site_id=3&seller_id=${person?.id}`)
  await expect(app.heading('卖家出品')).toBeVisible()
  await app.button('新品订阅').last().click()
  await expect(page.getByText('每次通知消耗 10积分')).toBeVisible()
  await app.market({ faults: [{ path: '/NewGoodsSubscribe/subscribe', kind: 'refuse', message: '积分不足', times: 1 }] })
  const save = async () => {
    await app.button('保存订阅设置').click()
    await app.button('确定').click()
  }
  await save()
  await expect(app.heading('新品订阅失败')).toBeVisible()
  await app.button('我知道了').click()
  await save()
  await expect(app.heading('新品订阅成功')).toBeVisible()
  await app.button('确认').click()

  const fresh = page.getByText('NEW', { exact: true })
  await expect(fresh.first()).toBeVisible()
  const countBefore = await fresh.count()
  await app.market({ ahead: 40_000, config: { pop_ad: null } })
  await app.start()
  await expect(page.getByText(/您有\d+个订阅新品未查看/)).toBeVisible()
  await app.button('前往查看').click()
  await expect(fresh.first()).toBeVisible()
  const now = await fresh.count()
  expect(now).toBeGreaterThan(countBefore)
  await fresh.first().click()
  await expect(app.heading('新品订阅')).toBeHidden()
  await page.goBack()
  await expect(fresh).toHaveCount(now - 1)

  await page.getByRole('tab', { name: '订阅配置' }).click()
  const mine = app.button(new RegExp(person?.nameZh ?? ''))
  const refused = { path: '/Goods/getSeller', kind: 'refuse', message: '暂时无法查看', times: 1 } as const
  await app.market({ faults: [refused] })
  await mine.click()
  await app.button(/^暂时无法查看/).click()
  await expect(page.getByText('暂时无法查看')).toBeHidden()
  await app.button('停止订阅').click()
  await expect(mine).toContainText('已关闭')
  await mine.click()
  await app.button('删除订阅').click()
  await app.button('确定').click()
  await expect(mine).toBeHidden()
})

test("the back arrow keeps the brands ticked in a shop, the back button doesn't", async ({ app, page }) => {
  const tick = async () => {
    await app.button(/^品牌$/).click()
    await page.getByRole('dialog', { name: '品牌' }).locator('[aria-pressed=false]').first().click()
  }
  await app.start(`vo://mall/seller?site_id=4&seller_id=${shop?.id}`)
  await app.button(/^筛选/).click()
  await tick()
  await app.button('返回').last().click()
  await expect(app.button(/^移除/)).toHaveCount(1)
  await tick()
  await page.goBack()
  await expect(page.getByRole('dialog', { name: '品牌' })).toHaveCount(0)
  await expect(app.button(/^移除/)).toHaveCount(1)
})

test("a seller's items are marked as sold, a shop's as out of stock", async ({ app, page }) => {
  const states = [
    { status: 1, have_stock: 1 },
    { status: 1, have_stock: 0 },
  ]
  const inStates = (data: Record<string, unknown>) => ({
    ...data,
    has_next: 0,
    list: states.map((state, index) => ({ ...(data.list as object[])[index], ...state })),
  })
  await app.changeResponsesOf('/Seller/getGoodsList', inStates)
  await app.changeResponsesOf('/Seller/searchGoods', inStates)
  const marks = page.getByText(/^已售/).filter({ visible: true })
  await app.start(`vo://mall/seller?site_id=3&seller_id=${person?.id}`)
  await expect(marks).toHaveText(['已售出', '已售出'])

  await app.open(`vo://mall/seller?site_id=4&seller_id=${shop?.id}`)
  await app.button(/^筛选/).click()
  await page.getByRole('switch', { name: '包含无货商品' }).click()
  await app.button('确定').click()
  await expect(marks).toHaveText(['已售罄'])
})
