import { type App, expect, type Page, test } from '../fixture.ts'

async function findLater(app: App, page: Page) {
  const recommended = page.waitForResponse(/\/Page\/getIndexRecommendListV1/)
  await app.start()
  await app.button(/^大家都在买$/).click()
  await expect(app.button(/^大家都在买$/)).toHaveAttribute('aria-pressed', 'true')
  const { data } = await (await recommended).json()
  // One at the top of the list, and one further down.
  const [first, later] = [data.list[0].pname, data.list[11].pname]
  await app.heading(first).hover()
  await page.mouse.wheel(0, 1500)
  const goods = app.button(later)
  await goods.scrollIntoViewIfNeeded()
  return { goods, height: (await goods.boundingBox())?.y }
}

test('the home page keeps its place while an item is open', async ({ app, page }) => {
  const { goods, height } = await findLater(app, page)
  await goods.click()
  await expect(app.button('加入购物袋')).toBeVisible()
  await page.goBack()
  await expect(app.button('加入购物袋')).toBeHidden()
  expect((await goods.boundingBox())?.y).toBeCloseTo(height ?? 0, 0)
})

test('the home page keeps its place after signing in, although members see more cards', async ({ app, page }) => {
  const { goods, height } = await findLater(app, page)
  await app.open('vo://mall/coupon_list')
  await app.signIn()
  await expect(app.heading('我的优惠券')).toBeInViewport({ ratio: 1 })
  await page.goBack()
  await expect(app.heading('我的优惠券')).toBeHidden()
  await expect.poll(async () => (await goods.boundingBox())?.y).toBeCloseTo(height ?? 0, -1)
})

test('one tap shows all prices in yuan, and another one in yen', async ({ app, page }) => {
  await app.start()
  const yen = page.getByText('日元', { exact: true }).filter({ visible: true })
  const yuan = page.getByText('元', { exact: true }).filter({ visible: true })
  await expect(app.heading('大家在搜')).toBeAttached()
  await app.button('价格显示为人民币').click()
  await expect(yuan.nth(20)).toBeVisible()
  await expect(yen).toHaveCount(0)
  await app.button('价格显示为日元').click()
  await expect(yen.nth(20)).toBeVisible()
  await expect(yuan).toHaveCount(0)
})

test('a card that fails is left out, and is back as soon as a sound one arrives', async ({ app, page }) => {
  await page.addInitScript(() => {
    // No response is known to make a card fail, so this breaks a function that titles call with half their font size.
    const { trunc } = Math
    Math.trunc = (size) => {
      if (size === 33.5) throw new Error('bad card')
      return trunc(size)
    }
    addEventListener('error', (event) => event.message.includes('bad card') && event.preventDefault())
  })
  const beginWith = (name: string, font_size: number) =>
    app.changeResponsesOf('/Page/index', ({ card_list, ...page }) => {
      const title = { type: 'title', page_card_id: 'first', conf: { name, font_size, action: '', action_name: '' } }
      return { ...page, card_list: [title, ...(card_list as object[])] }
    })
  await beginWith('坏卡片', 67)
  await app.start()
  await expect(page.getByText('领券中心')).toBeVisible()
  await expect(app.heading('坏卡片')).toBeHidden()
  await page.waitForFunction(() => localStorage.getItem('kept_home')?.includes('坏卡片'))
  await page.unrouteAll()
  await beginWith('好卡片', 36)
  await app.start()
  await expect(app.heading('好卡片')).toBeVisible()
})

test.describe('at the first start', () => {
  test.use({ coachMarks: true })

  test('the home page reports an unreachable back end, and loads once it is back', async ({ app, page }) => {
    await app.market({ faults: [{ kind: 'drop' }] })
    // The last request of the start.
    const isPrepared = page.waitForEvent('requestfailed', (request) => request.url().includes('asPayedOrder'))
    await app.start()
    await expect(page.getByText('网络失联了')).toBeVisible()
    await isPrepared
    await expect(app.button(/^搜索/)).toBeVisible()
    await app.market()
    await expect(app.heading('即将截拍')).toBeVisible()
  })
})

test("the first cards of the home page fill a tablet's screen", async ({ app, page }) => {
  await page.setViewportSize({ width: 800, height: 1280 })
  // The other cards wait until the browser is idle, which it never is here.
  await page.addInitScript(() => Object.assign(window, { requestIdleCallback: () => 0 }))
  await app.start()
  await expect(app.heading('三步买遍日本')).toBeVisible()
  await expect(app.heading('即将截拍')).toHaveCount(0)
})

test("a slow response to an earlier category of posts doesn't replace the later one", async ({ app, page }) => {
  await app.start()
  await expect(page.getByText('木梳梳头不起静电').first()).toBeVisible()
  await app.market({ faults: [{ path: '/Post/search', kind: 'slow', milliseconds: 800, times: 1 }] })
  await app
    .button(/^手办模型$/)
    .last()
    .click()
  await app.button(/^腕表首饰$/).click()
  await expect(page.getByText('老花镜也要好看')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(page.getByText('老花镜也要好看')).toBeVisible()
  await expect(page.getByText('昭和铁皮机器人还能走')).toHaveCount(0)
})

test("failed posts can be retried, and leave the home page's cards intact", async ({ app, page }) => {
  await app.market({ faults: [{ path: '/Post/search', kind: 'error', times: 1 }] })
  await app.start()
  await expect(app.heading('即将截拍')).toBeVisible()
  await app.button('点击搜救').click()
  await expect(page.getByText('木梳梳头不起静电').first()).toBeVisible()
})

test('a tap anywhere on a post opens it', async ({ app, page }) => {
  await app.start()
  await page.getByText('附的保养油擦一次能管很久').click()
  await expect(app.heading(/^晒单/)).toBeVisible()
})

test("a site's own page lets the user change to another site", async ({ app, page }) => {
  await app.start()
  await app.button(/^煤炉$/).click()
  await expect(page.getByText('刚刚上架')).toBeVisible()
  await app.button('煤炉，切换站点').click()
  await page.getByRole('dialog').getByText('雅虎日拍').click()
  await expect(app.button('雅虎日拍，切换站点')).toBeVisible()
  await expect(app.heading('即将截拍')).toBeVisible()
  await page.goBack()
  await expect(app.heading('主题馆')).toBeVisible()
})
