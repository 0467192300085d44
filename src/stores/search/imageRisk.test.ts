import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openAiSocket } from '~/api/client/sockets'
import type { RemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from '../config/remoteConfig'
import { imageRisk } from './imageRisk'

vi.mock(import('~/api/client/sockets'), () => ({ openAiSocket: vi.fn() }))
vi.mock(import('../statistics'), () => ({ sendStatRecord: vi.fn() }))

/** Simulates the AI host: records the pictures that it is asked about, and responds as the test says. */
class Host {
  readonly asked: string[][] = []
  opened = 0
  closed = 0
  private listener?: (text: string) => void

  open = async () => {
    this.opened++
    return {
      on: (_: string, listener: (text: string) => void) => {
        this.listener = listener
      },
      off: () => {
        this.listener = undefined
      },
      emit: (_: string, text: string) => this.asked.push(Object.keys(JSON.parse(text).urls)),
      close: () => this.closed++,
    }
  }

  say = (code: number, pid?: string) => this.listener?.(JSON.stringify({ code, pid }))
}

let host: Host
let number = 0
let leavings: (() => void)[] = []
const goods = (more = {}) => ({ pid: `goods-${++number}`, site_id: '3', img_sign: 'sign', pimg: `/${number}.webp`, ...more })
const settled = () => vi.advanceTimersByTimeAsync(0)

function show(list: ReturnType<typeof goods>[]) {
  leavings.push(...list.map(imageRisk.watch))
  return settled()
}

function leave() {
  for (const stop of leavings) stop()
  leavings = []
}

beforeEach(() => {
  vi.useFakeTimers()
  host = new Host()
  vi.mocked(openAiSocket).mockImplementation(host.open as never)
  remoteConfig.config = { risk: { search_img_check: { sites: ['3'] } } } as RemoteAppConfig
})
afterEach(async () => {
  leave()
  await vi.runAllTimersAsync()
  vi.useRealTimers()
})

test('pictures are checked four at a time, and only risky ones are hidden', async () => {
  const list = Array.from({ length: 10 }, () => goods())
  const ids = list.map(({ pid }) => pid)
  await show(list)
  expect(host.asked).toEqual([ids.slice(0, 4)])
  host.say(3000, ids[0])
  host.say(3002, ids[1])
  for (const _ of [1, 2, 3]) {
    host.say(3004)
    await settled()
  }
  expect(host.asked).toEqual([ids.slice(0, 4), ids.slice(4, 8), ids.slice(8)])
  expect(list.filter(imageRisk.isRisky)).toEqual([list[1]])
  expect([host.opened, host.closed]).toEqual([1, 0])
  leave()
  expect(host.closed).toBe(1)
})

test('only visible, checkable pictures without a result are sent to the host', async () => {
  const knownGoods = goods()
  await show([knownGoods])
  host.say(3001, knownGoods.pid)
  host.say(3004)
  await show([knownGoods, goods({ site_id: '4' }), goods({ img_sign: '' })])
  show([goods()])
  leave()
  await settled()
  expect(host.asked).toEqual([[knownGoods.pid]])
  expect(imageRisk.isRisky(knownGoods)).toBe(true)
})

test('a picture that the back end suspects is hidden until the host clears it', async () => {
  const [clean, doubted] = [goods({ has_risk: true }), goods({ has_risk: true, site_id: '4' })]
  await show([clean, doubted])
  expect([clean, doubted].map(imageRisk.isRisky)).toEqual([true, true])
  host.say(3000, clean.pid)
  expect([clean, doubted].map(imageRisk.isRisky)).toEqual([false, true])
})

test('after 400 results, clean pictures are checked again, and risky ones stay hidden', async () => {
  const [clean, risky] = [goods(), goods()]
  await show([clean, risky])
  host.say(3002, risky.pid)
  host.say(3000, clean.pid)
  for (let other = 0; other < 400; other++) host.say(3000, `other-${other}`)
  host.say(3004)
  await show([clean, risky])
  expect(host.asked).toEqual([[clean.pid, risky.pid], [clean.pid]])
  expect(imageRisk.isRisky(risky)).toBe(true)
})

test('a risky picture is also hidden where only its URL is sent', async () => {
  const [clean, risky] = [goods(), goods()]
  await show([clean, risky])
  host.say(3002, risky.pid)
  host.say(3000, clean.pid)
  expect([clean, risky].map(({ pimg }) => imageRisk.isRisky({ pimg }))).toEqual([false, true])
})

test('if the host does not respond, the next pictures use a new connection', async () => {
  const list = Array.from({ length: 5 }, () => goods())
  await show(list)
  host.say(3001, list[0]?.pid)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(host.asked).toHaveLength(2)
  expect([host.opened, host.closed]).toEqual([2, 1])
  expect(list.map(imageRisk.isRisky)).toEqual([true, false, false, false, false])
})
