import { test as base, expect, type Locator, type Page } from '@playwright/test'
import type { Fault } from '../backend/market.ts'
import { withoutGuides } from './guides.ts'

export { type BrowserContext, expect, type Page } from '@playwright/test'

export const minute = 60_000

/** What all end-to-end tests do and look for in the app. For anything else, they use `page`. */
const appOn = (page: Page) => {
  /** Opens a page. Retries if the app was just going back, which stops the navigation. */
  const surely = <T>(go: () => Promise<T>) => go().catch(go)
  const app = {
    /** Starts the app again, without the pages that a reload would open again. */
    start: (link = '') =>
      surely(async () => {
        await page.evaluate(() => history.replaceState(null, ''))
        await page.goto(link && `/?link=${encodeURIComponent(link)}`)
      }),
    reload: () => surely(() => page.reload()),
    /** Brings the user back to the running app with a link. */
    open: (link: string) => page.evaluate((detail) => void dispatchEvent(new CustomEvent('outsidelink', { detail })), link),
    /** Leaves the app for another one, and comes back. */
    comeBack: () =>
      page.evaluate(() => {
        for (const hidden of [true, false]) {
          Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
          document.dispatchEvent(new Event('visibilitychange'))
        }
      }),
    tab: (name: string) => page.getByRole('navigation').getByRole('button', { name }),
    agreeToNotices: async () => {
      const notices = page.getByRole('group', { name: '下单须知' }).getByRole('checkbox')
      await expect(notices).toHaveCount(4)
      for (const notice of await notices.all()) await notice.check()
    },
    heading: (name: string | RegExp) => page.getByRole('heading', { name, exact: true }),
    button: (name: string | RegExp) => page.getByRole('button', { name }),
    /**
     * Taps a button that is pale because something is missing, as soon as nothing covers it. `click` would wait until it isn't
     * pale, and with `force` it would hit a dialog that is still closing.
     */
    forceClick: async (button: Locator) => {
      await button.hover()
      await page.mouse.down()
      await page.mouse.up()
    },
    /** Fills in the open sign-in, in any of its designs. A number that ends in 0 belongs to a new user. */
    signIn: async (mobile = '13800001111', captcha = '8888') => {
      // Another sign-in may be opening over this one, so the fields are filled in until the number stays.
      await expect(async () => {
        await page.getByPlaceholder('请输入手机号').fill(mobile)
        await page.getByPlaceholder('验证码', { exact: true }).fill(captcha)
        await page.getByRole('checkbox').check()
        await expect(page.getByPlaceholder('请输入手机号')).toHaveValue(mobile, { timeout: 1000 })
      }).toPass()
      await page.getByRole('button', { name: /^(登录领专属福利|使用手机号登录)$/ }).click()
    },
    /** Starts on the user tab. */
    startSignedIn: async (mobile = '13800001111') => {
      const response = await page.request.post('/_market', { data: { signIn: mobile } })
      const { uid } = (await response.json()) as { uid: number }
      // Signs in only at the first start, so that users who sign out stay signed out.
      await page.addInitScript((id) => {
        if (window.top !== window || sessionStorage.getItem('was_signed_in')) return
        sessionStorage.setItem('was_signed_in', 'true')
        localStorage.setItem('UserId', JSON.stringify(id))
      }, `${uid}`)
      await app.start()
      await app.tab('我的').click()
      // The previous tab stays for a moment. A click that found its button there would wait for ever.
      await expect(app.heading('我的')).toBeVisible()
    },
    /** The address still has to be saved. */
    pasteAddress: async () => {
      await app.button('添加收货地址').click()
      await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
      await page.evaluate(() => navigator.clipboard.writeText('李白收，13912345678，浙江杭州西湖区文三路259号3幢'))
      await app.button('粘贴并识别').click()
      await expect(page.getByLabel('详细地址')).toHaveValue('文三路259号3幢')
    },
    /** Has an order in the warehouse shipped by EMS. The freight still has to be paid. */
    chooseEms: async () => {
      await app.button('选择邮寄方式').click()
      await app.button(/^EMS$/).click()
      await app.button('确认提交').click()
      await page.getByText('我已知晓').click()
      await app.button('继续发货').click()
    },
    /** Pays the freight, which opens the order. */
    payFreight: async () => {
      await app.button('支付国际运费').click()
      await app.button('立即支付').click()
      await expect(app.heading('订单详情')).toBeVisible()
    },
    /**
     * Controls the mock back end: makes requests fail from now on or work again, replaces parts of the configuration, and sets
     * the clock `ahead` by so many milliseconds.
     */
    market: async (wishes: { faults?: Fault[]; config?: Record<string, unknown>; ahead?: number } = {}) => {
      const response = await page.request.post('/_market', { data: wishes })
      return (await response.json()) as { statistics: Record<string, string>[] }
    },
    changeResponsesOf: (path: string, change: (data: Record<string, unknown>) => unknown) =>
      page.route(
        ({ pathname }) => pathname.endsWith(path),
        async (route) => {
          const response = await route.fetch()
          const { data, ...others } = await response.json()
          await route.fulfill({ response, json: { ...others, data: change(data) } })
        },
      ),
  }
  return app
}
export type App = ReturnType<typeof appOn>

/**
 * Playwright's own `goBack` looks up the previous step and then goes there. That does nothing if the app has gone there meanwhile,
 * to close a dialog.
 */
const goBack = () =>
  new Promise<void>((resolve) => {
    for (const event of ['popstate', 'pagehide']) addEventListener(event, () => resolve(), { once: true })
    // No event comes if a web page in a frame goes back.
    setTimeout(resolve, 1000)
    history.back()
  })

export const test = base.extend<{ app: App; coachMarks: boolean }>({
  /**
   * Any error that the app doesn't handle fails the test, and so does a debug line. If code can't be loaded, the app tells the
   * user.
   */
  page: async ({ page }, use) => {
    const errors: Error[] = []
    page.on('pageerror', (error) => /dynamically imported module|end of input/.test(error.message) || errors.push(error))
    page.on('console', (line) => line.type() === 'debug' && errors.push(new Error(line.text())))
    page.goBack = async () => {
      await page.evaluate(goBack).catch(() => page.waitForLoadState())
      return null
    }
    await use(page)
    // Waits for the end of the last animation, since an error may come while a page closes.
    await expect(page.locator('#app > .contents > [aria-hidden=true]').filter({ visible: true })).toHaveCount(0)
    await page.waitForTimeout(100)
    expect(errors).toEqual([])
  },
  app: ({ page }, use) => use(appOn(page)),
  /**
   * Whether the guides for new users appear. They would cover what the tests tap, so a test must ask for them: `test.use({
   * coachMarks: true })`.
   */
  coachMarks: [false, { option: true }],
  storageState: ({ coachMarks, baseURL }, use) => {
    const localStorage = Object.entries(withoutGuides).map(([name, value]) => ({ name, value }))
    return use(coachMarks ? undefined : { cookies: [], origins: [{ origin: baseURL ?? '', localStorage }] })
  },
})
