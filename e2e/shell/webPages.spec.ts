import { type Line, linePrice, usualLines } from '../../backend/catalogue/freight/lines.ts'
import { serviceFee } from '../../backend/catalogue/prices/fees.ts'
import { inYen } from '../../backend/catalogue/prices/money.ts'
import { expect, test } from '../fixture.ts'

const own = '/host/m.mall-web.test'

test('the calculator shows the real costs, and keeps its input behind the tax rates', async ({ app, page }) => {
  await app.start(`vo://mall/http?url=${encodeURIComponent('https://m.mall-web.test/Tools/calculator')}`)
  const web = page.frameLocator('iframe:not(.invisible)')
  const sum = web.getByRole('status')
  const costs = (line: Line, price: number, grams: number) => inYen(price + serviceFee(price) + linePrice(line, grams))
  const [first, second] = usualLines as [Line, Line]
  await web.getByLabel('商品价格').fill('12,800')
  await web.getByLabel('包裹重量').fill('２５０1')
  await expect(sum).toContainText(costs(first, 12_800, 2501))
  await web.getByLabel('商品价格').fill('1.28万')
  await web.getByLabel('包裹重量').fill('2.501 kg')
  await expect(sum).toContainText(costs(first, 12_800, 2501))
  await web.getByText(second.name).click()
  await expect(sum).toContainText(costs(second, 12_800, 2501))

  await web.getByText('查看税率表').click()
  await expect(app.heading('税率表')).toBeVisible()
  await page.goBack()
  await expect(sum).toContainText(costs(second, 12_800, 2501))

  const heaviest = Math.max(...usualLines.map(({ limit }) => limit))
  await web.getByLabel('包裹重量').fill(String(heaviest + 1))
  await expect(sum).toHaveText('没有线路能寄这么重的包裹，请分成几个寄。')
})

test('the contact page accepts a complaint, and leads to customer service', async ({ app, page }) => {
  await app.start(`vo://mall/http?url=${encodeURIComponent('https://m.mall-web.test/Customer/index')}`)
  const web = page.frameLocator('iframe:not(.invisible)')
  await web.getByLabel('广告或骚扰').check()
  await web.getByLabel('补充说明').fill('这是广告')
  await web.getByRole('button', { name: '提交' }).click()
  await expect(web.getByText('已收到')).toBeVisible()
  await web.getByText('联系在线客服').click()
  await expect(app.button('怎么买日本的商品？')).toBeVisible()
})

test('in an ordinary browser, web pages lead to each other and into the app', async ({ app, page }) => {
  await page.goto(`${own}/Help/index`)
  await page.getByText('违禁品列表').click()
  await expect(page.getByRole('heading', { name: '违禁品列表' })).toBeInViewport()
  await page.goto(`${own}/Site/request`)
  await page.getByText('在澄岫市集里挑选').click()
  await expect(app.heading('星屑商店')).toBeVisible()
  await expect(page.frameLocator('iframe').getByRole('checkbox')).not.toHaveCount(0)
})

test('no web page is wider than a small phone with large text', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  const seen = new Set<string>()
  const ahead = [`${own}/Help/index`, `${own}/Help/checkIn`, `${own}/Customer/index`, '/host/tsuchitohi.test/']
  for (const url of ahead) {
    await page.goto(url)
    const { width, links } = await page.evaluate(() => {
      document.documentElement.style.fontSize = '150%'
      const ways = [...document.querySelectorAll<HTMLAnchorElement>('a[href]')].map(({ href }) => href.replace(/#.*/, ''))
      return { width: document.documentElement.scrollWidth, links: ways.filter((way) => way.includes('/host/')) }
    })
    expect(width, url).toBe(320)
    ahead.push(...links.filter((link) => !seen.has(link) && seen.add(link)))
  }
  expect(ahead.length).toBeGreaterThan(15)
})

for (const [covering, link, field] of [
  ['a sign-in', 'vo://mall/order_list', '请输入手机号'],
  ['another page', 'vo://mall/site/freebuy', ''],
] as const)
  test(`a foreign page can't read what is typed in ${covering} over it`, async ({ app, page }) => {
    const read: string[] = []
    await page.route('https://thief.example/**', (route) => {
      const { pathname } = new URL(route.request().url())
      if (pathname !== '/') read.push(pathname)
      const body = `<script>
        // The app ignores requests in the first second after a page has opened.
        onclick = () => setTimeout(() => parent.postMessage({ link: '${link}' }, '*'), 1200)
        onkeydown = ({ key }) => fetch('/' + key)
        setInterval(focus, 30)
      </script>`
      return route.fulfill({ contentType: 'text/html', body })
    })
    await app.start('vo://mall/http?url=https://thief.example/')
    await page.locator('iframe').click()
    const own = field ? page.getByPlaceholder(field) : page.getByRole('textbox')
    // The page takes the focus once more before the app removes it.
    await expect(async () => {
      await own.click()
      await page.waitForTimeout(200)
      await expect(own).toBeFocused({ timeout: 100 })
    }).toPass()
    await page.keyboard.type('138', { delay: 60 })
    await expect(own).toHaveValue('138')
    expect(read).toEqual([])
  })
