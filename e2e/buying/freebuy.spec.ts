import { findShopByUrl, type RequestShop, type ShopOffer, shopOffers } from '../../backend/catalogue/freebuy/shopGoods.ts'
import { type App, expect, minute, type Page, test } from '../fixture.ts'

const offersAt = (domain: string) => shopOffers(findShopByUrl(`https://${domain}`) as RequestShop) as [ShopOffer, ...ShopOffer[]]
const [bowl] = offersAt('kojika-gama.test')
const [pouch] = offersAt('hari-ito.test')

const agree = (page: Page) => page.getByText('我已阅读并确认以上事项').click()

async function submit(app: App, page: Page) {
  await expect(app.heading('确认订单')).toBeVisible()
  await app.agreeToNotices()
  await app.button('提交审核').click()
  await expect(app.heading('确认订单')).toBeHidden()
  await expect(page.getByRole('tab', { name: '待审核' })).toHaveAttribute('aria-selected', 'true')
}

const turnTo = (page: Page, name: string) => page.getByRole('tab', { name }).click()
const application = (page: Page, name: string) => page.locator('section').filter({ has: page.getByRole('heading', { name }) })

test('an item with a copied URL can be requested, and paid after its review', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read'])
  await app.startSignedIn()
  // All end-to-end tests that run at the same time share the real clipboard.
  await page.addInitScript((link) => {
    navigator.clipboard.readText = async () => link
  }, bowl.link)
  await app.reload()
  await app.button('前往悦拾购').click()
  await expect(page.getByLabel('商品名称')).toHaveValue(bowl.name)

  await page.getByLabel('规格型号').fill('青白釉')
  // A real click would scroll the page by itself.
  await app.button('立刻提交审核').dispatchEvent('click')
  await expect(page.getByText('请先同意注意事项')).toBeVisible()
  await expect(page.getByText('我已阅读并确认以上事项')).toBeInViewport({ ratio: 1 })
  await agree(page)
  await app.button('立刻提交审核').click()
  await submit(app, page)
  await expect(application(page, bowl.name)).toContainText('青白釉')
  // The application isn't approved yet, so it can't be paid. This also loads the list of unpaid ones, which is outdated later.
  await turnTo(page, '待付款')
  await expect(app.button('去支付').first()).toBeVisible()
  await expect(application(page, bowl.name)).toBeHidden()
  await turnTo(page, '待审核')

  await app.market({ ahead: 3 * minute })
  await turnTo(page, '待付款')
  await application(page, bowl.name).getByRole('button', { name: '去支付' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '去支付' }).click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeVisible()
  await expect(app.heading('订单详情')).toBeVisible()
  await page.goBack()
  await expect(app.heading('小柚娘悦拾购')).toBeVisible()
  await expect(application(page, bowl.name)).toBeHidden()
})

test("a URL found on an outside shop's site can be added to the list", async ({ app, page }) => {
  await app.start('vo://mall/site/freebuy')
  await app.button('小鹿窑').click()
  await app.button('前往原站').click()
  const opened = page.waitForEvent('popup')
  await page.getByRole('dialog').filter({ hasText: '即将离开澄岫市集' }).getByRole('button', { name: '前往原站' }).click()
  const shop = await opened
  await shop.getByRole('link', { name: bowl.name }).click()
  await expect(shop.getByText(bowl.link)).toBeVisible()

  await page.getByLabel('商品链接').fill(shop.url())
  await app.button('检查商品链接').click()
  await app.signIn()
  await expect(page.getByLabel('商品名称')).toHaveValue(bowl.name)
  await agree(page)
  await app.button('加入提交清单').click()
  // Neither the back button nor Escape closes the question.
  await page.goBack()
  await page.keyboard.press('Escape')
  await app.button('继续添加').click()
  await expect(page.getByLabel('商品链接')).toHaveValue('')
})

test('a refused application says why, and can be corrected and sent again', async ({ app, page }) => {
  await app.start('vo://mall/freebuy/order?status=30')
  await app.signIn()
  await expect(application(page, pouch.name)).toContainText('价格与原站不符')

  await turnTo(page, '待提交')
  await page.getByRole('button', { name: pouch.name, exact: true }).click()
  await page.getByLabel('商品价格').fill(String(pouch.price))
  await agree(page)
  await app.button('保存修改').click()
  await expect(app.button('保存修改')).toBeHidden()

  await app.button('明细').click()
  await turnTo(page, '审核失败')
  await expect(page.getByText('当前汇率')).toBeHidden()
  await turnTo(page, '待提交')
  await expect(page.getByText('当前汇率')).toBeVisible()
  await page.getByRole('checkbox', { name: '全选' }).check()
  await page.getByRole('checkbox', { name: '全选' }).uncheck()
  await page.getByRole('checkbox', { name: pouch.name }).check()
  await app.button('提交审核').click()
  await submit(app, page)
  await app.market({ ahead: 3 * minute })
  await turnTo(page, '待付款')
  await expect(application(page, pouch.name)).toContainText('去支付')
})

test('an application that arrived despite a lost response appears in its list', async ({ app, page }) => {
  await page.route(/submitReview/, async (route) => {
    await route.fetch()
    await route.abort()
  })
  await app.startSignedIn()
  await app.open('vo://mall/freebuy/order')
  await app.button('提交审核').click()
  await page.getByText('缺货商品退款，其余继续购买').click()
  await submit(app, page)
})

test('200 wishes with long descriptions are laid out together, not one by one', async ({ app, page }) => {
  const spu_str = '颜色：青白釉，尺寸：大，'.repeat(6)
  await app.changeResponsesOf('/FreePurchase/getList', (data) => {
    const [shop] = data.list as { list: { goods: object }[] }[]
    const [wish] = shop?.list ?? []
    const list = Array.from({ length: 200 }, (_, id) => ({ ...wish, id, goods: { ...wish?.goods, spu_str } }))
    return { ...data, list: [{ ...shop, list }] }
  })
  await app.startSignedIn()
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable')
  const countOf = async (metric: string) => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === metric)?.value ?? Number.NaN
  }
  const countWhileOpening = async (metric: string) => {
    const countBefore = await countOf(metric)
    await app.open('vo://mall/freebuy/order')
    await expect(app.button('展开')).toHaveCount(200)
    return (await countOf(metric)) - countBefore
  }
  expect(await countWhileOpening('LayoutCount')).toBeLessThan(200)
  await page.goBack()
  await expect(app.button('展开')).toHaveCount(0)
  // The pictures are in the browser's cache now, so they appear while the texts are being measured.
  expect(await countWhileOpening('RecalcStyleCount')).toBeLessThan(300)
})
