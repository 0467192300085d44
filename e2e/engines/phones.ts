import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, writeFileSync } from 'node:fs'
import { connect, type Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { chromium } from '@playwright/test'
import { freePort, program } from '../machine.ts'

/** The few commands that the tests need, which each engine supports. */
export interface Phone {
  open: (url: string) => Promise<unknown>
  /** Runs the text of a function in the page, and returns what that returns. */
  run: (script: string, ...args: unknown[]) => Promise<unknown>
  tap: (x: number, y: number) => Promise<unknown>
  close: () => Promise<unknown>
}

type Command = (name: string, params?: object) => Promise<unknown>

async function untilUp<Result>(ask: () => Promise<Result>): Promise<Result> {
  for (let tries = 0; tries < 100; tries++) {
    const result = await ask().catch(() => undefined)
    if (result !== undefined) return result
    await wait(200)
  }
  return ask()
}

const start = (path: string, args: string[]) => spawn(path, args, { stdio: 'ignore', detached: true })
/** Ends a program and all its child processes. */
const end = ({ pid }: ChildProcess) => pid && process.kill(-pid)

/** Firefox and WebKit accept the same commands. */
const phoneOf = (command: Command, close: Phone['close']): Phone => ({
  open: (url) => command('Navigate', { url }),
  run: (script, ...args) => command('ExecuteScript', { script, args }),
  tap: (x, y) => {
    const place = { x: Math.round(x), y: Math.round(y) }
    const actions = [
      { type: 'pointerMove', ...place },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ]
    return command('PerformActions', { actions: [{ type: 'pointer', id: 'finger', actions }] })
  },
  close,
})

const size = { x: 0, y: 0, width: 480, height: 930 }

/** Safari's engine, controlled by the W3C's protocol for browsers. */
async function webkit() {
  const driver = program('WebKitWebDriver', 'On Debian: apt-get install webkit2gtk-driver')
  const screen = program('xvfb-run', 'On Debian: apt-get install xvfb')
  const port = await freePort()
  const running = start(screen, ['-a', driver, `--port=${port}`])
  const ask = async (path: string, body: object) => {
    const response = await fetch(`http://127.0.0.1:${port}/session${path}`, { method: 'POST', body: JSON.stringify(body) })
    const { value } = (await response.json()) as { value: { error?: string; message?: string; sessionId: string } }
    if (value?.error) throw new Error(`${value.error}: ${value.message}`)
    return value
  }
  const { sessionId } = await untilUp(() => ask('', { capabilities: {} }))
  const paths: Record<string, string> = { Navigate: 'url', ExecuteScript: 'execute/sync', PerformActions: 'actions' }
  await ask(`/${sessionId}/window/rect`, size)
  return phoneOf(
    (name, params = {}) => ask(`/${sessionId}/${paths[name]}`, params),
    async () => end(running),
  )
}

/** Firefox, controlled by its own protocol: each message is a list, after its length. */
async function firefox() {
  const path = program('firefox-esr', 'On Debian: apt-get install firefox-esr')
  const port = await freePort()
  const profile = mkdtempSync(join(tmpdir(), 'firefox-'))
  writeFileSync(join(profile, 'user.js'), `user_pref("marionette.port", ${port});`)
  const running = start(path, ['--marionette', '--headless', '--no-remote', '--profile', profile])
  const socket = await untilUp(
    () =>
      new Promise<Socket>((resolve, reject) => {
        const made: Socket = connect(port, '127.0.0.1', () => resolve(made)).on('error', reject)
      }),
  )
  const waiting = new Map<number, (error: { message: string } | null, result: { value?: unknown } | null) => void>()
  let buffered = Buffer.alloc(0)
  socket.on('data', (data) => {
    buffered = Buffer.concat([buffered, data as Buffer])
    for (;;) {
      const from = buffered.indexOf(':') + 1
      const to = from + Number(buffered.subarray(0, from - 1))
      if (!from || buffered.length < to) return
      const message = JSON.parse(buffered.subarray(from, to).toString())
      buffered = buffered.subarray(to)
      if (Array.isArray(message)) waiting.get(message[1])?.(message[2], message[3])
    }
  })
  let count = 0
  const command: Command = (name, params = {}) =>
    new Promise((resolve, reject) => {
      const message = JSON.stringify([0, ++count, `WebDriver:${name}`, params])
      waiting.set(count, (error, result) => (error ? reject(new Error(error.message)) : resolve(result?.value)))
      socket.write(`${Buffer.byteLength(message)}:${message}`)
    })
  await command('NewSession')
  await command('SetWindowRect', size)
  return phoneOf(command, async () => end(running))
}

/** The web view of an Android phone that no longer gets updates. */
async function oldChromium(): Promise<Phone> {
  const hint = 'Unpack the one of @sparticuz/chromium 111 outside this folder, and name its file in OLD_CHROMIUM.'
  const browser = await chromium.launch({ executablePath: program('old-chromium', hint) })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
  return {
    open: (url) => page.goto(url),
    run: (script, ...args) => page.evaluate(`(function () { ${script} }).apply(null, ${JSON.stringify(args)})`),
    tap: (x, y) => page.touchscreen.tap(x, y),
    close: () => browser.close(),
  }
}

export const phones = { WebKit: webkit, Firefox: firefox, 'an old Chromium': oldChromium }
