import { posts } from '../../backend/catalogue/posts/posts.ts'
import { expect, test } from '../fixture.ts'

/** A post about items that never sell out, with a topic, and with other posts of its category. */
const read = posts.find(
  ({ topics, category, goods: [first] }) =>
    topics[0] &&
    first?.stock &&
    !['3', '9', '13', '14'].includes(first.siteId) &&
    posts.filter((other) => other.category === category).length > 2,
)
const [bought] = read?.goods ?? []
if (!read || !bought) throw new RangeError('no post leads to goods on sale')

test('a post leads to similar posts, its topic and its items', async ({ app, page }) => {
  await app.start('vo://mall/share/search')
  await page.getByPlaceholder('搜索澄岫晒单').fill(read.title)
  await app.button('搜索').click()
  await app.button(read.title).click()
  await expect(page.getByText(`1 / ${read.pictures.length}`)).toBeVisible()

  const alike = page.getByRole('article')
  await expect(alike.first()).toBeAttached()
  await expect(alike.filter({ hasText: read.title })).toHaveCount(0)

  await page.getByRole('link', { name: read.topics[0] }).click()
  await expect(page.getByRole('searchbox')).toHaveValue(read.topics[0] ?? '')
  await expect(app.button(read.title)).toBeVisible()
  await page.goBack()

  await app.button(bought.nameZh).click()
  await expect(app.button('加入购物袋')).toBeVisible()
})

test('a deleted post says so, and one that failed to load can be retried', async ({ app }) => {
  await app.start('vo://mall/share/detail?post_id=1')
  await expect(app.heading('晒单不存在或已删除')).toBeVisible()
  await expect(app.button('重新加载')).toBeHidden()
  await app.market({ faults: [{ path: '/Post/getPostsDetail', kind: 'refuse', message: '系统繁忙', times: 1 }] })
  await app.open(`vo://mall/share/detail?post_id=${read.id}`)
  await app.button('重新加载').click()
  await expect(app.heading(read.title)).toBeVisible()
})

test('a double tap zooms a picture at that point, and another one zooms out', async ({ app, page }) => {
  await app.start(`vo://mall/share/detail?post_id=${read.id}`)
  // Similar posts with their own pictures follow below.
  await app.button('第1张图片').first().click()
  const picture = page.locator('.yarl__slide_current img[data-shown]')
  const place = async () => {
    const { x = 0, width = 0 } = (await picture.boundingBox()) ?? {}
    return [Math.round(x), Math.round(width)]
  }
  const [, width = 0] = await place()
  await page.mouse.dblclick(100, 400)
  await expect.poll(place).toEqual([-200, 3 * width])
  await page.mouse.dblclick(100, 400)
  await expect.poll(place).toEqual([0, width])

  // The picture can be enlarged to four times the size at which it covers the screen, and no further.
  await page.keyboard.down('Control')
  for (let turn = 0; turn < 12; turn++) await page.mouse.wheel(0, -300)
  const cover = await picture.evaluate(({ naturalWidth, naturalHeight, clientHeight }: HTMLImageElement) =>
    Math.round((clientHeight * naturalWidth) / naturalHeight),
  )
  await expect.poll(async () => Math.abs(((await place())[1] ?? 0) - 4 * cover)).toBeLessThan(9)
})
