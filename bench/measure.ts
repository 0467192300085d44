import type { BrowserContext, Page } from '@playwright/test'
import { withoutGuides } from '../e2e/guides.ts'

export const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? Number.NaN

export const report = (measured: string, figure: string, goal: string) => console.log(`${measured}: ${figure} (goal: ${goal})\n`)

export async function slowed(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
}

export const skipGuides = (phone: Page | BrowserContext) =>
  phone.addInitScript((stored) => void Object.assign(localStorage, stored), withoutGuides)

/** Taps a visible card. Returns the milliseconds until its page is painted. */
async function openCard(place: number) {
  const frame = () => new Promise(requestAnimationFrame)
  const top = [...document.querySelectorAll('.page:not(.leaving)')].at(-1) ?? document
  const inView = () =>
    [...top.querySelectorAll<HTMLElement>('.scroller h3')].filter((name) => {
      const { top, bottom, left, right } = name.getBoundingClientRect()
      return top > 60 && bottom < innerHeight - 60 && left >= 0 && right <= innerWidth
    })
  while (!inView().length) await frame()
  const cards = inView()
  const card = cards[place % cards.length]
  const name = card?.textContent ?? ''
  const below = new Set(document.querySelectorAll('main h1, main h3'))
  const isShown = () =>
    [...document.querySelectorAll('main h1, main h3')].some((title) => !below.has(title) && title.textContent?.includes(name))
  const start = performance.now()
  card?.click()
  while (!isShown()) await frame()
  await frame()
  return performance.now() - start
}

/** Returns the milliseconds that each card took. */
export async function openCards(page: Page) {
  await slowed(page)
  const times: number[] = []
  for (let tap = 0; tap < 6; tap++) {
    times.push(await page.evaluate(openCard, tap))
    await page.waitForTimeout(2000)
    await page.goBack()
    await page.waitForTimeout(1000)
  }
  return times
}
