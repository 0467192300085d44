import { type Browser, type CDPSession, devices } from '@playwright/test'

/** Writes into the page's URL when the first items came into view above the tab bar, and when all pictures in view had loaded. */
const watchForGoods = () => {
  // The app's items are list items with a picture. Those of the baseline page are only text.
  const goods = 'li:has(img), #app > div > h3'
  const reportOnceLoaded = (goodsAt: number) => {
    const pictures = [...document.querySelectorAll<HTMLImageElement>('img[src*="/picture/"]')].filter((picture) => {
      const { top, left, width } = picture.getBoundingClientRect()
      return width > 0 && top < innerHeight - 50 && left < innerWidth
    })
    if (pictures.every(({ complete }) => complete)) location.hash = `shown-${goodsAt}-${performance.now()}`
    else setTimeout(reportOnceLoaded, 25, goodsAt)
  }
  let inView = 0
  const views = new IntersectionObserver(
    (changes) => {
      for (const { isIntersecting, time } of changes) if (isIntersecting && ++inView === 3) reportOnceLoaded(time)
    },
    { rootMargin: '0px 0px -50px' },
  )
  new MutationObserver(() => {
    for (const found of document.querySelectorAll(goods)) views.observe(found)
  }).observe(document, { childList: true, subtree: true })
}

const { viewport, deviceScaleFactor, userAgent } = devices['Pixel 7']

/** A phone on mobile data: a processor four times as slow, 10 Mbit/s, and 60 ms for each response. */
const phone = {
  'Emulation.setDeviceMetricsOverride': { ...viewport, deviceScaleFactor, mobile: true },
  'Emulation.setUserAgentOverride': { userAgent },
  'Emulation.setCPUThrottlingRate': { rate: 4 },
  'Network.enable': {},
  'Network.emulateNetworkConditions': {
    offline: false,
    latency: 60,
    downloadThroughput: 1_250_000,
    uploadThroughput: 1_250_000,
  },
  'Page.enable': {},
  'Page.addScriptToEvaluateOnNewDocument': { source: `(${watchForGoods})()` },
}

async function send(session: CDPSession, sessionId: string, method: string, params: object) {
  const done = new Promise<void>((resolve) => {
    const listener = ({ message }: { message: string }) => {
      if (JSON.parse(message).id !== 1) return
      session.off('Target.receivedMessageFromTarget', listener)
      resolve()
    }
    session.on('Target.receivedMessageFromTarget', listener)
  })
  await session.send('Target.sendMessageToTarget', { sessionId, message: JSON.stringify({ id: 1, method, params }) })
  await done
}

/**
 * Measures a first start on a phone, and a later one. The test runner doesn't know of these pages: it would listen to them, and
 * the browser would then read the code again for each line that it logs and each picture that it requests.
 */
export async function timesToGoods(browser: Browser, url: string) {
  const session = await browser.newBrowserCDPSession()
  await session.send('Target.setDiscoverTargets', { discover: true })
  const { browserContextId } = await session.send('Target.createBrowserContext')
  const times: { goods: number; pictures: number }[] = []
  for (let start = 0; start < 2; start++) {
    const { targetId } = await session.send('Target.createTarget', { url: 'about:blank', browserContextId })
    const { sessionId } = await session.send('Target.attachToTarget', { targetId })
    const shown = new Promise<(typeof times)[number]>((resolve) =>
      session.on('Target.targetInfoChanged', ({ targetInfo }) => {
        const [, goods, pictures] = targetInfo.url.match(/#shown-([\d.]+)-([\d.]+)/) ?? []
        if (targetInfo.targetId === targetId && goods) resolve({ goods: Number(goods), pictures: Number(pictures) })
      }),
    )
    for (const [method, params] of Object.entries({ ...phone, 'Page.navigate': { url } }))
      await send(session, sessionId, method, params)
    times.push(await shown)
    // Let the app finish its work after the first screen, so that the next start finds everything stored.
    await new Promise((resolve) => setTimeout(resolve, 4000))
    await session.send('Target.closeTarget', { targetId })
  }
  await session.send('Target.disposeBrowserContext', { browserContextId })
  await session.detach()
  return times
}
