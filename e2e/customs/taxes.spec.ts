import { readFile } from 'node:fs/promises'
import { expect, minute, test } from '../fixture.ts'

async function sizeOf(path: string) {
  const head = await readFile(path)
  expect(head.subarray(1, 4).toString()).toBe('PNG')
  return { width: head.readUInt32BE(16), height: head.readUInt32BE(20) }
}

test('a shipped order shows its duty, and the tax report can become a poster', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 待收货/).click()
  await app.button(/已送达$/).click()
  const number =
    (await page
      .getByText(/^(HD|CX)\d+$/)
      .first()
      .textContent()) ?? ''
  // The order's page opens with this link after the user has paid the freight.
  await app.open(`vo://mall/order_detail?order_sn=${number}&pay_express_fee=1`)
  await expect(page.getByText(/翔澜通代理清关预计纳税金额/)).toBeVisible()
  await app.button('查看纳税报告').click()

  await expect(page.getByText('免税节省税金')).toBeVisible()
  // In January the user may have no parcels of the new year yet, so the test uses last month's year.
  const lastMonth = new Date(Date.now() - 30 * 24 * 60 * minute)
  await app.button(String(lastMonth.getFullYear())).click()
  const saving = page.waitForEvent('download')
  await app.button('生成并保存海报').click()
  const poster = await sizeOf(await (await saving).path())
  expect(poster.width).toBe((page.viewportSize()?.width ?? 0) * 3)
  expect(poster.height).toBeGreaterThan(poster.width * 2)
  await expect(page.getByText('已保存到相册')).toBeVisible()
  // The controls that were hidden for the poster are back.
  await app.button('全部').click()
  await page.goBack()
  await expect(app.heading('订单详情')).toBeVisible()
})
