import { expect, minute, type Page, test } from '../fixture.ts'

const waitForSnapshot = (page: Page) => page.waitForFunction(() => localStorage.getItem('kept_still'))

/** Sets the phone's clock ahead from the next start on. */
const skip = (page: Page, minutes: number) =>
  page.addInitScript((time) => {
    const { now } = Date
    Date.now = () => now() + time
  }, minutes * minute)

test('after a start that froze, the app starts without the stored and open pages, but with what the user wrote', async ({
  app,
  page,
  baseURL,
}) => {
  await app.start()
  await waitForSnapshot(page)
  await app.button('搜索').first().click()
  await page.getByRole('searchbox').fill('手表')
  await page.getByRole('searchbox').press('Enter')
  await expect(app.heading('“手表”的搜索结果')).toBeVisible()
  await page.evaluate(() => {
    const { html, ...others } = JSON.parse(localStorage.getItem('kept_still') ?? '')
    const freezingPicture = '<img src="/missing" onerror="for (;;);">'
    localStorage.setItem('kept_still', JSON.stringify({ ...others, html: html + freezingPicture }))
  })
  // Pages of the same site may share a process, and would freeze together.
  await page.goto(`${baseURL?.replace('localhost', '127.0.0.1')}/icon.svg`)
  const frozen = await page.context().newPage()
  await frozen.goto('/', { waitUntil: 'commit' })
  await expect(async () => {
    const response = await Promise.race([frozen.evaluate(() => 'alive'), page.waitForTimeout(1000)])
    expect(response).toBeUndefined()
  }).toPass()
  await frozen.close()

  await skip(page, 1)
  await page.goBack()
  await app.button('搜索').first().click()
  await expect(app.heading('“手表”的搜索结果')).toHaveCount(0)
  await expect(app.button('移除手表')).toBeVisible()
})

test("the snapshot survives another window's start, and one that the user leaves early, but not three days", async ({
  app,
  page,
}) => {
  await app.start()
  await waitForSnapshot(page)
  const start = async (window: Page) => {
    await window.route(/assets\/index-/, () => {})
    await window.goto('/', { waitUntil: 'commit' })
    await window.locator('#splash').waitFor({ state: 'attached' })
    return window.locator('#app > .snapshot').count()
  }
  expect(await start(page)).toBe(1)
  expect(await start(await page.context().newPage())).toBe(1)
  await skip(page, 1)
  expect(await start(page)).toBe(1)
  await skip(page, 3 * 24 * 60)
  expect(await start(page)).toBe(0)
})
