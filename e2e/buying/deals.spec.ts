import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'

const linkTo = ({ pid, siteId }: { pid: string; siteId: string }) => `vo://mall/goods_detail?pid=${pid}&site_id=${siteId}`
const auction = sampleNamed('竞拍中，有一口价')
const negotiable = onSale.find(({ siteId, stock, price }) => siteId === '3' && stock > 0 && price > 3000) ?? auction
/** The others will only bid as much at the end of the auction. */
const highest = auction.price.toLocaleString('en')

test('a low bid is refused at its field, a higher one opens the checkout', async ({ app, page }) => {
  await app.start(linkTo(auction))
  await app.button('出价竞拍').click()
  await app.signIn()
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await bid.fill('1')
  await app.forceClick(app.button('出价竞拍').last())
  await expect(bid).toHaveAccessibleDescription(/^出价最低为当前价格\+出价单位，即[\d,]+日元$/)
  await bid.fill(`¥${highest}.00`)
  await page.getByText('申请和该卖家其他商品同捆发货').click()
  await expect(page.getByText('将申请同捆，卖家通过后设置运费补差')).toBeVisible()
  await expect(bid).toHaveValue(highest)
  await app.button('出价竞拍').last().click()
  await app.button('确认选择').click()
  await expect(app.heading('确认订单')).toBeVisible()
  await page.goBack()
  await expect(bid).toHaveCount(0)
  await expect(app.button('出价竞拍')).toBeVisible()
})

test('a bid typed with an input method is the typed one', async ({ app, page }) => {
  await app.start(linkTo(auction))
  await app.button('出价竞拍').click()
  await app.signIn()
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await bid.focus()
  const keyboard = await page.context().newCDPSession(page)
  for (const text of ['２', '２５', '２５０', '２５００'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await keyboard.send('Input.insertText', { text: '2500' })
  await expect(bid).toHaveValue('2,500')
})

test("after a restart, the field for a bid doesn't contain the last one", async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(linkTo(auction))
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await app.button('出价竞拍').click()
  await bid.fill(highest)
  await app.reload()
  await app.button('出价竞拍').click()
  await expect(bid).toHaveValue('')
})

test('a bid survives an expired session and a new sign-in', async ({ app, page }) => {
  await app.start(linkTo(auction))
  await app.button('出价竞拍').click()
  await app.signIn()
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await bid.fill(highest)
  await app.market({ faults: [{ path: '/Auction/getAuctionBidInfo', kind: 'signedOut', times: 1 }] })
  await app.button('出价竞拍').last().click()
  await app.signIn()
  await expect(bid).toHaveValue(highest)
  await app.button('出价竞拍').last().click()
  await expect(app.button('确认选择')).toBeVisible()
})

test('a user can make a seller only one offer for an item', async ({ app, page }) => {
  await app.start(linkTo(negotiable))
  await app.button('还价').click()
  await app.signIn()
  await expect(page.getByText('今日剩余：5次')).toBeVisible()
  const offer = page.getByRole('textbox', { name: '还价金额' })
  await offer.fill('100')
  await app.forceClick(app.button('仅还价'))
  await expect(offer).toHaveAccessibleDescription(/^最低还价/)
  await app.button('9折').click()
  await app.button('仅还价').click()
  await expect(page.getByText(/^您已还价/)).toBeVisible()
  await app.button('关闭').click()
  await app.button('还价').click()
  await expect(page.getByText('今日剩余：4次')).toBeVisible()
  await expect(app.button('仅还价')).toHaveCount(0)
})

test('the amount of an offer stays in view above the keyboard', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(linkTo(negotiable))
  await app.button('还价').click()
  const offer = page.getByRole('textbox', { name: '还价金额' })
  await offer.click()
  await page.setViewportSize({ width: 390, height: 420 })
  // Playwright's own scrolling would also try other places than a phone does.
  const isUncovered = (field: Element) => {
    field.scrollIntoView({ block: 'nearest' })
    const { left, top, bottom } = field.getBoundingClientRect()
    return [top + 2, bottom - 2].every((y) => document.elementFromPoint(left + 9, y) === field)
  }
  await expect.poll(() => offer.evaluate(isUncovered)).toBe(true)
})

test('buying at an offered price shows that price, and no coupon for buying faster', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(linkTo(negotiable))
  await app.button('还价').click()
  const offer = page.getByRole('textbox', { name: '还价金额' })
  await offer.fill(String(negotiable.price))
  await app.forceClick(app.button('降价立即购买'))
  await expect(offer).toHaveAccessibleDescription(/^还价须低于现价/)
  await app.button('9折').click()
  const price = await offer.inputValue()
  await app.button('降价立即购买').click()
  await expect(page.getByRole('dialog', { name: '选择服务' })).toContainText(`${price}日元`)
  await app.button('确认选择').click()
  await expect(page.getByText('澄岫机器人自动代购')).toBeVisible()
  await expect(page.getByText(/秒切/)).toHaveCount(0)
  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.button('申请退款')).toBeVisible()
  await expect(page.getByText(/秒切/)).toHaveCount(0)
})

test("an item that can't be bought allows an offer, but no purchase", async ({ app, page }) => {
  await page.route(/mall\.test\/Goods\/detail\?/, async (route) => {
    const response = await route.fetch()
    const { data, ...others } = await response.json()
    await route.fulfill({ response, json: { ...others, data: { ...data, cat_check: { status: 2, type: 1 } } } })
  })
  await app.start(linkTo(negotiable))
  await expect(page.getByText('暂不支持购买')).toBeVisible()
  await app.button('还价').click()
  await app.signIn()
  await expect(app.button('仅还价')).toBeVisible()
  await expect(app.button('降价立即购买')).toHaveCount(0)
})

test('a withheld item can be requested with a reason, but only once', async ({ app, page }) => {
  const reason = page.getByPlaceholder('申请理由，10字以上（必填）')
  const fillIn = async () => {
    await app.button('申请解除限制').click()
    await reason.fill('这是一本给孩子看的普通绘本')
    for (const box of await page.getByRole('checkbox').all()) await box.check()
  }
  await app.startSignedIn()
  await app.open(linkTo(sampleNamed('含敏感信息，可申请')))
  await fillIn()
  await page.getByRole('checkbox').first().uncheck()
  await app.forceClick(app.button('提交审核'))
  await expect(page.getByText('请确认并勾选所有选项')).toBeVisible()
  await page.getByRole('checkbox').first().check()
  await app.button('提交审核').click()
  await expect(reason).toHaveCount(0)
  await fillIn()
  await app.button('提交审核').click()
  await expect(page.getByText('该商品已有用户提交解除限制，正在审核中')).toBeVisible()
})

test("a large item can't be bought without accepting its freight, even after the page was left", async ({ app, page }) => {
  await app.startSignedIn()
  const buy = async () => {
    await app.open(linkTo(sampleNamed('可能是大件商品')))
    await app.button('立即购买').click()
    await app.button(/^是大件商品/).click()
    await app.button('继续购买').click()
  }
  await buy()
  await app.button('取消下单').click()
  await expect(app.heading('大件订单代购确认')).toHaveCount(0)
  await page.goBack()
  await expect(app.heading('我的')).toBeVisible()
  await buy()
  await app.button('确认继续下单').click()
  await expect(app.heading('确认订单')).toBeVisible()
})
