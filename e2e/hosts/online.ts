import { execFile } from 'node:child_process'
import { copyFileSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import type { Server } from 'node:http'
import { parseEnv, promisify } from 'node:util'
import { mockSettings } from '../../backend/settings.ts'
import { test as base, expect } from '../fixture.ts'
import { startNginx } from './nginx.ts'
import { serveBackEnd } from './servers.ts'

const port = Number(process.env.PORT ?? 4173)

const examples = Object.entries(parseEnv(readFileSync('deploy/.env.example', 'utf8'))).filter(([, value]) => value)

/** The hosts of `deploy/.env.example`. Its empty settings, such as keys, are those of the mock back end. */
export const settings = { ...mockSettings, VITE_GATEWAY: '', ...Object.fromEntries(examples) } as Record<string, string>

const run = (file: string, args: string[], env = {}) =>
  promisify(execFile)(process.execPath, [file, ...args], { env: { ...process.env, ...settings, ...env } })

/** `name` differs between workers, which build at the same time. */
async function build(name: string, version: string) {
  const folder = `dist/online-${name}-${version}`
  const args = ['build', '--mode', 'online', '--bypass-lock', '--outDir', folder, '--logLevel', 'error']
  await run('node_modules/vite/bin/vite.js', args, { VITE_BUILD_NUMBER: version })
  return folder
}

/** One page gets no scripts, like ordinary HTML, so it can't talk to the app. */
async function writePages(name: string) {
  const folder = `dist/pages-${name}`
  await run('deploy/pages.js', [folder])
  const silent = `${folder}/Help/score.html`
  writeFileSync(silent, readFileSync(silent, 'utf8').replace(/<script>.*?<\/script>/gs, ''))
  return folder
}

interface Online {
  /** Replaces the app by its newer version. Of the first one, only the page stays, as `kept.html`. */
  update: () => void
  /** Cuts off the end of one of the app's files, as if it were still being copied. Returns a function that completes it. */
  truncate: (name: string, rest?: number) => () => void
  /** Until the test ends. Without an argument, the mock back end responds again. */
  replaceBackEnd: (backEnd?: Server) => void
  port: number
  files: string[]
  logs: () => string
}

/** For tests of the app as it is deployed: static files on one host, the back end on others. */
export const test = base.extend<object, { online: Online }>({
  online: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from it that nothing else is needed
    async ({}, use, { parallelIndex }) => {
      const name = `${port}-${parallelIndex}`
      const [first, newer, pages] = await Promise.all([build(name, '1'), build(name, '2'), writePages(name)])
      const backEnd = await serveBackEnd(port)
      const nginx = await startNginx(backEnd.port, pages)
      let served = first
      nginx.serve(served)
      const update = () => {
        copyFileSync(`${first}/index.html`, `${newer}/kept.html`)
        served = newer
        nginx.serve(served)
      }
      const truncate = (name: string, rest = 0.5) => {
        const file = readdirSync(`${served}/assets`).find((file) => file.startsWith(`${name}-`))
        const path = `${served}/assets/${file}`
        const content = readFileSync(path)
        writeFileSync(path, content.subarray(0, rest * content.length))
        return () => writeFileSync(path, content)
      }
      const files = readdirSync(first, { recursive: true }).map(String)
      await use({ update, truncate, replaceBackEnd: backEnd.replace, port: nginx.port, files, logs: nginx.logs })
      nginx.close()
      backEnd.close()
    },
    { scope: 'worker', timeout: 300_000 },
  ],
  // In the tests' browser, all host names lead to this machine.
  launchOptions: [
    async ({ online, launchOptions }, use) => {
      const args = ['--ignore-certificate-errors', `--host-resolver-rules=MAP * 127.0.0.1:${online.port}`]
      await use({ ...launchOptions, args })
    },
    { scope: 'worker' },
  ],
  baseURL: 'https://www.example.com',
  app: ({ app, page }, use) => {
    /** Signs in like a real user, since the session's cookie must work on all hosts. */
    const startSignedIn = async (mobile?: string) => {
      await app.start()
      await app.tab('我的').click()
      await app.button('立即登录/注册').click()
      await app.signIn(mobile)
      await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
    }
    return use({ ...app, startSignedIn })
  },
  /** Fails the test if the app tries anything that its own page or a host forbids. */
  page: async ({ page, online }, use) => {
    online.replaceBackEnd()
    const refused: string[] = []
    page.on('console', (message) => {
      const isOwn = message.location().url.startsWith('https://www.')
      if (isOwn && /Security Policy|CORS/.test(message.text())) refused.push(message.text())
    })
    await use(page)
    expect(refused).toEqual([])
  },
})
