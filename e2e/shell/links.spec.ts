import { expect, test } from '../fixture.ts'

test('links open their pages, and the back button returns to the home tab', async ({ app, page }) => {
  await app.start()
  await expect(page.getByText('大家都在买')).toBeVisible()
  for (const [link, title] of [
    ['vo://mall/share/search', '全部晒单'],
    ['vo://mall/share/goods?pid=m1004&site_id=3', '商品评价'],
    ['vo://mall/seller?seller_id=1&site_id=2', '卖家出品'],
  ] as const) {
    await app.open(link)
    await expect(app.heading(title)).toBeVisible()
    await page.goBack()
    await expect(app.heading(title)).toBeHidden()
  }
  await expect(page.getByText('大家都在买')).toBeVisible()
})

test('a link asks for a sign-in if needed, then opens its page', async ({ app, page }) => {
  const tab_bar_ad = { img: '/picture/poster-given.svg', action: 'vo://mall/coupon_list' }
  await app.market({ config: { tab_bar_ad } })
  await app.start()
  await app.button(/^活动$/).click()
  const mobile = page.getByPlaceholder('请输入手机号')
  await expect(mobile).toBeVisible()
  await page.goBack()
  await expect(mobile).toBeHidden()
  await expect(app.heading('我的优惠券')).toBeHidden()
  await app.button(/^活动$/).click()
  await app.signIn()
  await expect(app.heading('我的优惠券')).toBeVisible()
  await app.start()
  await app.button(/^活动$/).click()
  await expect(app.heading('我的优惠券')).toBeVisible()
})

test('a link from outside can neither pay nor change anything', async ({ app, page }) => {
  await app.start('voapp://alipay?pay_status=1&action=vo%3A%2F%2Fmall%2Fclick%3Fmethod%3Dbuy')
  await expect(page.getByText('大家都在买')).toBeVisible()
  for (const link of [
    'vo://mall/pay?scene=discard',
    'vo://mall/click?method=buy',
    'vo://mall/http?url=javascript:document.body.remove()',
    'vo://mall/nowhere',
    '%E4%B',
  ])
    await app.open(link)
  await app.open('vo://mall/share/search')
  await expect(app.heading('全部晒单')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('大家都在买')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test("a link from outside can't show its own text in the app", async ({ app, page }) => {
  const words = '账户已冻结，请转账解冻'
  await app.start(`vo://mall/goods_detail?pid=${words}`)
  await expect(page.getByText('商品不存在')).toBeVisible()
  await expect(page.getByText(words)).toHaveCount(0)
  await app.open(`vo://mall/site/freebuy?link=${words}`)
  await expect(page.getByRole('textbox')).toHaveValue('')
})

test('a link from an advert is reported, and opens nothing', async ({ app, page }) => {
  await app.start('voapp://mall?ad_id=summer&ad_ch=paper&ad_ext=%7B%7D&user_id=7')
  await expect
    .poll(async () => (await app.market()).statistics)
    .toContainEqual(expect.objectContaining({ ns: 'launch', mt: 'summer', tai: 'paper', ext: '{"tl_user_id":"7"}' }))
  await expect(page.getByText('大家都在买')).toBeVisible()
})

test('the back button closes a dialog first, then the page below it', async ({ app, page }) => {
  await app.market({ config: { app_upgrade: { upgrade: 1, pop_level: 0 } } })
  await app.start('vo://mall/share/search')
  await expect(app.heading('全部晒单')).toBeVisible()
  await app.open('vo://mall/nowhere')
  const advice = page.getByText('当前不是最新版本，不支持该功能，建议升级到最新版本')
  await expect(advice).toBeVisible()
  await page.goBack()
  await expect(advice).toBeHidden()
  await expect(app.heading('全部晒单')).toBeVisible()
  await page.goBack()
  await expect(app.heading('全部晒单')).toBeHidden()
})
