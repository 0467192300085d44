import { expect, type Page, test } from '@playwright/test'

const startWith = (page: Page, link: string) => page.goto(`/?link=${encodeURIComponent(`vo://mall/card?${link}`)}`)
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const tab = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const isChosen = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-pressed', 'true')

/** How far below the bar of tabs something begins. */
async function wayBelow(page: Page, bar: string, name: string) {
  const [above, below] = await Promise.all([tab(page, bar).boundingBox(), heading(page, name).boundingBox()])
  return (below?.y ?? 0) - (above?.y ?? 0) - (above?.height ?? 0)
}

test('a bar of anchors stays in sight, leads through the page and shows how far the reader is', async ({ page }) => {
  await startWith(page, 'page_id=newyear')
  await isChosen(page, '围炉煮茶')
  await tab(page, '甜口年货').click()
  await isChosen(page, '甜口年货')
  await expect(heading(page, '甜口年货')).toBeInViewport()
  expect(await wayBelow(page, '甜口年货', '甜口年货')).toBeLessThan(60)

  await heading(page, '甜口年货').hover()
  await page.mouse.wheel(0, -300)
  await isChosen(page, '年夜饭桌')
  await expect(tab(page, '年夜饭桌')).toBeInViewport()
})

test('a link can begin at a card, even on a part of the page that comes later', async ({ page }) => {
  await startWith(page, 'page_id=newyear&target_card_id=home')
  await expect(heading(page, '张灯结彩')).toBeInViewport()
  expect(await wayBelow(page, '张灯结彩', '张灯结彩')).toBeLessThan(60)
})

test('of two tabs tapped one after the other, the later one shows, however slow the first', async ({ page }) => {
  await startWith(page, 'page_id=tea')
  await expect(page.getByText('南部铁器')).toBeVisible()
  const slow = { path: '/Page/getCardPageList', kind: 'slow', milliseconds: 800, times: 1 }
  await page.request.post('/_market', { data: { faults: [slow] } })
  await tab(page, '茶点').click()
  await tab(page, '茶叶').click()
  await expect(page.getByText('宇治抹茶')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(page.getByText('宇治抹茶')).toBeVisible()
  await isChosen(page, '茶叶')
  await expect(page.getByText('栗子馒头')).toHaveCount(0)
})

test('a page that cannot be had says so, and opens at the second try', async ({ page }) => {
  await page.request.post('/_market', { data: { faults: [{ path: '/Page/getCardPageList', kind: 'error', times: 1 }] } })
  await startWith(page, 'page_id=tea')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('南部铁器')).toBeVisible()
})
