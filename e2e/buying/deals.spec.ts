import { auctionAt, isAuction } from '../../backend/catalogue/auctions.ts'
import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'

const linkTo = ({ pid, siteId }: { pid: string; siteId: string }) => `vo://mall/goods_detail?pid=${pid}&site_id=${siteId}`
const auction = sampleNamed('竞拍中，有一口价')
const negotiable = onSale.find(({ siteId, stock, price }) => siteId === '3' && stock > 0 && price > 3000) ?? auction
const ofNow = () => (isAuction(auction) ? auctionAt(auction) : { price: 0, step: 0 })

test('a bid that is too low goes nowhere, a higher one to the checkout', async ({ app, page }) => {
  const { price, step } = ofNow()
  await app.start(linkTo(auction))
  await app.button('出价竞拍').click()
  await app.signIn()
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await bid.fill(String(price))
  await app.button('出价竞拍').last().dispatchEvent('click')
  await expect(bid).toHaveAccessibleDescription('出价最低为当前价格+出价单位')
  await bid.fill(`¥${(price + step).toLocaleString('en')}.00`)
  await page.getByText('申请和该卖家其他商品同捆发货').click()
  await expect(page.getByText('将申请同捆，卖家通过后设置运费补差')).toBeVisible()
  await expect(bid).toHaveValue((price + step).toLocaleString('en'))
  await app.button('出价竞拍').last().click()
  await app.button('确认选择').click()
  await expect(app.heading('确认订单')).toBeVisible()
  await page.goBack()
  await expect(bid).toHaveCount(0)
  await expect(app.button('出价竞拍')).toBeVisible()
})

test('whose session ends in the middle of a bid signs in again, and finds it as it was', async ({ app, page }) => {
  const { price, step } = ofNow()
  await app.start(linkTo(auction))
  await app.button('出价竞拍').click()
  await app.signIn()
  const bid = page.getByRole('textbox', { name: '我的最高出价' })
  await bid.fill(String(price + step))
  await app.market({ faults: [{ path: '/Auction/getAuctionBidInfo', kind: 'signedOut', times: 1 }] })
  await app.button('出价竞拍').last().click()
  await app.signIn()
  await expect(bid).toHaveValue((price + step).toLocaleString('en'))
  await app.button('出价竞拍').last().click()
  await expect(app.button('确认选择')).toBeVisible()
})

test('a seller can be asked for less once', async ({ app, page }) => {
  await app.start(linkTo(negotiable))
  await app.button('还价').click()
  await app.signIn()
  await expect(page.getByText('今日剩余：5次')).toBeVisible()
  const offer = page.getByRole('textbox', { name: '还价金额' })
  await offer.fill('100')
  await app.button('仅还价').dispatchEvent('click')
  await expect(offer).toHaveAccessibleDescription(/^最低还价/)
  await app.button('9折').click()
  await app.button('仅还价').click()
  await expect(page.getByText(/^您已还价/)).toBeVisible()
  await app.button('关闭').click()
  await app.button('还价').click()
  await expect(page.getByText('今日剩余：4次')).toBeVisible()
  await expect(app.button('仅还价')).toHaveCount(0)
})

test('an item bought at a lower price shows that price from the offer on, and no coupon that would buy it at once', async ({
  app,
  page,
}) => {
  await app.startSignedIn()
  await app.open(linkTo(negotiable))
  await app.button('还价').click()
  const offer = page.getByRole('textbox', { name: '还价金额' })
  await offer.fill(String(negotiable.price))
  await app.button('降价立即购买').dispatchEvent('click')
  await expect(offer).toHaveAccessibleDescription(/^还价须低于现价/)
  await app.button('9折').click()
  const price = await offer.inputValue()
  await app.button('降价立即购买').click()
  await expect(page.getByRole('dialog', { name: '选择服务' })).toContainText(`${price}日元`)
  await app.button('确认选择').click()
  await expect(page.getByText('澄岫机器人自动代购')).toBeVisible()
  await expect(page.getByText(/秒切/)).toHaveCount(0)
})

test('the seller of a goods that cannot be bought can only be asked for less', async ({ app, page }) => {
  await page.route(/mall\.test\/Goods\/detail\?/, async (route) => {
    const response = await route.fetch()
    const { data, ...answer } = await response.json()
    await route.fulfill({ response, json: { ...answer, data: { ...data, cat_check: { status: 2, type: 1 } } } })
  })
  await app.start(linkTo(negotiable))
  await expect(page.getByText('暂不支持购买')).toBeVisible()
  await app.button('还价').click()
  await app.signIn()
  await expect(app.button('仅还价')).toBeVisible()
  await expect(app.button('降价立即购买')).toHaveCount(0)
})

test('who knows better asks for a withheld goods, and nobody twice', async ({ app, page }) => {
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
  await app.button('提交审核').dispatchEvent('click')
  await expect(page.getByText('请确认并勾选所有选项')).toBeVisible()
  await page.getByRole('checkbox').first().check()
  await app.button('提交审核').click()
  await expect(reason).toHaveCount(0)
  await fillIn()
  await app.button('提交审核').click()
  await expect(page.getByText('该商品已有用户提交解除限制，正在审核中')).toBeVisible()
})
