import { expect, test } from '../fixture.ts'

test('a list of orders reloads once after each absence and each event', async ({ app, page, context }) => {
  let reloads = 0
  page.on('response', (response) => {
    if (response.url().includes('/Order/getListV1')) reloads++
  })
  // A surplus reload makes the next step fail.
  const isRead = (times: number) => expect.poll(() => reloads).toBe(times)
  const other = await context.newPage()
  const publish = (type: string) =>
    other.evaluate((type) => new BroadcastChannel('changes').postMessage({ type, payload: [] }), type)

  await app.startSignedIn()
  await other.goto('/')
  await app.open('vo://mall/order_list?stat=10')
  await isRead(1)
  await expect(page.getByRole('article').first()).toBeVisible()

  await app.comeBack()
  await isRead(2)

  const ofPoints = app.heading('我的积分')
  await app.open('vo://mall/points_list')
  await expect(ofPoints).toBeVisible()
  // The page below is covered only once the new one has arrived. Going back earlier isn't an absence.
  await expect(page.locator('[role=tab]', { hasText: '已支付' })).toBeHidden()
  await page.goBack()
  await isRead(3)
  await expect(ofPoints).toBeHidden()

  const isAway = page.getByText('网络不给力，正在重新连接…')
  await context.setOffline(true)
  await expect(isAway).toBeVisible()
  await publish('order')
  await context.setOffline(false)
  await expect(isAway).toBeHidden()
  await isRead(4)

  await publish('favourite')
  await publish('order')
  await isRead(5)
  await publish('coupon')
  await isRead(6)
})
