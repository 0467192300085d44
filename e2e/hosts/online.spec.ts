import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { createServer } from 'node:http'
import { extname } from 'node:path'
import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods } from '../../backend/catalogue/goods.ts'
import { type App, type BrowserContext, expect, type Page } from '../fixture.ts'
import { onPhone } from '../phone.ts'
import { findProgram } from '../programs.js'
import { settings, test } from './online.ts'
import { sampleBackEnd } from './samples.ts'

test.skip(!findProgram('nginx'), 'These tests need nginx.')
// Runs the tests in one worker, since each worker builds the app for itself.
test.describe.configure({ mode: 'default' })

const pid = goods[3]?.pid ?? ''

test('the user stays signed in after a reload on the real hosts', async ({ app }) => {
  await app.startSignedIn()
  await expect(app.button(/已入库/)).toBeVisible()
  await app.reload()
  await app.tab('我的').click()
  await expect(app.button(/已入库/)).toBeVisible()
})

test('pictures can be saved and searched with through the picture gateway', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('查看相似商品').click()
  await expect(page.getByText('已为您查找相似商品')).toBeVisible()
  await page.goBack()
  await app.button('第1张图片').first().click()
  const saved = page.waitForEvent('download')
  await app.button('保存').click()
  expect((await saved).suggestedFilename()).toMatch(/\.webp$/)
})

test("the service's web pages lead to each other and the app without scripts", async ({ app, page }) => {
  // The app checks whether a page exists if that sends no message.
  const checked = page.waitForResponse(
    (response) => /Help.score/.test(response.url()) && response.request().resourceType() === 'fetch',
  )
  await app.start(`vo://mall/http?url=${encodeURIComponent('https://m.example.org/Help/index')}`)
  await expect(app.heading('帮助中心')).toBeVisible()
  const webPage = page.frameLocator('iframe:not(.invisible)')
  await webPage.getByText('积分规则').click()
  await expect(webPage.getByText('怎么获得')).toBeVisible()
  await checked
  await expect(app.button('点击搜救')).toHaveCount(0)

  await page.goto('https://m.example.org/')
  await page.getByRole('link', { name: '打开澄岫市集' }).click()
  await expect(app.tab('首页')).toBeVisible()
})

test('an open app offers a new version, and a cached page updates by itself', async ({ app, page, online }) => {
  // The app loads the code of its dialogs a moment after its start.
  const ready = [/background-/, /Modal/].map((code) => page.waitForEvent('requestfinished', (it) => code.test(it.url())))
  // Some of the code that is loaded in advance fails after the update. The user doesn't need it yet, so the app asks nothing.
  let update = () => {}
  const updated = new Promise<void>((resolve) => {
    update = () => resolve(online.update())
  })
  await page.route(/assets\/cart-/, (route) => updated.then(() => route.continue()))
  await app.start()
  await Promise.all(ready)
  const code = () => page.locator('script[type=module]').getAttribute('src')
  const old = await code()
  const lost = page.waitForResponse(/assets\/cart-/)
  update()
  expect((await lost).status()).toBe(404)
  await app.button('搜索').first().click()
  await app.button('重新打开').click()
  await expect.poll(code).not.toBe(old)
  await app.button('搜索').first().click()
  await expect(page.getByRole('searchbox')).toBeVisible()

  await page.route('/', (route) => route.continue({ url: 'https://www.example.com/kept.html' }), { times: 1 })
  await app.start()
  await expect.poll(code).not.toBe(old)
  await expect(app.tab('首页')).toBeVisible()
})

for (const [name, rest] of [
  ['rolldown-runtime', 0.5],
  ['index', 0.5],
  ['home', 0.5],
  ['style', 0.85],
] as const)
  test(`the app starts by itself after it has received ${100 * rest}% of "${name}"`, async ({ app, page, online }) => {
    const complete = online.truncate(name, rest)
    await app.start()
    complete()
    await expect(app.tab('首页')).toBeVisible()
    await expect(page.locator('#splash')).toBeHidden()
  })

test('a page whose code has arrived damaged opens after a reload', async ({ app, page, online }) => {
  const complete = online.truncate('goods')
  const received = page.waitForResponse(/assets\/goods-/)
  await app.start()
  await (await received).finished()
  complete()
  // The browser asks, since the code of the dialog needs that file, too.
  page.once('dialog', (question) => question.accept())
  const reloaded = page.waitForEvent('load')
  await page.getByText('日元').first().click()
  await reloaded
  await page.getByText('日元').first().click()
  await expect(app.button(/立即购买|出价竞拍/)).toBeVisible()
})

test("signing in explains the failure if the browser drops the session's cookie", async ({ app, page }) => {
  await page.addInitScript(() => {
    const { fetch } = window
    window.fetch = (url, request) => fetch(url, { ...request, credentials: 'omit' })
  })
  await app.start()
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(app.heading('登录没有成功')).toBeVisible()
})

async function openStranger(context: BrowserContext, body: string) {
  const page = await context.newPage()
  await page.route('https://stranger.example.org/', (route) => route.fulfill({ contentType: 'text/html', body }))
  await page.goto('https://stranger.example.org/')
  return page
}

test("another site can neither read the user's data nor change it", async ({ app, context }) => {
  await app.startSignedIn()
  await expect(app.button(/已入库/)).toBeVisible()
  const session = (await context.cookies('https://mapi.example.com')).find(({ name }) => name.startsWith('session'))
  expect(session).toMatchObject({ domain: '.example.com', httpOnly: true, secure: true, sameSite: 'Strict' })

  const form = '<form method="post" action="https://mapi.example.com/User/saveAddress"><button>win</button></form>'
  const stranger = await openStranger(context, form)
  const read = () => fetch('https://mapi.example.com/User/getAddress', { credentials: 'include' }).then(({ status }) => status)
  expect(await stranger.evaluate(read).catch(() => 'refused')).toBe('refused')
  const sent = stranger.waitForResponse(/saveAddress/)
  await stranger.getByRole('button').click()
  expect((await sent).status()).toBe(403)
})

/** An operation's URL. Anyone can sign it, since the app contains the key. */
function signedUrl(operation: string, params: Record<string, string>, host = 'mapi.example.com') {
  const text = Object.entries(params).map(([name, value]) => `${name}="${value}"`)
  const sign = createHash('md5')
    .update(text.join('-') + settings.VITE_SIGNING_KEY)
    .digest('hex')
  return `https://${host}${operation}?${new URLSearchParams({ ...params, sign })}`
}

const sessionsIn = async (context: BrowserContext) => (await context.cookies()).filter(({ name }) => name.startsWith('session'))

const apiHosts = ['mapi.example.com', 'www.example.com/host/mapi.example.com']

for (const host of apiHosts)
  test(`neither a link nor a picture signs the user into another account on ${host}`, async ({ app, page, context }) => {
    await app.startSignedIn()
    const own = await sessionsIn(context)
    expect(own).toHaveLength(1)
    const url = signedUrl('/User/bindMobile', { captcha: '8888', mobile: '13900002222' }, host)

    const stranger = await openStranger(context, `<a href="${url}">win</a>`)
    await stranger.getByRole('link').click()
    await stranger.waitForURL(url)
    expect(await sessionsIn(context)).toEqual(own)

    // Descriptions of items can contain such a picture.
    await page.evaluate((src) => new Promise((done) => Object.assign(new Image(), { src, onload: done, onerror: done })), url)
    expect(await sessionsIn(context)).toEqual(own)
  })

test('saving a picture whose URL signs somebody in keeps the session', async ({ app, page, context }) => {
  await app.startSignedIn()
  const own = await sessionsIn(context)
  const url = signedUrl('/User/bindMobile', { captcha: '8888', mobile: '13900002222' }, apiHosts[1])
  const read = async (url: string) => (await fetch(url)).json()
  const { data, ...others } = await page.evaluate(read, signedUrl('/Goods/detail', { pid }))
  const json = { ...others, data: { ...data, all_image_list: [url], big_image_list: [url] } }
  await page.route(/Goods.detail/, (route) => route.fulfill({ json }))
  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('第1张图片').first().click()
  await app.button('保存').click()
  await expect(page.getByText(/图片下载失败/)).toBeVisible()
  expect(await sessionsIn(context)).toEqual(own)
})

test("a file from the back end can't run scripts on its host", async ({ page }) => {
  await page.goto('/icon.svg')
  for (const host of apiHosts) {
    const response = page.waitForResponse(`https://${host}/`)
    await page.evaluate((url) => void fetch(url), `https://${host}/`)
    expect((await response).headers()).toMatchObject({
      'content-security-policy': "default-src 'none'; sandbox",
      'x-content-type-options': 'nosniff',
    })
  }
})

test("the host of the web pages opens the back end's pages, but none of its operations", async ({ page, online }) => {
  online.replaceBackEnd(createServer((_, response) => response.end('from the back end')))
  const statusOf = async (path: string) => (await page.goto(`https://m.example.org${path}`))?.status()
  for (const path of ['/Customer/index', '/goods/m38570417963.html']) expect(await statusOf(path)).toBe(200)
  for (const path of ['/User/bindMobile', '/upload/picture.svg']) expect(await statusOf(path)).toBe(404)
})

test('the gateway for an app on another domain forwards to the back end alone', async ({ page, context }) => {
  await page.goto('/icon.svg')
  const statusOf = (host: string) =>
    page.evaluate(async (url) => (await fetch(url)).status, `/host/${host}/User/getRegionProvince`)
  expect(await statusOf('mapi.example.com')).toBe(200)
  expect(await statusOf('m.example.org')).toBe(404)
  const market = (await context.cookies('https://www.example.com')).find(({ name }) => name.startsWith('market'))
  expect(market).toMatchObject({ domain: 'www.example.com', secure: true, sameSite: 'Strict' })
  const greeting = page.evaluate(() => {
    const socket = new WebSocket('/socket.io/?EIO=4&transport=websocket')
    return new Promise((resolve, reject) => {
      socket.onmessage = ({ data }) => resolve(data)
      socket.onerror = reject
    })
  })
  expect(await greeting).toContain('sid')
})

test('the app starts although somebody has added hundreds of cookies, and drops them', async ({ app, context }) => {
  const cookies = Array.from({ length: 150 }, (_, index) => ({ name: `x${index}`, value: 'x'.repeat(4000) }))
  await context.addCookies(cookies.map((cookie) => ({ ...cookie, domain: '.example.com', path: '/' })))
  await app.start()
  await expect(app.tab('首页')).toBeVisible()
  await expect.poll(async () => (await context.cookies()).length).toBeLessThan(10)
})

test("the web server's logs contain no phone number, not even after an error", async ({ app, page, online }) => {
  await app.startSignedIn('13800001111')
  // The web server refuses a request as large as this.
  const send = () => fetch('https://mapi.example.com/large?mobile=13800001111', { method: 'POST', body: 'x'.repeat(7_000_000) })
  await page.evaluate(send).catch(() => {})
  await expect.poll(online.logs).toMatch(/POST mapi.example.com\/large 413/)
  expect(online.logs().match(/.*13800001111.*/g)).toBeNull()
})

test("the web server knows the type of each of the app's files", async ({ page, online }) => {
  await page.goto('/icon.svg')
  const typeOf = (file: string) => page.evaluate(async (path) => (await fetch(path)).headers.get('content-type'), `/${file}`)
  const oneOfEachKind = new Map(online.files.map((file) => [extname(file), file]))
  oneOfEachKind.delete('')
  for (const [kind, file] of oneOfEachKind) expect(await typeOf(file), kind).not.toBe('application/octet-stream')
})

test('the web server accepts a URL with a long description', async ({ page }) => {
  await page.goto('/')
  const ask = async () => (await fetch(`https://mapi.example.com/?content=${'旧'.repeat(1000)}`)).status
  expect(await page.evaluate(ask)).not.toBe(414)
})

test("an auction uses the back end's clock if the phone's is a week fast", async ({ app, page }) => {
  await page.addInitScript(() => {
    const right = Date.now
    Date.now = () => right() + 7 * 86_400_000
  })
  await app.start(`vo://mall/goods_detail?pid=${sampleNamed('竞拍中，有一口价').pid}`)
  await expect(page.getByRole('definition').filter({ hasText: '结束时间' })).toContainText(/\d\d:\d\d:\d\d/)
})

const cheap = goods.filter(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

async function buy(app: App, page: Page, method: '微信支付' | '支付宝', item = cheap[0]) {
  await app.open(`vo://mall/goods_detail?pid=${item?.pid}`)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  await app.agreeToNotices()
  await page.getByRole('radio', { name: method }).check()
  await app.button('提交订单').click()
}

async function payAt(link: string, page: Page) {
  const pay = signedUrl('/Payer/pay', { out_trade_id: new URL(link).searchParams.get('trade') ?? '' })
  await page.evaluate((url) => fetch(url, { method: 'POST', credentials: 'include', body: new FormData() }), pay)
}

test('a browser pays with Alipay, and suggests alternatives to WeChat, QQ and customer service', async ({
  app,
  page,
  context,
}) => {
  // The new window covers the app's own, which a browser without a screen doesn't notice.
  await page.addInitScript(() => {
    const { open } = window
    window.open = (...args) => {
      Object.defineProperty(document, 'hidden', { configurable: true, value: true })
      document.dispatchEvent(new Event('visibilitychange'))
      return open(...args)
    }
  })
  await context.route('https://payer.example.com/**', (route) => route.fulfill({ contentType: 'text/html', body: 'pay' }))
  await app.startSignedIn()
  const opened = page.waitForEvent('popup')
  await buy(app, page, '支付宝')
  const payer = await opened
  await payer.waitForURL(/trade=/)
  await payAt(payer.url(), page)
  await payer.goto('/?link=vo://mall/order_list')
  await expect(payer.getByRole('heading', { name: '我的订单' })).toBeVisible()
  await payer.close()
  await app.comeBack()
  await expect(app.heading('支付成功！')).toBeVisible()

  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('客服').first().click()
  await expect(page.getByText('浏览器里没有在线客服，请用澄岫市集手机App联系')).toBeVisible()
  await app.button('分享').click()
  await page.getByText('微信好友').click()
  await expect(page.getByText('浏览器里打不开微信，请复制链接，发给好友')).toBeVisible()
  await page.getByText('QQ', { exact: true }).click()
  await expect(page.getByText('请复制链接，发给QQ好友')).toBeVisible()
})

test('a back end made from its description alone takes a user from the search to the delivered order', async ({
  app,
  page,
  context,
  online,
}) => {
  test.slow()
  const { status } = spawnSync('npx', ['vitest', 'run', '--project', 'operations', '-t', 'asked by a unit test'])
  test.skip(status !== 0, 'All unit tests must have run before this test.')
  online.replaceBackEnd(sampleBackEnd())
  await context.route('https://payer.example.com/**', (route) => route.fulfill({ contentType: 'text/html', body: 'pay' }))
  const pay = async (button: string) => {
    const opened = page.waitForEvent('popup')
    await app.button(button).click()
    await (await opened).close()
    await app.comeBack()
    await expect(app.heading('订单详情')).toBeVisible()
  }
  await app.start()
  await app.button('搜索').first().click()
  await page.getByRole('searchbox').fill('茶碗')
  await page.getByRole('searchbox').press('Enter')
  await page.getByRole('heading', { level: 3 }).first().click()
  await app.button('立即购买').click()
  await page.getByPlaceholder('请输入手机号').fill('13800001110')
  await app.button('获取验证码').click()
  await app.signIn('13800001110')
  await app.button('确认选择').click()
  await app.agreeToNotices()
  await pay('提交订单')

  await app.open('vo://mall/order_list?stat=30')
  await app.chooseEms()
  await pay('支付国际运费')

  await app.open('vo://mall/order_list?stat=50')
  await app.button('确认收货').click()
  await app.button('确定').click()
  await app.open('vo://mall/order_list?stat=60')
  await expect(app.button('站内晒单')).toBeVisible()
})

test.describe('on a phone', () => {
  const weChat = { appId: settings.VITE_WECHAT_APP, universalLink: settings.VITE_WECHAT_LINK }
  const picture = expect.stringMatching(/^https:\/\/img\.shop\.example\/picture/)

  test('customer service receives the user and the item', async ({ app, page }) => {
    const phone = await onPhone(page)
    await app.startSignedIn()
    await app.open(`vo://mall/goods_detail?pid=${pid}`)
    await app.button('客服').first().click()
    await expect.poll(() => phone.asked('Service')).toHaveLength(3)
    const [registerApp, setUserInfo, openServiceWindow] = await phone.asked('Service')
    expect(registerApp).toEqual(['registerApp', { appKey: settings.VITE_SERVICE_KEY, appName: '澄岫市集' }])
    expect(setUserInfo).toEqual(['setUserInfo', { userId: expect.stringMatching(/^[0-9a-f]{32}$/), data: expect.any(String) }])
    expect(JSON.parse(String(setUserInfo?.[1].data))).toEqual([
      { key: 'real_name', value: expect.stringMatching(/./) },
      { label: '用户ID', key: 'user_id', value: expect.stringMatching(/^\d+$/) },
      { label: 'App版本', key: 'version', value: expect.stringMatching(/^\d+\./) },
      { label: '会员等级', key: 'vip_level', value: expect.any(Number) },
      { label: '活跃值', key: 'vip_value', value: expect.any(Number) },
      { label: '页面来源', key: 'page', value: '商品详情' },
      { label: '商品id', key: 'pid', value: pid },
      { label: '系统版本', key: 'system', value: expect.stringContaining('Android') },
      { label: '设备型号', key: 'mobile_model', value: 'Pixel 7' },
    ])
    expect(openServiceWindow).toEqual([
      'openServiceWindow',
      {
        source: { sourceTitle: '', sourceUrl: '', sourceCustomInfo: '' },
        sessionTitle: '澄岫市集',
        groupId: 0,
        staffId: 0,
        robotId: 0,
        faqTemplateId: 0,
        vipLevel: 0,
        robotFirst: true,
        showQuitQueue: true,
        showCloseSessionEntry: true,
        hidesBottomBarWhenPushed: true,
        hideHistoryMessages: true,
        autoSendInRobot: false,
        commodityInfo: {
          commodityInfoTitle: pid,
          commodityInfoDesc: goods[3]?.nameZh,
          pictureUrl: picture,
          commodityInfoUrl: expect.stringMatching(/^https:/),
          note: expect.stringMatching(/^[\d,]+日元, 约[\d,]+人民币$/),
          show: true,
          sendByUser: true,
        },
      },
    ])
  })

  test('sharing an item sends its card to friends', async ({ app, page }) => {
    const phone = await onPhone(page)
    await app.start(`vo://mall/goods_detail?pid=${pid}`)
    // This button appears once the pictures have been checked. Before that, the card has none.
    await expect(app.button('查看相似商品')).toBeVisible()
    await app.button('分享').click()
    await page.getByText('微信好友').click()
    await expect
      .poll(() => phone.asked('CapacitorWechat'))
      .toEqual([
        ['initialize', weChat],
        ['isInstalled', {}],
        [
          'share',
          {
            scene: 0,
            type: 'miniprogram',
            title: goods[3]?.nameZh,
            description: '',
            miniProgramWebPageUrl: 'https://m.example.org/',
            miniProgramUsername: settings.VITE_MINI_PROGRAM,
            miniProgramPath: `pages/goods/index?goods_id=${pid}&site_id=${goods[3]?.siteId}`,
            miniProgramType: 0,
            imageUrl: expect.stringMatching(/^data:image/),
          },
        ],
      ])
    await phone.comeBack()
    await page.getByText('QQ', { exact: true }).click()
    await expect
      .poll(() => phone.asked('QQ'))
      .toEqual([
        ['addListener', { eventName: 'response' }],
        ['setIsPermissionGranted', { granted: true }],
        ['registerApp', { appId: settings.VITE_QQ_APP, universalLink: settings.VITE_QQ_LINK }],
        [
          'shareWebpage',
          {
            scene: 0,
            title: '澄岫市集',
            summary: goods[3]?.nameZh,
            imageUri: picture,
            targetUrl: `https://m.example.org/goods/${pid}.html`,
            extInt: 0,
          },
        ],
      ])
  })

  test('payments work with WeChat, and with Alipay, which returns by a link', async ({ app, page }) => {
    const phone = await onPhone(page)
    await app.startSignedIn()
    await buy(app, page, '微信支付')
    await expect
      .poll(() => phone.asked('CapacitorWechat'))
      .toEqual([
        ['initialize', weChat],
        ['isInstalled', {}],
        [
          'sendPaymentRequest',
          {
            partnerId: '1900000001',
            prepayId: expect.stringMatching(/^wxT\d+$/),
            nonceStr: expect.stringMatching(/./),
            timeStamp: expect.stringMatching(/^\d{10}$/),
            package: 'Sign=WXPay',
            sign: 'made-up',
          },
        ],
      ])
    await phone.comeBack()
    await expect(app.heading('订单详情')).toBeVisible()

    await buy(app, page, '支付宝', cheap[1])
    await expect.poll(() => phone.asked('AppLauncher')).toEqual([['openUrl', { url: expect.stringMatching(/trade=/) }]])
    const [openUrl] = await phone.asked('AppLauncher')
    await payAt(String(openUrl?.[1].url), page)
    // This is longer than the app waits for the result. The user isn't back yet, so it must not ask them anything.
    await page.waitForTimeout(1500)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await phone.comeBack('voapp://alipay?pay_status=1')
    await expect(app.heading('支付成功！')).toBeVisible()
  })
})
