import { expect, type Page, test } from '@playwright/test'

const chip = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const breakDown = (page: Page, ...faults: object[]) => page.request.post('/_market', { data: { faults } })

/** Scrolls to the feeds, and shows what everyone is buying. */
async function openGoods(page: Page) {
  await page.goto('/')
  await chip(page, '大家都在买').click()
  await expect(chip(page, '大家都在买')).toHaveAttribute('aria-pressed', 'true')
}

test('who comes back from a goods finds the home page where it was', async ({ page }) => {
  await openGoods(page)
  await page.getByRole('heading', { name: '天美时' }).hover()
  await page.mouse.wheel(0, 1500)
  const goods = page.getByRole('button', { name: '天文望远镜' })
  await goods.scrollIntoViewIfNeeded()
  const place = await goods.boundingBox()
  await goods.click()
  await expect(page.getByText('商品详情')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('商品详情')).toBeHidden()
  expect((await goods.boundingBox())?.y).toBeCloseTo(place?.y ?? 0, 0)
})

test('every price turns to yuan with one tap, and back', async ({ page }) => {
  await page.goto('/')
  const yen = page.getByText('日元', { exact: true }).filter({ visible: true })
  const yuan = page.getByText('元', { exact: true }).filter({ visible: true })
  await expect(page.getByRole('heading', { name: '大家在搜' })).toBeAttached()
  await chip(page, '价格显示为人民币').click()
  await expect(yuan.nth(20)).toBeVisible()
  await expect(yen).toHaveCount(0)
  await chip(page, '价格显示为日元').click()
  await expect(yen.nth(20)).toBeVisible()
  await expect(yuan).toHaveCount(0)
})

test('without the back end the home page says so, and fills by itself once it answers', async ({ page }) => {
  await breakDown(page, { kind: 'drop' })
  await page.goto('/')
  await expect(page.getByText('网络失联了')).toBeVisible()
  await expect(chip(page, '搜索')).toBeVisible()
  await breakDown(page)
  await expect(page.getByRole('heading', { name: '今晚截拍' })).toBeVisible()
})

test('of two categories tapped one after the other the later one shows, however slow the first', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByText('给爸爸找回了年轻时的相机').first()).toBeVisible()
  await breakDown(page, { path: '/Post/search', kind: 'slow', milliseconds: 800, times: 1 })
  await chip(page, '手办模型').last().click()
  await chip(page, '腕表首饰').click()
  await expect(page.getByText('戴了一周来交作业')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(page.getByText('戴了一周来交作业')).toBeVisible()
  await expect(page.getByText('三年了终于等到再贩')).toHaveCount(0)
})

test('a feed that cannot be had leaves the cards alone, and comes at the second try', async ({ page }) => {
  await breakDown(page, { path: '/Post/search', kind: 'error', times: 1 })
  await page.goto('/')
  await expect(page.getByRole('heading', { name: '今晚截拍' })).toBeVisible()
  await chip(page, '点击搜救').click()
  await expect(page.getByText('给爸爸找回了年轻时的相机').first()).toBeVisible()
})

test('a tap anywhere on a post opens it', async ({ page }) => {
  await page.goto('/')
  await page.getByText('他盯着看了五分钟').click()
  await expect(page.getByRole('heading', { name: /^晒单/ })).toBeVisible()
})

test('a site has a page of its own, from which one changes to another site', async ({ page }) => {
  await page.goto('/')
  await page.getByRole('button', { name: '煤炉', exact: true }).click()
  await expect(page.getByRole('heading', { name: '煤炉', exact: true })).toBeVisible()
  await expect(page.getByText('刚刚上架')).toBeVisible()
  await page.getByRole('button', { name: '煤炉，切换站点' }).click()
  await page.getByRole('dialog').getByText('雅虎日拍').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('heading', { name: '雅虎日拍', exact: true })).toBeVisible()
  await expect(page.getByText('即将截拍')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '主题馆' })).toBeVisible()
})
