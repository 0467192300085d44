import { goods } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'

/** A cheap item of the site that a new user's first search covers. */
const item = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 0 && price < 10_000 && siteId === '3')

/**
 * Replaces each text by an element, as a browser's page translation does, but keeps the words. A text that changes later has to
 * replace that element, or the test fails.
 */
function translatePage() {
  const translate = (root: Node) => {
    const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
    const texts = root instanceof Text ? [root] : []
    while (walker.nextNode()) texts.push(walker.currentNode as Text)
    for (const text of texts) {
      if (!text.data.trim() || text.parentElement?.closest('font, script, style, svg, textarea')) continue
      const translation = document.createElement('font')
      translation.textContent = text.data
      text.replaceWith(translation)
      const checkReplaced = () => {
        if (translation.isConnected) throw new Error(`The page still shows ${translation.textContent} instead of ${text.data}`)
      }
      new MutationObserver(() => setTimeout(checkReplaced)).observe(text, { characterData: true })
    }
  }
  addEventListener('load', () => {
    translate(document.body)
    new MutationObserver((changes) => {
      for (const { addedNodes } of changes) for (const node of addedNodes) if (node.isConnected) translate(node)
    }).observe(document.body, { childList: true, subtree: true })
  })
}

test('an item can be found, ordered and paid while the browser translates the app', async ({ app, page }) => {
  await page.addInitScript(translatePage)
  await app.start()
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(app.button('设置')).toBeVisible()
  await app.tab('首页').click()
  await app.button('搜索').first().click()
  await page.getByRole('searchbox').fill(item?.name ?? '')
  await page.getByRole('searchbox').press('Enter')
  await page.getByRole('heading', { level: 3, name: item?.name }).first().click()
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeVisible()
})
