import { questionsOn, remarksOn } from '../../backend/catalogue/detail/remarks.ts'
import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { findPosts } from '../../backend/catalogue/posts/records.ts'
import { expect, type Page, test } from '../fixture.ts'

/** An item with several pages of reviews on its site, with posts in the app, and with questions to its seller. */
const reviewed = onSale.find((goods) => {
  const reviews = remarksOn(goods).length
  const hasMuch = reviews > 10 && findPosts({ about: goods }).length > 0 && questionsOn(goods).length > 0
  return goods.siteId === '3' && goods.stock > 0 && hasMuch
})
if (!reviewed) throw new RangeError('no goods has enough reviews')
const link = `vo://mall/goods_detail?pid=${reviewed.pid}&site_id=3`

async function readToEnd(page: Page) {
  const seen = new Set<string>()
  const read = async () => {
    const texts = await page.getByRole('article').evaluateAll((cards) => {
      cards.at(-1)?.scrollIntoView()
      return cards.map((card) => card.textContent)
    })
    for (const text of texts) seen.add(text)
  }
  await expect(async () => {
    await read()
    await expect(page.getByText('已经到底啦').last()).toBeInViewport({ timeout: 100 })
  }).toPass({ intervals: [50] })
  // Also counts the last cards, which appear at the same time as the end of the list.
  await read()
  return seen.size
}

test('all reviews of an item can be read, from the app and its site', async ({ app, page }) => {
  await app.start(link)
  await app
    .button(/^查看全部\(\d+\)$/)
    .last()
    .click()
  await expect(page.getByRole('tab', { name: '原站评价' })).toHaveAttribute('aria-selected', 'true')
  expect(await readToEnd(page)).toBe(remarksOn(reviewed).length)
  await page.getByRole('tab', { name: '澄岫评价' }).click()
  const posts = findPosts({ about: reviewed }).length
  await expect(page.getByText(`全部 ${posts}`, { exact: true })).toBeVisible()
  // The writers' levels come a moment after their posts.
  await expect(page.getByText(/^V\d+$/).first()).toBeVisible()
  expect(await readToEnd(page)).toBe(posts)
})

test('a paid message to a seller appears among the questions', async ({ app, page }) => {
  await app.start(link)
  await app.button('我要留言').click()
  await app.signIn()
  await app.button('留言模板').click()
  await app.button('请求补充照片').click()
  await page.getByRole('textbox', { name: '张数' }).fill('3')
  await expect(page.getByText('翻译：可以补充3张照片吗？')).toBeVisible()
  const balance = app.button(/^我的可用余额/)
  const balanceBefore = await balance.innerText()
  await app.button('提交留言 200日元').click()
  await app.button('确定').click()
  await app.button('我知道了').click()
  await expect(app.button(/^提交留言/)).toBeHidden()
  await app.button('我要留言').click()
  await expect(balance).toBeVisible()
  expect(await balance.innerText()).not.toBe(balanceBefore)
  await app.button('关闭').click()
  await app
    .button(/^查看全部\(\d+\)$/)
    .first()
    .click()
  await expect(page.getByText('お写真を3枚追加していただけますか？').last()).toBeVisible()
})

test("an item's page shows the picture that was last open in full screen", async ({ app, page }) => {
  await app.start(link)
  const count = reviewed.pictures.length
  await expect(page.getByText(`1/${count}`, { exact: true })).toBeVisible()
  await app.button('第1张图片').click()
  await expect(page.getByText(`1 / ${count}`, { exact: true })).toBeVisible()
  await page.keyboard.press('ArrowRight')
  await expect(page.getByText(`2 / ${count}`, { exact: true })).toBeVisible()
  await page.goBack()
  await expect(page.getByText(`2/${count}`, { exact: true })).toBeVisible()
})
