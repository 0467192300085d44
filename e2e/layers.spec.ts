import { type App, expect, type Page, test } from './fixture.ts'

async function openMine(app: App, mobile?: string) {
  await app.start()
  await app.tab('我的').click()
  await app.button(/登录\/注册/).click()
  await app.signIn(mobile)
}

/** The back end has forgotten the user by the time it comes back from another app. */
async function comeBackSignedOut(app: App, page: Page) {
  await app.market({ faults: [{ path: '/Cart/getCartNum', kind: 'signedOut', times: 1 }] })
  for (const hidden of [true, false])
    await page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
}

test('a question that was left open goes on for the same user, and is gone when another signs in', async ({ app, page }) => {
  await openMine(app)
  await app.button(/余额\(日元\)/).click()
  await app.button('申请退款').click()
  const question = page.getByText('是否确认申请退款？')
  await expect(question).toBeVisible()
  await comeBackSignedOut(app, page)
  await app.signIn()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
  await expect(question).toBeVisible()

  await comeBackSignedOut(app, page)
  await app.signIn('13800002222')
  await expect(app.button(/余额\(日元\)/)).toBeVisible()
  await expect(question).toHaveCount(0)
  await expect(app.heading('我的余额')).toHaveCount(0)
})

/** A finger that is faster than the eye: it taps the place of `button` one frame after that is drawn. */
const tapAsSoonAsDrawn = (page: Page, button: string) =>
  page.evaluate((text) => {
    requestAnimationFrame(function look() {
      const place = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === text)
      if (!place) return requestAnimationFrame(look)
      return requestAnimationFrame(() => {
        const { x, y, width, height } = place.getBoundingClientRect()
        const found = document.elementFromPoint(x + width / 2, y + height / 2)
        if (found instanceof HTMLElement) found.click()
      })
    })
  }, button)

test('a tap that comes too soon answers nothing: neither a question that moves in, nor what has taken the place of another', async ({
  app,
  page,
}) => {
  await openMine(app, '13800001110')
  await app.button('填写邀请码').click()
  await page.getByPlaceholder('请输入邀请码').fill('XXXX')
  await tapAsSoonAsDrawn(page, '我知道啦')
  await app.button('保存').click()
  await expect(app.heading('绑定失败')).toBeVisible()
  await app.button('我知道啦').click()
  await expect(app.heading('绑定失败')).toBeHidden()

  await app.button('设置').click()
  await tapAsSoonAsDrawn(page, '确定')
  await app.button('退出登录').click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(app.button('退出登录')).toBeVisible()
})
