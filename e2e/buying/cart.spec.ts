import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'

const [camera, book] = ['4', '2'].map((site) =>
  onSale.find(({ auction, stock, price, siteId }) => !auction && stock > 5 && price > 3000 && price < 9000 && siteId === site),
)

test('the checkout contains the ticked items of the cart, in their quantities', async ({ app, page }) => {
  const row = (name = '') => page.getByRole('listitem').filter({ hasText: name, has: page.getByRole('checkbox') })
  const sum = page.getByText('合计').locator('..')
  const yen = (amount = 0) => amount.toLocaleString('en')

  await app.startSignedIn('13800001110')
  for (const goods of [camera, book]) {
    await app.open(`vo://mall/goods_detail?pid=${goods?.pid}`)
    await app.button('加入购物袋').click()
    await app.button('确认选择').click()
    await expect(page.getByText('成功加入购物袋')).toBeVisible()
    await app.button('返回').click()
  }

  await app.tab('购物袋').click()
  await page.getByRole('checkbox', { name: camera?.nameZh }).uncheck()
  await row(book?.nameZh)
    .getByRole('button', { name: /^x\d+，修改数量$/ })
    .click()
  await row(book?.nameZh).getByRole('button', { name: '增加' }).click()
  // A tap on the number between the buttons doesn't open the item, unlike one on the rest of the row.
  await row(book?.nameZh).getByRole('group', { name: '数量' }).getByText('2', { exact: true }).click()
  await app.button('明细').click()
  await expect(page.getByLabel('明细').getByText(`${yen((book?.price ?? 0) * 2)}日元`)).toBeVisible()
  await expect(app.tab('购物袋')).toContainText('3')

  const total = await sum.innerText()
  // What a search hides is settled, too.
  await app.button('搜索购物袋').click()
  await page.getByRole('searchbox').fill(camera?.nameZh ?? '')
  await page.getByRole('searchbox').press('Enter')
  await expect(row(book?.nameZh)).toBeHidden()
  await app.button('结算').last().click()
  await expect(app.heading('确认订单')).toBeVisible()
  await expect(page.getByText(book?.nameZh ?? '').last()).toBeVisible()
  await expect(page.getByText(total.match(/[\d,]+日元/)?.[0] ?? '').last()).toBeVisible()
  await page.goBack()
  await page.goBack()

  await app.button('编辑').click()
  await app.button('删除').last().click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(row(book?.nameZh)).toHaveCount(0)
  await expect(row(camera?.nameZh)).toBeVisible()
})

test('changes in one window show in the cart and the checkout of another', async ({ app, page, context }) => {
  const add = async (name = '', pid = '') => {
    await app.open(`vo://mall/goods_detail?pid=${pid}`)
    await app.button('加入购物袋').click()
    await app.button('确认选择').click()
    await expect(page.getByText('成功加入购物袋')).toBeVisible()
    await app.button('返回').click()
    return name
  }
  await app.startSignedIn('13800001110')
  const name = await add(camera?.nameZh, camera?.pid)
  const other = await context.newPage()
  await other.goto('/')
  await other.getByRole('navigation').getByRole('button', { name: '购物袋' }).click()
  const box = other.getByRole('checkbox', { name })
  await expect(box).toBeChecked()

  await add(book?.nameZh, book?.pid)
  await expect(other.getByRole('checkbox', { name: book?.nameZh })).toBeVisible()
  await app.tab('购物袋').click()
  await page.getByRole('checkbox', { name: book?.nameZh }).uncheck()
  await expect(other.getByRole('checkbox', { name: book?.nameZh })).not.toBeChecked()

  await other.getByRole('button', { name: '结算' }).click()
  const bill = other.locator('.page').last()
  await expect(bill.getByText(`${camera?.price.toLocaleString('en')}日元`).first()).toBeVisible()
  const row = page.getByRole('listitem').filter({ hasText: name, has: page.getByRole('checkbox') })
  await row.getByRole('button', { name: /^x\d+，修改数量$/ }).click()
  await row.getByRole('button', { name: '增加' }).click()
  await expect(bill.getByText(`${((camera?.price ?? 0) * 2).toLocaleString('en')}日元`).first()).toBeVisible()
})

test('searching an empty cart says that the cart is empty until the user searches', async ({ app, page }) => {
  await app.startSignedIn('13800001110')
  await app.tab('购物袋').click()
  await app.button('搜索购物袋').click()
  const field = page.getByPlaceholder('搜索购物车商品名、店铺、站点名')
  const isEmpty = page.locator('.page', { has: field }).getByText('购物袋空空荡荡')
  await expect(isEmpty).toBeVisible()
  await field.fill('相机')
  await field.press('Enter')
  await expect(page.getByText('没有匹配的商品')).toBeVisible()
  await field.focus()
  await app.button('清空').click()
  await expect(isEmpty).toBeVisible()
  await expect(field).not.toBeFocused()
})

const lastPiece = onSale.find(({ auction, stock, price, siteId }) => !auction && stock === 1 && price < 9000 && siteId === '3')

test("after a purchase or top-up, the item's page below is up to date", async ({ app, page }) => {
  await app.startSignedIn('13800001110')
  await app.open(`vo://mall/goods_detail?pid=${lastPiece?.pid}`)
  await app.button('加入购物袋').click()
  await app.button('确认选择').click()
  await expect(page.getByText('成功加入购物袋')).toBeVisible()
  await app.button(/^购物袋/).click()
  await app.button('结算').click()
  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.heading('订单详情')).toBeVisible()
  await app.button('返回').click()
  await app.button('返回').click()
  await expect(page.getByText('当前商品无货')).toBeVisible()

  await app.open(`vo://mall/goods_detail?pid=${sampleNamed('限账户余额').pid}`)
  await app.button('去充值').click()
  await page.getByRole('button', { name: '充值', exact: true }).click()
  await page.getByLabel('充值金额').fill('20000')
  await page.getByText('已阅读并同意').click()
  await app.button('立即充值').click()
  await app.button('确定').click()
  await app.button('立即支付').click()
  await expect(page.getByText('+20,000日元')).toBeVisible()
  await page.goBack()
  await expect(app.button('立即购买')).toBeVisible()
})
