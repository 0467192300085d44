import type { Locator } from '@playwright/test'
import { expect, type Page, test } from '../fixture.ts'

const focused = (page: Page) => page.locator(':focus')

async function tabTo(control: Locator, key = 'Tab') {
  const page = control.page()
  await expect(control.first()).toBeVisible()
  for (let step = 0; step < 80; step++) {
    await page.keyboard.press(key)
    if (await control.and(focused(page)).count()) return
  }
  throw new Error(`${control} can't be reached with ${key}`)
}

test('an item can be found, ordered and paid with the keyboard alone', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/search?site_id=4')
  await expect(page.getByRole('searchbox')).toBeFocused()
  await page.keyboard.type('口红')
  await page.keyboard.press('Enter')
  await expect(focused(page)).toHaveAccessibleName('“口红”的搜索结果')

  const results = page.getByRole('listitem').filter({ hasText: '日元' }).getByRole('button')
  await expect(results.first()).toBeVisible()
  await tabTo(results)
  await page.keyboard.press('Enter')
  await expect(focused(page)).toHaveAccessibleName(/唇膏|ルージュ|リップ|紅/)

  await expect(app.button('立即购买')).toBeVisible()
  await tabTo(app.button('立即购买'), 'Shift+Tab')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog', { name: '选择服务' }).and(focused(page))).toBeVisible()
  await tabTo(app.button('确认选择'), 'Shift+Tab')
  await page.keyboard.press('Enter')

  await expect(focused(page)).toHaveAccessibleName('确认订单')
  const notices = page.getByRole('group', { name: '下单须知' }).getByRole('checkbox')
  await expect(notices).toHaveCount(4)
  for (const notice of await notices.all()) {
    await tabTo(notice)
    await page.keyboard.press('Space')
    await expect(notice).toBeChecked()
  }
  await tabTo(app.button('提交订单'))
  await page.keyboard.press('Enter')
  await tabTo(app.button('立即支付'))
  await page.keyboard.press('Enter')
  await expect(focused(page)).toHaveAccessibleName('订单详情')
  await expect(app.heading('支付成功！')).toBeVisible()
})

test('after a deletion, the focus moves to the next row, and 已删除 is announced', async ({ app, page }) => {
  await app.startSignedIn()
  await app.tab('购物袋').click()
  const rows = page.getByRole('listitem').filter({ has: page.getByRole('button', { name: '删除' }) })
  await expect(rows.nth(2)).toBeVisible()
  const gone = await rows.nth(0).getByRole('button').first().innerText()
  await rows.nth(0).getByRole('button', { name: '删除' }).press('Enter')
  await expect(page.getByRole('dialog', { name: '提示' }).and(focused(page))).toBeVisible()
  await tabTo(page.getByRole('dialog').getByRole('button', { name: '确定' }))
  await page.keyboard.press('Enter')
  await expect(page.getByText('已删除')).toHaveCount(1)
  await expect(page.getByText(gone)).toHaveCount(0)
  await expect(rows.nth(0).locator(':focus')).toBeVisible()
})

test('the focus moves to what replaces a button, and to a tab that opens', async ({ app, page }) => {
  await app.startSignedIn()
  await app.tab('购物袋').click()
  await app
    .button(/^x\d+，修改数量$/)
    .first()
    .press('Enter')
  // The stepper's first button is disabled at the quantity 1.
  await expect(app.button('增加').and(focused(page))).toBeVisible()
  await app.tab('我的').click()
  await app.button(/^我的优惠券/).press('Enter')
  await app.button('去下单').first().press('Enter')
  await expect(page.getByRole('main', { name: '首页' }).and(focused(page))).toBeVisible()
})

test('a parcel can be shipped by keyboard alone, and each method says its price', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 已入库/).press('Enter')
  await expect(focused(page)).toHaveAccessibleName('我的订单')
  await tabTo(app.button('选择邮寄方式'))
  await page.keyboard.press('Enter')
  await expect(focused(page)).toHaveAccessibleName('选择物流')
  await expect(app.button(/^EMS$/)).toBeVisible()
  await tabTo(app.button(/^EMS$/))
  await expect(focused(page)).toHaveAccessibleDescription(/日元/)
  await page.keyboard.press('Enter')
  await expect(focused(page)).toHaveAttribute('aria-pressed', 'true')
  await tabTo(app.button('确认提交'))
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog').and(focused(page))).toBeVisible()
})

test('a page announces its name even if that loads late', async ({ app, page }) => {
  await app.start()
  await expect(page.getByRole('main', { name: '首页' })).toBeFocused()
  await app.market({ faults: [{ path: '/Page/getCardPageList', kind: 'slow', milliseconds: 1000, times: 1 }] })
  /** The first name that screen readers say when the focus moves. */
  const announced = page.evaluate(
    () =>
      new Promise((resolve) =>
        addEventListener('focusin', ({ target }) => {
          const name = target instanceof Element && target.getAttribute('aria-labelledby')
          if (name) resolve(document.getElementById(name)?.textContent)
        }),
      ),
  )
  await app.open('vo://mall/card?page_id=newyear')
  expect(await announced).toBe('新年特辑')
})

test("screen readers say a banner's text, an item's site, and 原价 before former prices", async ({ app, page }) => {
  await app.start()
  await expect(page.getByRole('button', { name: '新人见面礼，先领800日元 再下第一单' })).toBeVisible()
  await app.open('vo://mall/search_new?keywords=手表')
  const reduced = page.getByRole('listitem').filter({ hasText: /\d折/ }).first()
  await expect(reduced.getByRole('img', { name: /^(煤炉|乐天拉库玛|日本亚马逊|乐天市场|骏河屋)$/ })).toBeVisible()
  await reduced.getByRole('button').click()
  await expect(page.getByText(/^原价[\d,]+日元$/)).toBeVisible()
})

test("a list's row shows its hidden button while it has the focus, and closes after the next Tab", async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/favourites')
  const remove = app.button('删除')
  await tabTo(remove)
  await expect(remove.first()).toBeInViewport({ ratio: 1 })
  await page.keyboard.press('Tab')
  await expect(remove.first()).not.toBeInViewport()
})
