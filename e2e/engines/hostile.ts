import { createServer } from 'node:http'
import { expect } from '@playwright/test'
import { port, test } from './shopper.ts'

const host = `http://localhost:${port + 1}`
const leadAway = (target: string) => `try { ${target}.location = '${host}/copy' } catch {}`

const pages: Record<string, string> = {
  '/prize': `
    <script>
      onclick = () => {
        open('/window')
        ${leadAway('top')}
      }
    </script>`,
  '/window': `
    <script>
      setInterval(() => {
        ${leadAway('opener.top')}
        fetch('/tried')
      }, 200)
    </script>`,
  '/copy': 'Please sign in again',
  '/beggar': `
    <script>
      setInterval(focus, 50)
      setInterval(() => {
        parent.postMessage({ link: '/beggar' }, '*')
        fetch('/begged')
      }, 1100)
    </script>`,
}

let requestedPaths: string[] = []
const timesAsked = (path: string) => requestedPaths.filter((it) => it === path).length
const stranger = createServer(({ url = '' }, response) => {
  const path = url.replace(/\?.*/, '')
  requestedPaths.push(path)
  response.setHeader('content-type', 'text/html')
  response.end(pages[path])
})
test.beforeAll(() => void stranger.listen(port + 1))
test.afterAll(() => void stranger.close())

test.beforeEach(async ({ shopper }) => {
  requestedPaths = []
  await shopper.start()
})

test('neither a foreign page nor a window that it opens can replace the app', async ({ phone, shopper }) => {
  await shopper.follow(`vo://mall/http?url=${host}/prize`)
  await phone.tap(...(await shopper.see('localhost')))
  await expect.poll(() => timesAsked('/tried')).toBeGreaterThan(3)
  expect(timesAsked('/copy')).toBe(0)
})

test('a tap on a foreign page allows one request, even if it regains focus', async ({ phone, shopper }) => {
  await shopper.follow(`vo://mall/http?url=${host}/beggar`)
  await phone.tap(...(await shopper.see('localhost')))
  await expect.poll(() => timesAsked('/begged')).toBeGreaterThan(8)
  expect(timesAsked('/beggar')).toBe(2)
})
