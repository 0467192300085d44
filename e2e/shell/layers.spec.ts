import { type SampleName, sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

test.use({ contextOptions: { reducedMotion: 'no-preference' } })

const camera = goods.find(({ auction, stock, siteId }) => !auction && stock > 5 && siteId === '4')

async function comeBackSignedOut(app: App, page: Page) {
  await app.market({ faults: [{ path: '/Cart/getCartNum', kind: 'signedOut', times: 1 }] })
  // The app reacts to a return only some time after its start.
  await expect(async () => {
    await app.comeBack()
    await expect(page.getByPlaceholder('请输入手机号')).toBeVisible({ timeout: 3000 })
  }).toPass()
}

test('an open question survives signing in again, unless another user does', async ({ app, page }) => {
  await app.startSignedIn()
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

test("a covered question doesn't stop the user from buying what a link has opened", async ({ app, page }) => {
  const linkTo = (sample: SampleName) => `vo://mall/goods_detail?pid=${sampleNamed(sample).pid}`
  const covered = page.getByText('您尚未填写卖家可选备注')
  const dialogText = page.getByText('该商品卖家非日本国内卖家')
  await app.startSignedIn()
  await app.open(linkTo('卖家可选备注'))
  await app.button('加入购物袋').click()
  await expect(covered).toBeVisible()

  await app.open(linkTo('易混淆，卖家在海外，风险提示'))
  await app.button('加入购物袋').last().click()
  await app.button('继续加购').click()
  await app.button('继续购买').click()
  await app.button('确认选择').click()
  await expect(page.getByText('成功加入购物袋')).toBeVisible()

  await app.button('返回').last().click()
  await expect(dialogText).toHaveCount(0)
  await app.button('查看备注').click()
  await expect(app.heading('卖家可选备注')).toBeVisible()
})

test('an error in a page that closes leaves the page below usable', async ({ app, page }) => {
  page.removeAllListeners('pageerror')
  await app.startSignedIn()
  await app.button('设置').click()
  await app.button(/^已屏蔽商品/).click()
  const closing = page.getByRole('main', { name: '已屏蔽商品' })
  await closing.evaluate((element) => {
    element.getAttribute = () => {
      throw new Error('cannot close')
    }
  })
  const failure = page.waitForEvent('pageerror')
  await app.button('返回').last().click()
  expect((await failure).message).toBe('cannot close')
  await app.button(/^已屏蔽商品/).click()
  await expect(closing).toBeInViewport({ ratio: 1 })
})

/**
 * Waits for a tap, and taps the same place again one frame after `button` appears there. That may take long on a busy machine, so the
 * events say that it took 150 ms.
 */
const tapAgain = (page: Page, button: string) =>
  page.evaluate(async (text) => {
    const firstTap = await new Promise<PointerEvent>((resolve) => {
      addEventListener('pointerdown', resolve, { capture: true, once: true })
    })
    const { clientX: x, clientY: y, timeStamp } = firstTap
    const isThere = (element: Element) => {
      const { left, right, top, bottom } = element.getBoundingClientRect()
      return element.textContent === text && left < x && x < right && top < y && y < bottom
    }
    const nextFrame = () => new Promise(requestAnimationFrame)
    do await nextFrame()
    while (![...document.querySelectorAll('button')].some(isThere))
    await nextFrame()
    const target = document.elementFromPoint(x, y)
    const options = { bubbles: true, cancelable: true, clientX: x, clientY: y, detail: 1, pointerType: 'touch' }
    for (const type of ['pointerdown', 'click']) {
      const event = new PointerEvent(type, options)
      Object.defineProperty(event, 'timeStamp', { value: timeStamp + 150 })
      target?.dispatchEvent(event)
    }
  }, button)

test.describe('a double tap', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } })

  test("doesn't confirm a dialog that has just opened", async ({ app, page }) => {
    await app.startSignedIn('13800001110')
    await app.button('填写邀请码').click()
    await page.getByPlaceholder('请输入邀请码').fill('CX8888')
    // Taps the lower edge of 保存, where the dialog's next button will be a moment later.
    await Promise.all([tapAgain(page, '我知道啦'), app.button('保存').click({ position: { x: 70, y: 38 } })])
    await expect(app.heading('绑定成功')).toBeVisible()
    await app.button('我知道啦').click()
    await expect(app.heading('绑定成功')).toBeHidden()

    await app.open(`vo://mall/goods_detail?pid=${camera?.pid}`)
    await Promise.all([tapAgain(page, '确认选择'), app.button('加入购物袋').click()])
    await app.button('确认选择').click()
    await expect(page.getByText('成功加入购物袋')).toBeVisible()
    await expect(app.button(/^购物袋/)).toContainText('1')
  })
})

test('pages and menus take the focus when they open, and say their names', async ({ app, page }) => {
  await app.start('vo://mall/search?site_id=13&keyword=手办&search=1')
  await expect(page.getByRole('main', { name: '“手办”的搜索结果' })).toBeFocused()
  const sorting = app.button('综合推荐')
  await sorting.press('Enter')
  const menu = page.getByRole('dialog', { name: '综合推荐' })
  await expect(menu).toBeFocused()
  await page.keyboard.press('Tab')
  await expect(menu.getByRole('button').first()).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(menu).toBeHidden()
  await expect(sorting).toBeFocused()
  await app.button('筛选').press('Enter')
  await expect(page.getByRole('dialog', { name: '筛选' })).toBeFocused()
  await page.goBack()
  await expect(app.button('筛选')).toBeFocused()
})
