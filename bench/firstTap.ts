import { readdirSync, readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { chromium, devices, expect, test } from '@playwright/test'
import { goods } from '../backend/catalogue/goods.ts'
import { findBrowser } from '../e2e/programs.js'
import { median, report, skipGuides, slowed } from './measure.ts'
import { downRate, roundTrip, servePhone, trustFlag } from './phoneConnection.ts'

/** Gzipped bytes of the built files that an item's page needs and the browser doesn't have yet. */
function missingBytes(folder: string, known: Set<string>) {
  const names = readdirSync(folder)
  const needed = new Set<string>()
  const add = (name: string) => {
    if (needed.has(name)) return
    needed.add(name)
    for (const [, other = ''] of readFileSync(`${folder}/${name}`, 'utf8').matchAll(/\bfrom\s*["'`]\.\/([^"'`]+)["'`]/g))
      add(other)
  }
  for (const name of names) if (/^(index|home|goods)-.*\.js$/.test(name)) add(name)
  const missing = [...needed].filter((name) => !known.has(`/assets/${name}`))
  return missing.reduce((sum, name) => sum + gzipSync(readFileSync(`${folder}/${name}`)).length, 0)
}

/**
 * Runs in the page. Taps the first item as soon as it shows, unless a link opens one. Returns when that was, and when the item
 * could be bought.
 */
async function openItem(isTapped: boolean) {
  const frame = () => new Promise(requestAnimationFrame)
  const now = () => performance.timeOrigin + performance.now()
  const firstItem = () =>
    [...document.querySelectorAll('#app > :not(.snapshot) li:has(img)')].find((item) => {
      const { top, left, right, width } = item.getBoundingClientRect()
      return width && top > 60 && top < innerHeight - 60 && left >= 0 && right <= innerWidth && item.querySelector('h3')
    })
  let tappedAt = performance.timeOrigin
  if (isTapped) {
    while (!firstItem()) await frame()
    await frame()
    tappedAt = now()
    firstItem()?.querySelector<HTMLElement>('button, a, .tappable')?.click()
  }
  const page = () => [...document.querySelectorAll('#app .page')].slice(1).at(-1)
  while (!/立即购买|出价竞拍|我要还价|立即出价/.test(page()?.textContent ?? '')) await frame()
  await frame()
  return { tappedAt, shownAt: now() }
}

/**
 * Opens the app as a first visitor does. Returns how long the item took, and the least that the connection allows, in
 * milliseconds.
 */
async function timeToItem(port: number, link = '') {
  const connection = await servePhone(port)
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: [trustFlag],
  })
  const page = await browser.newPage(devices['Pixel 7'])
  await skipGuides(page)
  await slowed(page)
  await page.addInitScript(`window.opened = (${openItem})(${!link})`)
  await page.goto(`${connection.url}/${link}`, { waitUntil: 'commit' })
  const { tappedAt, shownAt } = await page.evaluate<Awaited<ReturnType<typeof openItem>>>('opened')
  await browser.close()
  connection.close()
  const item = connection.responses.find(({ url }) => url.includes('/Goods/detail'))
  expect(item).toBeDefined()
  const known = new Set(connection.responses.filter(({ at }) => at < tappedAt).map(({ url }) => url))
  const bytes = missingBytes(`dist/${port}/assets`, known) + (item?.bytes ?? 0)
  // A start also connects, agrees on a key and loads the page, each in a round trip.
  return { took: shownAt - tappedAt, least: (link ? 4 : 1) * roundTrip + (1000 * bytes) / downRate }
}

test('phone', async ({ baseURL }) => {
  const port = Number(new URL(baseURL ?? '').port)
  const { pid } = goods.find(({ stock, auction }) => stock > 0 && !auction) ?? {}
  const link = `?link=${encodeURIComponent(`vo://mall/goods_detail?pid=${pid}`)}`
  for (const [name, start, goal] of [
    ['From a first tap on an item to its page, on a phone’s connection', '', '1.5 or less'],
    ['From a start by a link to an item', link, '2 or less'],
  ] as const) {
    const runs: Awaited<ReturnType<typeof timeToItem>>[] = []
    for (let run = 0; run < 7; run++) runs.push(await timeToItem(port, start))
    const [took, least] = [median(runs.map((run) => run.took)), median(runs.map((run) => run.least))]
    report(name, `${(took / least).toFixed(2)} of the least (${Math.round(took)} : ${Math.round(least)} ms)`, goal)
  }
})
