import { expect, type Page, test } from '@playwright/test'
import { signIn } from './signIn.ts'

const member = '13800001111'
const newcomer = '13800001110'

const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })
const entry = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

async function openMine(page: Page) {
  await page.goto('/')
  await tab(page, '我的').click()
}

/** Signs in for the first time on this phone, and reads what explains the tab to new users. */
async function arrive(page: Page, mobile: string) {
  await signIn(page, mobile)
  for (const hint of ['这里可以查看到已购买', '这里可以查看悦拾购订']) {
    await expect(page.getByText(hint)).toBeVisible()
    await entry(page, '我知道了').click()
    await expect(page.getByText(hint)).toBeHidden()
  }
}

test('a visitor is asked to sign in, and finds what is its own then', async ({ page }) => {
  await openMine(page)
  await expect(entry(page, /我的优惠券/)).toBeVisible()
  await expect(page.getByText('我的订单')).toBeHidden()
  await expect(page.getByText('收货地址')).toBeHidden()
  await entry(page, /我的优惠券/).click()
  await arrive(page, member)
  await expect(page.getByRole('heading', { name: '豆沙考拉' })).toBeVisible()
  await expect(entry(page, /^3.*已入库/)).toBeVisible()
  await expect(entry(page, /我的优惠券.*3张可用/)).toBeVisible()
})

test('nothing stays of a user whose session has ended, nor shows to the next one', async ({ page }) => {
  await openMine(page)
  await entry(page, '立即登录/注册').click()
  await arrive(page, member)
  await page.request.post('/_market', { data: { faults: [{ kind: 'signedOut', times: 1 }] } })
  await tab(page, '购物袋').click()
  await tab(page, '我的').click()
  await entry(page, '立即登录/注册').click()
  await expect(page.getByText('豆沙考拉')).toBeHidden()
  await expect(entry(page, /张可用/)).toBeHidden()
  await signIn(page, newcomer)
  await expect(page.getByRole('heading', { name: '澄岫研究员' })).toBeVisible()
  await expect(page.getByText('当前会员等级：尚未下单')).toBeVisible()
  await expect(entry(page, /我的优惠券.*0张可用/)).toBeVisible()
})

test('a newcomer names its inviter once, after a code that nobody has', async ({ page }) => {
  await openMine(page)
  await entry(page, '立即登录/注册').click()
  await arrive(page, newcomer)
  for (const [code, outcome] of [
    ['NOBODY', '绑定失败'],
    ['CX8888', '绑定成功'],
  ] as const) {
    await entry(page, /填写邀请码/).click()
    await page.getByPlaceholder('请输入邀请码').fill(code)
    await entry(page, '保存').click()
    await expect(page.getByRole('heading', { name: outcome })).toBeVisible()
    await entry(page, '关闭').click()
  }
  await entry(page, /查看邀请码/).click()
  await expect(page.getByText('您已绑定邀请码，无法再次绑定！')).toBeVisible()
  await entry(page, '我知道啦').click()
  await expect(entry(page, /我的积分.*100积分/)).toBeVisible()
})

test('settings open after a sign-in that they asked for, and not without it', async ({ page }) => {
  await openMine(page)
  const phone = page.getByPlaceholder('请输入手机号')
  await entry(page, '设置').click()
  await expect(phone).toBeVisible()
  await page.goBack()
  await expect(phone).toBeHidden()
  await expect(page.getByRole('heading', { name: '设置' })).toBeHidden()
  await entry(page, '设置').click()
  await signIn(page, member)
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible()
})

test('a refused photo is kept for another try, and then shows on the tab', async ({ page }) => {
  await openMine(page)
  await entry(page, '立即登录/注册').click()
  await arrive(page, member)
  await entry(page, '设置').click()
  await entry(page, '头像').click()
  const chooser = page.waitForEvent('filechooser')
  await entry(page, '从手机相册选择').click()
  await (await chooser).setFiles('backend/media/sample.webp')
  await page.request.post('/_market', {
    data: { faults: [{ path: '/User/updateInfoByUid', kind: 'refuse', times: 1, message: '照片里没有人' }] },
  })
  await entry(page, '确定').click()
  await expect(page.getByText('照片里没有人')).toBeVisible()
  await entry(page, '重试').click()
  await entry(page, '返回').click()
  await expect(page.getByRole('heading', { name: '设置' })).toBeHidden()
  await expect(page.getByRole('img', { name: '头像' })).toHaveAttribute('src', /upload/)
})
