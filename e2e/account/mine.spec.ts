import { type App, expect, test } from '../fixture.ts'

const member = '13800001111'
const newcomer = '13800001110'

async function openMine(app: App) {
  await app.start()
  await app.tab('我的').click()
}

test.describe('on a new phone', () => {
  test.use({ coachMarks: true })

  test('the user tab asks for a sign-in, opens the wanted page and explains itself', async ({ app, page }) => {
    await openMine(app)
    await expect(app.button(/我的优惠券/)).toBeVisible()
    await expect(page.getByText('我的订单')).toBeHidden()
    await expect(page.getByText('收货地址')).toBeHidden()
    await app.button(/我的优惠券/).click()
    await app.signIn(member)
    await expect(app.heading('我的优惠券')).toBeVisible()
    await page.goBack()
    await expect(page.getByText('这里可以查看到已购买')).toBeVisible()
    await app.button('我知道了').click()
    await expect(page.getByText('这里可以查看到已购买')).toBeHidden()
    await expect(app.heading('豆沙考拉')).toBeVisible()
    await expect(app.button(/^\d+.*已入库/)).toBeVisible()
    await expect(app.button(/我的优惠券.*5张可用/)).toBeVisible()
    await app.heading('我的竞拍').click()
    await expect(page.getByRole('main', { name: '我的竞拍' })).toBeFocused()
  })
})

test('after an expired session, the user tab shows nothing of the previous user', async ({ app, page }) => {
  await app.startSignedIn(member)
  await expect(app.heading('豆沙考拉')).toBeVisible()
  await app.market({ faults: [{ path: '/Cart/getList', kind: 'signedOut', times: 1 }] })
  await app.tab('购物袋').click()
  await expect(app.button('登录/注册')).toBeVisible()
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await expect(page.getByText('豆沙考拉')).toBeHidden()
  await expect(app.button(/张可用/)).toBeHidden()
  await app.signIn(newcomer)
  await expect(app.heading('澄岫研究员')).toBeVisible()
  await expect(page.getByText('当前会员等级：尚未下单')).toBeVisible()
  await expect(app.button(/我的优惠券.*0张可用/)).toBeVisible()
})

test('an invitation code is accepted once, and an unknown one is refused', async ({ app, page }) => {
  await app.startSignedIn(newcomer)
  for (const [code, outcome] of [
    ['NOBODY', '绑定失败'],
    ['CX8888', '绑定成功'],
  ] as const) {
    await app.button(/填写邀请码/).click()
    await page.getByPlaceholder('请输入邀请码').fill(code)
    await app.button('保存').click()
    await expect(app.heading(outcome)).toBeVisible()
    await app.button('关闭').click()
  }
  await app.button(/查看邀请码/).click()
  await expect(page.getByText('您已绑定邀请码，无法再次绑定！')).toBeVisible()
  await app.button('我知道啦').click()
  await expect(app.button(/我的积分.*100积分/)).toBeVisible()
})

test('the settings open only after signing in', async ({ app, page }) => {
  await openMine(app)
  const phone = page.getByPlaceholder('请输入手机号')
  await app.button('设置').click()
  await expect(phone).toBeVisible()
  await page.goBack()
  await expect(phone).toBeHidden()
  await expect(app.heading('设置')).toBeHidden()
  await app.button('设置').click()
  await app.signIn(member)
  await expect(app.heading('设置')).toBeVisible()
})

test('a refused profile photo can be sent again, and then shows on the tab', async ({ app, page }) => {
  await app.startSignedIn(member)
  await app.button('设置').click()
  await app.button('头像').click()
  const chooser = page.waitForEvent('filechooser')
  await app.button('从手机相册选择').click()
  await (await chooser).setFiles('backend/media/sample.webp')
  await app.market({ faults: [{ path: '/User/updateInfoByUid', kind: 'refuse', times: 1, message: '照片里没有人' }] })
  await app.button('确定').click()
  await expect(page.getByText('照片里没有人')).toBeVisible()
  await app.button('重试').click()
  await app.button('返回').click()
  await expect(app.heading('设置')).toBeHidden()
  await expect(page.getByRole('img', { name: '头像' })).toHaveAttribute('src', /upload/)
})
