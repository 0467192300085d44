import { test as base, expect } from '@playwright/test'
import { withoutGuides } from '../guides.ts'
import { type Phone, phones } from './phones.ts'

export const port = Number(process.env.PORT ?? 4173)

/** Returns the middle of the control with this name, if a finger could touch it there. */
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

/** Sets the text of a field, and fires the event that typing would. */
const fill = `
  const field = document.querySelector('[placeholder="' + arguments[0] + '"]')
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, arguments[1])
  field.dispatchEvent(new Event('input', { bubbles: true }))`

const isTicked = `
  const isMeant = (box) => [box.getAttribute('aria-label'), box.labels?.[0]?.textContent].some((text) => text?.trim().startsWith(name))
  const [name] = arguments
  return [...document.querySelectorAll('[type=checkbox]')].some((box) => box.checked && isMeant(box))`

/** The app must not be running, or it would overwrite this. */
const skipGuides = `Object.assign(localStorage, ${JSON.stringify(withoutGuides)})`

const shopperOn = (phone: Phone) => {
  /** Runs a script in the page. Resolves with `undefined` while another page is loading. */
  const ask = (script: string, ...args: unknown[]) => phone.run(script, ...args).catch(() => undefined)
  const shows = (name: string) => ask(placeOf, name)
  /** Waits until a control is visible and no longer moves. Returns its middle. */
  const see = async (name: string) => {
    let place: unknown
    const isStill = async () => {
      const placeBefore = place
      place = await ask(placeOf, name)
      return Boolean(place) && String(place) === String(placeBefore)
    }
    await expect.poll(isStill, { message: `${name} shows`, timeout: 30_000, intervals: [100] }).toBe(true)
    return place as [x: number, y: number]
  }
  /** Taps, and again if nothing happens, as users do on a slow phone. */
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
    shows,
    /** Taps until one of the next things shows. */
    tapTo: (name: string, ...next: string[]) => tapUntil(name, async () => (await Promise.all(next.map(shows))).some(Boolean)),
    tick: (name: string) => tapUntil(name, () => ask(isTicked, name)),
    /** Taps a link in a web page until the app has registered the next page. */
    goOnWithin: async (name: string) => {
      const stepsBefore = await steps()
      await tapUntil(name, async () => (await steps()) > stepsBefore)
    },
    start: async (home = `http://localhost:${port}`) => {
      await phone.open(`${home}/icon.svg`)
      await phone.run(skipGuides)
      await phone.open(`${home}/`)
      await see('搜索')
    },
    restart: async () => {
      await phone.run('window.isLeft = true; setTimeout(() => location.reload())')
      await expect
        .poll(() => ask("return !window.isLeft && Boolean(document.querySelector('#app > :not(.snapshot)'))"))
        .toBe(true)
    },
    fill: (field: string, text: string) => phone.run(fill, field, text),
    follow: (link: string) => phone.run("dispatchEvent(new CustomEvent('outsidelink', { detail: arguments[0] }))", link),
    /** Controls the mock back end, as `app.market` does in other tests. */
    market: (wishes: object) =>
      phone.run(
        "return fetch('/_market', { method: 'POST', headers: { 'content-type': 'application/json' }, body: arguments[0] }).then(({ status }) => status)",
        JSON.stringify(wishes),
      ),
    pressBack: () => phone.run('setTimeout(() => history.back())'),
  }
}

export interface Engine {
  engine: keyof typeof phones
}

export const test = base.extend<Engine & { phone: Phone; shopper: ReturnType<typeof shopperOn> }>({
  engine: ['WebKit', { option: true }],
  phone: async ({ engine }, use) => {
    const phone = await phones[engine]()
    await use(phone)
    await phone.close()
  },
  shopper: ({ phone }, use) => use(shopperOn(phone)),
})
