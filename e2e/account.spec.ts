import { expect, type Page, test } from '@playwright/test'
import { knowTheApp, signIn } from './signIn.ts'

const entry = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last()
const bell = (page: Page) => page.getByRole('button', { name: '消息' })
const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })

test.beforeEach(({ page }) => knowTheApp(page))

/** Goes to the settings of whoever is signed in. */
async function openSettings(page: Page) {
  await tab(page, '我的').click()
  await entry(page, '设置').click()
}

test('messages are read one by one or all at once, and the bell follows', async ({ page }) => {
  await page.goto('/')
  await bell(page).click()
  await signIn(page)
  await entry(page, /^公告信息.*1$/).click()
  await entry(page, /^本周国际运费下调5%/).click()
  // In the list and on its own page.
  await expect(page.getByText('提交发货申请时按新价格计算')).toHaveCount(2)
  await page.goBack()
  await expect(page.getByText('下拉可标记已读哦')).toBeHidden()
  await entry(page, /^谨防冒充客服/).click()
  await page.getByText('联系客服', { exact: true }).click()
  await expect(page.getByRole('heading', { name: '澄岫市集客服' })).toBeVisible()
  for (const _ of ['chat', 'message', 'list']) await page.goBack()

  await entry(page, /^订单通知.*3$/).click()
  const first = entry(page, /^订单待付款/)
  await expect(first).toBeInViewport()
  await expect(page.getByText('下拉可标记已读哦')).toBeInViewport()
  await page.mouse.move(200, 200)
  await page.mouse.down()
  await page.mouse.move(200, 500, { steps: 6 })
  await expect(page.getByText('释放全部标记已读')).toBeVisible()
  await page.mouse.up()
  await expect(page.getByRole('img', { name: '未读' })).toHaveCount(0)
  await first.click()
  await expect(page.getByRole('heading', { name: '订单通知' })).toBeHidden()
  for (const _ of ['order', 'list', 'overview']) await page.goBack()
  await expect(bell(page)).toHaveText('2')
})

test('settings hold until the user changes them, and the next user finds nothing of the last one', async ({ page }) => {
  await page.goto('/')
  await tab(page, '我的').click()
  await entry(page, '立即登录/注册').click()
  await signIn(page)
  await entry(page, '设置').click()

  await entry(page, /^默认搜索站点/).click()
  for (const site of ['煤炉', '雅虎日拍', '乐天拉库玛']) await page.getByRole('checkbox', { name: site }).uncheck()
  await entry(page, '返回').click()
  await page.getByRole('switch', { name: '商品详情介绍自动翻译' }).check()
  await entry(page, /^余额自动使用设置/).click()
  await page.getByRole('option', { name: '不自动使用余额' }).click()
  await expect(page.getByRole('option', { name: '不自动使用余额' })).toHaveAttribute('aria-selected', 'true')
  await entry(page, '确定').click()

  await page.reload()
  await openSettings(page)
  await expect(entry(page, /^默认搜索站点 ?日本亚马逊$/)).toBeVisible()
  await expect(page.getByRole('switch', { name: '商品详情介绍自动翻译' })).toBeChecked()
  await expect(entry(page, /^余额自动使用设置 ?不自动使用余额$/)).toBeVisible()
  await expect(page.getByText('豆沙考拉').last()).toBeVisible()

  await entry(page, '退出登录').click()
  await entry(page, '确定').click()
  await entry(page, '立即登录/注册').click()
  await expect(page.getByText('豆沙考拉')).toHaveCount(0)
  await signIn(page, '13800001110')
  await openSettings(page)
  await expect(page.getByText('138****1110')).toBeVisible()
  await expect(page.getByText('豆沙考拉')).toHaveCount(0)
})

test('an account with orders on their way stays, any other is cancelled for good', async ({ page }) => {
  const cancel = async () => {
    await page.getByRole('checkbox').check()
    await entry(page, '确定').click()
  }
  await page.goto('/')
  await tab(page, '我的').click()
  await entry(page, /^关于/).click()
  await entry(page, '通用').click()
  await entry(page, '注销账户').click()
  await signIn(page)
  await entry(page, '确定').click()
  await expect(page.getByText('请先阅读并同意《澄岫市集账户注销协议》')).toBeVisible()
  await cancel()
  await expect(page.getByText('账号下还有未完成的订单')).toBeVisible()
  await entry(page, '取消').click()
  await page.goBack()
  await entry(page, '退出登录').click()
  await entry(page, '确定').click()

  await entry(page, '立即登录/注册').click()
  await signIn(page, '13800001110')
  await entry(page, /^关于/).click()
  await entry(page, '通用').click()
  await entry(page, '注销账户').click()
  await cancel()
  await expect(page.getByText('用户已注销')).toBeVisible()
  await entry(page, '注销账户').click()
  await signIn(page, '13800001110')
  await expect(page.getByText('该手机号的账号已注销')).toBeVisible()
})

test('what went wrong can be handed on, and the version is the newest', async ({ page }) => {
  await page.goto('/')
  await tab(page, '我的').click()
  await entry(page, /^关于/).click()
  await entry(page, '检查更新').click()
  await expect(page.getByText('当前已是最新版本')).toBeVisible()
  await page.evaluate(() => setTimeout(() => Promise.reject(new Error('a lost parcel'))))
  const saved = page.waitForEvent('download')
  await entry(page, '日志导出').click()
  const log = await (await saved).createReadStream()
  expect((await log.toArray()).join('')).toContain('a lost parcel')
})
