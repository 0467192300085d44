import { createServer } from 'node:http'
import { expect, test } from '@playwright/test'
import { goods } from '../../backend/catalogue/goods.ts'
import { type Phone, phones } from './phones.ts'

const port = Number(process.env.PORT ?? 4173)
const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

/** Answers the middle of the control with this name, if a finger could touch it there. */
const placeOf = `
  const words = (part) => [part.getAttribute('aria-label'), part.title, part.placeholder, part.textContent, part.labels?.[0]?.textContent]
  const [name] = arguments
  const isMeant = (part) => words(part).some((text) => text?.trim().startsWith(name))
  const parts = [...document.querySelectorAll('button, input, [role=checkbox], h1, h2, iframe, [role=dialog]')]
  for (const part of parts.filter(isMeant).reverse()) {
    part.scrollIntoView({ block: 'nearest' })
    const { left, top, width, height } = part.getBoundingClientRect()
    const place = [left + width / 2, top + height / 2]
    const hit = document.elementFromPoint(...place)
    if (hit && (part.contains(hit) || hit.contains(part))) return place
  }
  return null`

/** Writes as a keyboard does, as far as the app can tell. */
const fill = `
  const field = document.querySelector('[placeholder="' + arguments[0] + '"]')
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, arguments[1])
  field.dispatchEvent(new Event('input', { bubbles: true }))`

const isTicked = `
  const isMeant = (box) => [box.getAttribute('aria-label'), box.labels?.[0]?.textContent].some((text) => text?.trim().startsWith(name))
  const [name] = arguments
  return [...document.querySelectorAll('[type=checkbox]')].some((box) => box.checked && isMeant(box))`

/**
 * Marks the guides for newcomers as seen, since they would cover what the journey taps. The app must not be
 * running, or it would overwrite this.
 */
const withoutGuides = `
  localStorage.setItem('preference_key_is_new_user_when_first_launch', 'false')
  localStorage.setItem('preference_key_guide_search_pic', 'true')`

const shopperOn = (phone: Phone) => {
  /** Answers nothing while another page is on its way. */
  const ask = (script: string, ...args: unknown[]) => phone.run(script, ...args).catch(() => undefined)
  /** Waits until a thing shows and stands still, and answers where. */
  const see = async (name: string) => {
    let place: unknown
    const stands = async () => {
      const before = place
      place = await ask(placeOf, name)
      return Boolean(place) && String(place) === String(before)
    }
    await expect.poll(stands, { message: `${name} shows`, timeout: 30_000, intervals: [100] }).toBe(true)
    return place as [x: number, y: number]
  }
  /** Taps, and once more where nothing has come of it, as everybody does on a busy phone. */
  const tapUntil = async (name: string, isDone: () => Promise<unknown>) => {
    const act = async () => {
      if (await isDone()) return
      await phone.tap(...(await see(name)))
      await expect.poll(async () => Boolean(await isDone()), { timeout: 5000, intervals: [100] }).toBe(true)
    }
    await expect(act, `${name} does what it should`).toPass({ timeout: 60_000 })
  }
  const steps = async () => Number(await ask('return history.state?.level'))
  return {
    see,
    tapTo: (name: string, next: string) => tapUntil(name, () => ask(placeOf, next)),
    tick: (name: string) => tapUntil(name, () => ask(isTicked, name)),
    /** Taps a link in a web page until the next page has come, and the app knows of it. */
    goOnWithin: async (name: string) => {
      const before = await steps()
      await tapUntil(name, async () => (await steps()) > before)
    },
    restart: async () => {
      await phone.run('window.isLeft = true; setTimeout(() => location.reload())')
      await expect.poll(() => ask("return !window.isLeft && Boolean(document.querySelector('#app > :not(.still)'))")).toBe(true)
    },
    fill: (field: string, text: string) => phone.run(fill, field, text),
    follow: (link: string) => phone.run("dispatchEvent(new CustomEvent('outsidelink', { detail: arguments[0] }))", link),
    pressBack: () => phone.run('setTimeout(() => history.back())'),
  }
}

/** A foreign page, on which each tap leads to the next one. */
const stranger = createServer((_, answer) => {
  answer.setHeader('content-type', 'text/html')
  answer.end(`<a href="${Math.random()}" style="position: fixed; inset: 0">next</a>`)
})
test.beforeAll(() => void stranger.listen(port + 1))
test.afterAll(() => void stranger.close())

for (const [name, take] of Object.entries(phones)) {
  test(`${name}: the app starts although the code of its first screen is lost at first`, async () => {
    let isLost = false
    const line = createServer(async ({ url = '' }, answer) => {
      if (url.includes('/assets/home-') && !isLost) {
        isLost = true
        return answer.writeHead(404).end()
      }
      const reply = await fetch(`http://localhost:${port}${url}`)
      answer.writeHead(reply.status, { 'content-type': reply.headers.get('content-type') ?? '' })
      answer.end(Buffer.from(await reply.arrayBuffer()))
    }).listen(port + 3)
    const phone = await take(port + 2)
    try {
      await phone.open(`http://localhost:${port + 3}/`)
      await shopperOn(phone).see('搜索')
      expect(isLost).toBe(true)
    } finally {
      await phone.close()
      line.close()
    }
  })

  test(`${name}: the app starts twice, shows goods, comes back from a web page, and pays`, async () => {
    const phone = await take(port + 2)
    const { see, tapTo, tick, restart, goOnWithin, fill, follow, pressBack } = shopperOn(phone)
    try {
      await phone.open(`http://localhost:${port}/icon.svg`)
      await phone.run(withoutGuides)
      await phone.open(`http://localhost:${port}/`)
      await see('搜索')
      await restart()
      await tapTo('我的', '立即登录/注册')
      await tapTo('立即登录/注册', '请输入手机号')
      await fill('请输入手机号', '13800001111')
      await fill('验证码', '8888')
      await tick('查看并同意')
      await tapTo('登录领专属福利', '设置')

      await follow(`vo://mall/goods_detail?pid=${cheap?.pid}`)
      await see('立即购买')
      await follow(`vo://mall/http?url=http://localhost:${port + 1}/`)
      for (let pages = 0; pages < 3; pages++) await goOnWithin('localhost')
      await see('从localhost打开')
      await pressBack()

      await tapTo('立即购买', '确认选择')
      await tapTo('确认选择', '提交订单')
      for (const notice of ['澄岫市集代购无法', '商品在到达', '由于海淘', '确保您购买']) await tick(notice)
      await tapTo('提交订单', '立即支付')
      await tapTo('立即支付', '支付成功')
    } finally {
      await phone.close()
    }
  })
}
