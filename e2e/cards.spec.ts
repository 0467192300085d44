import { expect, type Page, test } from '@playwright/test'

const startWith = (page: Page, link: string) => page.goto(`/?link=${encodeURIComponent(`vo://mall/card?${link}`)}`)
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const tab = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/** The home page below may offer the same. */
const goods = (page: Page, name: string) => page.getByRole('main').last().getByText(name)
const isChosen = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-pressed', 'true')

/** A chapter of the page begins right under its tab, once what follows it is there too. */
const isAtTop = (page: Page, name: string) =>
  expect(async () => {
    const [above, below] = await Promise.all([tab(page, name).boundingBox(), heading(page, name).boundingBox()])
    expect((below?.y ?? 0) - (above?.y ?? 0)).toBeLessThan(90)
  }).toPass()

test('a bar of anchors stays in sight, leads through the page and shows how far the reader is', async ({ page }) => {
  await startWith(page, 'page_id=newyear')
  await isChosen(page, '围炉煮茶')
  await tab(page, '甜口年货').click()
  await isChosen(page, '甜口年货')
  await isAtTop(page, '甜口年货')

  await heading(page, '甜口年货').hover()
  await page.mouse.wheel(0, -300)
  await isChosen(page, '年夜饭桌')
  await expect(tab(page, '年夜饭桌')).toBeInViewport()
})

test('a link can begin at a card, even on a part of the page that comes later', async ({ page }) => {
  await startWith(page, 'page_id=newyear&target_card_id=home')
  await isAtTop(page, '张灯结彩')
  await isChosen(page, '张灯结彩')
})

test('of two tabs tapped one after the other, the later one shows, however slow the first', async ({ page }) => {
  await startWith(page, 'page_id=tea')
  await expect(goods(page, '南部铁器')).toBeVisible()
  const slow = { path: '/Page/getCardPageList', kind: 'slow', milliseconds: 800, times: 1 }
  await page.request.post('/_market', { data: { faults: [slow] } })
  await tab(page, '茶点').click()
  await tab(page, '茶叶').click()
  await expect(goods(page, '宇治抹茶')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(goods(page, '宇治抹茶')).toBeVisible()
  await isChosen(page, '茶叶')
  await expect(goods(page, '栗子馒头')).toHaveCount(0)
})

test('a page that cannot be had says so, and opens where it was to at the second try', async ({ page }) => {
  await page.request.post('/_market', { data: { faults: [{ path: '/Page/getCardPageList', kind: 'error', times: 1 }] } })
  await startWith(page, 'page_id=newyear&target_card_id=home')
  await page.getByRole('button', { name: '点击搜救' }).click()
  await isAtTop(page, '张灯结彩')
})
