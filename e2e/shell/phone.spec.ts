import { goods } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'
import { onPhone } from '../phone.ts'

const item = goods.find(({ auction, stock, price }) => !auction && stock && price < 10_000)

test('on a phone, the app uses the album, the share sheet and the settings', async ({ app, page }) => {
  const phone = await onPhone(page)
  await app.start(`vo://mall/goods_detail?pid=${item?.pid}`)
  await app.button('第1张图片').first().click()
  await app.button('保存').click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // A WebP picture in base64 begins with these letters.
  expect(await phone.asked('Album')).toEqual([['save', { image: expect.stringMatching(/^UklGR/), quality: 80 }]])
  await page.goBack()
  await page.goBack()

  await app.tab('我的').click()
  await app.button(/^关于/).click()
  await page.evaluate(() => dispatchEvent(new ErrorEvent('error', { error: new Error('a lost parcel') })))
  await app.button('日志导出').click()
  await expect.poll(() => phone.asked('Share')).toEqual([['share', { files: ['file:///cache/log.txt'] }]])
  const file = { path: 'chengxiu-log.txt', data: expect.any(String), directory: 'CACHE' }
  const [written] = await phone.asked('Filesystem')
  expect(written).toEqual(['writeFile', file])
  expect(atob(String(written?.[1].data))).toContain('a lost parcel')
  await phone.comeBack()

  await app.button('通用').click()
  await app.button('隐私设置').click()
  await app.button('允许澄岫市集访问相机').click()
  const ownPage = { optionAndroid: 'application_details', optionIOS: 'app' }
  await expect.poll(() => phone.asked('NativeSettings')).toEqual([['open', ownPage]])
  await expect(page.getByText('去设置')).toBeHidden()
})

test('on a phone, a copied link is offered, and saving fails without an album', async ({ app, page }) => {
  await onPhone(page, { without: 'Album', copied: `https://jp.mercari.com/item/${item?.pid}` })
  await app.start()
  await app.button('查看商品').click()
  await app.button('第1张图片').click()
  await app.button('保存').click()
  await expect(page.getByText('保存失败')).toBeVisible()
})

test('on a phone, the back button closes pages, then leaves at the second press', async ({ app, page }) => {
  const phone = await onPhone(page)
  await app.start(`vo://mall/goods_detail?pid=${item?.pid}`)
  await expect(app.button('加入购物袋')).toBeVisible()
  const exits = async () => (await phone.asked('App')).filter(([method]) => method === 'exitApp').length
  await phone.pressBack()
  await expect(app.button('加入购物袋')).toBeHidden()
  await phone.pressBack()
  await expect(page.getByText('再按一次退出App')).toBeVisible()
  expect(await exits()).toBe(0)
  await phone.pressBack()
  expect(await exits()).toBe(1)
})

test('on a phone, a push message opens its page, by its banner or from the notifications', async ({ app, page }) => {
  const phone = await onPhone(page)
  await app.start()
  const notification = { title: '晒单周', body: '看看大家买了什么' }
  await phone.push('received', { notification, data: { action: 'vo://mall/share/search?push_id=1' } })
  await app.button('晒单周').click()
  await expect(app.heading('全部晒单')).toBeVisible()
  await expect(app.button('晒单周')).toBeHidden()
  await phone.push('opened', { notification, data: { action: 'vo://mall/share/goods?pid=m1004&site_id=3' } })
  await expect(app.heading('商品评价')).toBeVisible()
  await expect(app.button('晒单周')).toBeHidden()
})

test("requests contain the phone's token for push messages", async ({ app, page }) => {
  const phone = await onPhone(page)
  await app.start()
  await phone.push('token', { token: 'abc1' })
  const request = page.waitForRequest(/devtoken=abc1/)
  await app.open('vo://mall/share/search')
  await request
})
