import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { otherOffersOf } from '../../backend/catalogue/offers.ts'
import { expect, test } from '../fixture.ts'

const linkTo = ({ pid, siteId }: { pid: string; siteId: string }) => `vo://mall/goods_detail?pid=${pid}&site_id=${siteId}`

test('notes for a seller survive a restart', async ({ app, page }) => {
  const link = linkTo(sampleNamed('卖家可选备注'))
  const name = page.getByPlaceholder('请填写 20文字以内')
  await app.start(link)
  await app.button('卖家可选备注').click()
  await name.pressSequentially('Hanako')
  await app.button('保存备注').click()
  await expect(app.button('卖家可选备注')).toContainText('已填1项')
  await app.start(link)
  await app.button('卖家可选备注').click()
  await expect(name).toHaveValue('Hanako')
})

test('opening the same item in another condition replaces the page', async ({ app, page }) => {
  const used = onSale.find((item) => item.siteId === '1' && !item.isNew && otherOffersOf(item).some(({ isNew }) => isNew))
  const other = used && otherOffersOf(used).find(({ isNew }) => isNew)
  await app.start(linkTo(used as NonNullable<typeof used>))
  await app.button(/^新品/).click()
  await expect(app.button(/^新品/)).toBeDisabled()
  await expect(page.getByText(other?.nameZh ?? '').last()).toBeVisible()
  await app.button('返回').last().click()
  await expect(app.tab('首页')).toBeVisible()
  await expect(app.button(/^新品/)).toHaveCount(0)
})

test('an item shows each fact on its own line, also with its offers', async ({ app, page }) => {
  const facts = ['产地：京都', '材质：木', '重量：200克']
  await app.changeResponsesOf('/Goods/detail', (goods) => ({
    ...goods,
    ext_info: { ...(goods.ext_info as object), base_info: facts },
  }))
  const seesFacts = async () => {
    for (const fact of facts) await expect(page.getByText(fact, { exact: true }).last()).toBeVisible()
  }
  await app.start(linkTo(sampleNamed('同款最低价')))
  await seesFacts()
  const sameGoods = page.locator('section').filter({ has: app.heading('同款在售商品') })
  await sameGoods.getByRole('button').click()
  await expect(page.getByText('最低价')).toBeVisible()
  await seesFacts()
  await app.button('翻译').click()
  await expect(page.getByRole('term').filter({ hasText: '商品状态' })).toBeVisible()
})

test('a tap on a long name copies it, and its arrow expands it', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.changeResponsesOf('/Goods/getRelShopList', (offers) => ({ ...offers, pname: '長い名前の商品'.repeat(20) }))
  const { pid = '' } = onSale.find(({ siteId }) => siteId === '1') ?? {}
  await app.start(`vo://mall/goods_rel_seller?origin_pid=${pid}&site_id=1`)
  await app.heading(/長い名前/).click()
  await expect(page.getByText('内容已复制')).toBeVisible()
  await app.button('展开').click()
  await expect(app.button('收起')).toBeVisible()
})

test('a tap on the number of likes explains it until the next tap', async ({ app, page }) => {
  await app.start(linkTo(sampleNamed('图文很长，有尺码表')))
  await app.button(/^喜欢/).click()
  await expect(page.getByRole('status').filter({ hasText: '的人气值' })).toBeVisible()
  await page.getByText('（汇率').click()
  await expect(page.getByText('的人气值')).toHaveCount(0)
})

test("an item's page works without the code for its description, which loads later", async ({ app, page }) => {
  const code = /assets\/HtmlContentView-/
  await page.route(code, (route) => route.abort())
  const isLost = page.waitForEvent('requestfailed', (request) => code.test(request.url()))
  await app.start(linkTo(sampleNamed('图文很长，有尺码表')))
  await isLost
  await expect(page.getByText('图文详情')).toBeVisible()
  await page.unroute(code)
  await expect(page.locator('.html-content').first()).toBeVisible()
})

test('the estimated duty of an item is explained without signing in', async ({ app }) => {
  await app.start(linkTo(sampleNamed('大件商品')))
  await app.button(/推测关税/).click()
  await expect(app.heading('关税预估')).toBeVisible()
  await app.button('返回').last().click()
  await expect(app.heading('关税预估')).toHaveCount(0)
  await expect(app.button(/推测关税/)).toBeVisible()
})

test("a tag that is longer than a line doesn't widen the item page", async ({ app, page }) => {
  const text = '卖家说明很长的标签'.repeat(8)
  await app.changeResponsesOf('/Goods/detail', (goods) => ({ ...goods, tags_v2: [{ text }] }))
  await app.start(linkTo(sampleNamed('套装')))
  await expect(page.getByText(text)).toBeInViewport({ ratio: 1 })
})

test.describe('on a new phone', () => {
  test.use({ coachMarks: true })
  test('an item is explained only where the user has scrolled to, and stays there', async ({ app, page }) => {
    const guide = page.getByRole('dialog', { name: '新手引导' })
    const fees = page.getByText('下单时付')
    await app.start(linkTo(sampleNamed('卖家可选备注')))
    await expect(fees).toBeVisible()
    await page.waitForTimeout(2000)
    await expect(guide).toBeHidden()
    await fees.evaluate((element) => {
      element.closest('.scroller')?.scrollBy(0, 350)
      // A tap that was meant for the page, just as the guide appears.
      const observer = new MutationObserver(() => {
        if (!document.querySelector('[aria-label=新手引导]')) return
        observer.disconnect()
        document.elementFromPoint(200, 200)?.dispatchEvent(new PointerEvent('click', { bubbles: true }))
      })
      observer.observe(document.body, { childList: true, subtree: true })
    })
    await expect(guide).toContainText('这里列出商品的各项费用')
    const boxBefore = await fees.boundingBox()
    await guide.click()
    await expect(guide).toBeHidden()
    expect(await fees.boundingBox()).toEqual(boxBefore)
  })
})
