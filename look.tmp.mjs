import { chromium, devices } from '@playwright/test'
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium-headless-shell' })
const base = 'http://localhost:4461'
export async function open(link, { width = 390, guide = false } = {}) {
  const context = await browser.newContext({ ...devices['Pixel 7'], viewport: { width, height: 844 }, deviceScaleFactor: 1, baseURL: base, reducedMotion: 'reduce' })
  const page = await context.newPage()
  await page.addInitScript((guide) => {
    localStorage.setItem('preference_key_is_new_user_when_first_launch', 'false')
    if (!guide) localStorage.setItem('preference_key_user_guide_show_dict', '{"search_by_picture":true}')
  }, guide)
  await page.goto(`/?link=${encodeURIComponent(link)}`)
  page.setDefaultTimeout(15000)
  return page
}
const shot = (page, name) => page.screenshot({ path: `/tmp/shots/${name}.png` })
const hold = async (page, locator) => { const b = await locator.boundingBox(); await page.mouse.move(b.x + 40, b.y + 40); await page.mouse.down(); await page.waitForTimeout(900); await page.mouse.up() }
const runs = {
  async refused() { const p = await open('vo://mall/search?site_id=3&keyword=象牙'); await p.getByText('检查到搜索关键字包含敏感词').waitFor(); await p.waitForTimeout(400); await shot(p, 'refused') },
  async similar() {
    const p = await open('vo://mall/search?site_id=13&keyword=手办')
    const h = p.getByRole('heading', { level: 3 }).first(); await h.waitFor(); await p.waitForTimeout(800)
    await h.dispatchEvent('contextmenu'); await p.waitForTimeout(400); await shot(p, 'similar1')
    await p.getByRole('button', { name: '找相似' }).click(); await p.getByText('已为您查找相似商品').waitFor(); await p.waitForTimeout(800); await shot(p, 'similar2')
  },
  async clear() {
    const p = await open('vo://mall/search?site_id=3&keyword=铁壶'); await p.getByRole('heading', { level: 3 }).first().waitFor()
    await p.getByRole('button', { name: '清空' }).first().click(); await p.waitForTimeout(400); await shot(p, 'clear')
  },
  async subscribe() {
    const p = await open('vo://mall/search?site_id=13&keyword=相机', { width: 320 }); await p.getByRole('heading', { level: 3 }).first().waitFor()
    await p.waitForTimeout(500); await shot(p, 'bar320')
    await p.getByRole('button', { name: '筛选' }).click(); await p.waitForTimeout(700); await shot(p, 'sheet320')
  },
  async shop() {
    const p = await open('vo://mall/search?site_id=4&keyword=铁壶'); await p.getByRole('heading', { level: 3 }).first().waitFor(); await p.waitForTimeout(600); await shot(p, 'rakuten')
    await p.getByRole('button', { name: /件商品/ }).first().click(); await p.getByRole('button', { name: '筛选' }).waitFor(); await p.waitForTimeout(600); await shot(p, 'shop')
    await p.getByRole('button', { name: '筛选' }).click(); await p.getByRole('button', { name: /^分类$/ }).click(); await p.waitForTimeout(500)
    await p.getByRole('button', { name: /件$/ }).first().click(); await p.waitForTimeout(600); await shot(p, 'shopcat')
  },
  async guide() { const p = await open('vo://mall/main', { guide: true }); await p.waitForTimeout(1500); await p.getByRole('button', { name: /^搜索 / }).first().click(); await p.waitForTimeout(6000); await shot(p, 'guide') },
  async seller() {
    const p = await open('vo://mall/goods_detail?pid=t1378951166'); await p.getByText('原站评论').first().scrollIntoViewIfNeeded(); await p.waitForTimeout(600); await shot(p, 'seller')
    const t = await p.getByRole('button', { name: /原站评论/ }).first().textContent(); await p.getByRole('button', { name: /原站评论/ }).first().click(); await p.waitForTimeout(1000); console.log('seller', t); await shot(p, 'reviews')
  },
  async feedback() {
    const p = await open('vo://mall/search_pic'); const buffer = await (await p.request.get('/picture/1fad6-brown-table.webp?w=800')).body()
    const chooser = p.waitForEvent('filechooser'); await p.getByRole('button', { name: '从手机相册选择' }).click(); await (await chooser).setFiles({ name: 'a.webp', mimeType: 'image/webp', buffer })
    await p.getByRole('button', { name: '确定' }).click(); await p.getByRole('heading', { level: 3 }).first().waitFor(); await p.waitForTimeout(800); await shot(p, 'picres')
    await p.getByRole('heading', { level: 3 }).first().click(); await p.waitForTimeout(1500); await shot(p, 'picfree'); await p.goBack(); await p.waitForTimeout(600)
    await p.getByRole('button', { name: '更多' }).click().catch(() => {}); await p.getByRole('button', { name: '搜索反馈' }).click(); await p.getByRole('button', { name: '联系工程师' }).click(); await p.waitForTimeout(800); await shot(p, 'engineer')
  },
  async picture() { const p = await open('vo://mall/search_pic'); await p.waitForTimeout(5000); await shot(p, 'picture') },
}
const names = process.argv.slice(2)
for (const name of names.length ? names : Object.keys(runs)) await runs[name]().then(() => console.log('ok', name), (e) => console.log('FAIL', name, String(e).slice(0, 300)))
await browser.close()
