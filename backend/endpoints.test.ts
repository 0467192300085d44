import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { regionGetCity, regionGetDistrict, regionGetProvince } from '~/api/account/region'
import { get } from '~/api/client/request'
import { aiSearchUploadImage, uploadUploadImage } from '~/api/content/upload'
import { ApiRequest } from './ApiRequest.ts'
import { runInMarket } from './catalogue/currentMarket.ts'
import { Refusal } from './endpoint.ts'
import { Market } from './market.ts'
import { placeOf } from './people/account/regions.ts'
import { newId } from './people/newId.ts'
import { operations } from './respond.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

const ask = <Data>(path: string, params: Record<string, string> = {}) =>
  get<Record<string, string>, Data>(path, (data) => data as Data)(params)

test('uploaded pictures are at the URL in the response, and guests and other files are refused', async () => {
  const cat = new File(['…'], 'cat.png', { type: 'image/png' })
  await expect(uploadUploadImage(cat)).rejects.toThrow('登录已失效')
  await signInAs('13800001110')
  const { key, url } = await uploadUploadImage(cat)
  expect(url).toBe(`/${key}`)
  expect(market.uploads.get(url)?.bytes.length).toBeGreaterThan(0)
  await expect(uploadUploadImage(new File(['<svg/>'], 'cat.svg', { type: 'image/svg+xml' }))).rejects.toThrow('只支持图片')
  // The search by picture has a host of its own, which responds with a text.
  expect(market.uploads.has(`/${await aiSearchUploadImage(new File(['…'], 'cat.png', { type: 'image/png' }))}`)).toBe(true)
  await expect(aiSearchUploadImage(new File(['…'], 'film.mp4', { type: 'video/mp4' }))).rejects.toThrow('网络请求失败')
})

test('each phone number has an account of its own', async () => {
  const signIn = (mobile: string) => ask<{ uid: number }>('/User/bindMobile', { mobile, captcha: '8888' })
  const phones = ['00000000000', '10000000000', '13800001111', '23800001111']
  const uids = await Promise.all(phones.map(async (phone) => (await signIn(phone)).uid))
  expect(Math.min(...uids)).toBeGreaterThan(0)
  expect(new Set(uids).size).toBe(phones.length)
  expect((await signIn('13800001111')).uid).toBe(uids[2])
})

test('after a restart, a phone number has the same user id in its browser, in any order of sign-ins', () => {
  const uidsIn = (browser: string, ...phones: string[]) => {
    const started = new Market(browser)
    return new Map(phones.map((phone) => [phone, runInMarket(started, () => started.signIn(phone)).shopper.uid]))
  }
  const uidsBefore = uidsIn('first', '13800001111', '13800001110')
  expect(uidsIn('first', '13800001110', '13800001111')).toEqual(uidsBefore)
  expect(uidsIn('second', '13800001111').get('13800001111')).not.toBe(uidsBefore.get('13800001111'))
})

test('no id is used again after a restart', async () => {
  const ids = Array.from({ length: 9000 }, newId)
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 1000 })
  onTestFinished(() => void vi.useRealTimers())
  const restarted = './people/newId.ts?restarted'
  const { newId: nextId }: typeof import('./people/newId.ts') = await import(restarted)
  expect(ids).not.toContain(nextId())
})

test('every province has cities, and they have districts', async () => {
  const provinces = await regionGetProvince({})
  expect(provinces.length).toBe(31)
  for (const province of provinces) {
    const [city] = await regionGetCity({ province_id: province.id })
    const [district] = await regionGetDistrict({ city_id: city?.id ?? 0 })
    expect(placeOf(district?.id ?? 0)).toMatchObject({ province: province.id, city: city?.id })
  }
})

test('paging through a site shows each of its goods once', async () => {
  const seen: string[] = []
  for (let max_id = 0, list: { pid: string }[] = [{ pid: '' }]; list.length > 0; ) {
    const page = await ask<{ list: { pid: string }[]; max_id: number }>('/Site/getGoodsListV1', {
      site_id: '8',
      max_id: String(max_id),
    })
    ;({ list, max_id } = page)
    seen.push(...list.map(({ pid }) => pid))
  }
  expect(seen.length).toBeGreaterThan(30)
  expect(new Set(seen).size).toBe(seen.length)
})

test('every operation of the app has an endpoint in the folder of the same name', () => {
  const contract = import.meta.glob<string>(
    ['/src/api/*/*.ts', '/backend/otherApps/*.ts', '!/src/api/client/*', '!**/*.test.ts'],
    { query: '?raw', import: 'default', eager: true },
  )
  const endpoints = import.meta.glob<string>('./endpoints/*/*.ts', { query: '?raw', import: 'default', eager: true })
  const pathsIn = (text: string) => text.match(/(?<=')\/[A-Z]\w*(\/\w+)+(?=')/g) ?? []
  const folders = new Map(
    Object.entries(endpoints).flatMap(([file, text]) => pathsIn(text).map((path) => [path, file.split('/')[2]])),
  )
  const requests = Object.entries(contract).flatMap(([file, text]) => pathsIn(text).map((path) => ({ file, path })))
  expect(requests.length).toBeGreaterThan(250)
  expect(requests.filter(({ path }) => !operations[path])).toEqual([])
  expect(requests.filter(({ file, path }) => file.startsWith('/src') && file.split('/')[3] !== folders.get(path))).toEqual([])
})

const fieldsAll = (text: string) => new Proxy({}, { get: () => text })

test.each(['', '[', '[null]', '{"a":1}', '-1', 'constructor'])(
  'no operation crashes if all fields of the request are: %s',
  async (text) => {
    for (const [path, operation] of Object.entries(operations)) {
      const { session } = runInMarket(market, () => market.signIn('13800001111'))
      const call = new ApiRequest(market, session, new Map(), text, 'mapi.mall.test')
      const error = await runInMarket(market, async () => operation(fieldsAll(text), call)).catch((thrown: unknown) => thrown)
      if (error instanceof Error) expect(error, path).toBeInstanceOf(Refusal)
    }
  },
)
