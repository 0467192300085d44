// Writes dist/operations.json, an OpenAPI description of the back end: `npm run operations`. It says what the app asks and reads,
// according to src/api/, and what the mock back end sends, according to the tests. These tests fail if the two differ.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { get, postQuietly } from '~/api/client/request'
import { getFromAi, postToAi } from '~/api/search/aiHost'
import type { Summary } from '~backend/exchanges'
import { describeOperation, openApi, type RecordedResponse } from './openapi'
import { joined, schemaOf } from './readers'
import { operations } from './source'

vi.mock('~/api/client/read', () => import('./readers'))
vi.mock('~/api/client/color', () => import('./readers'))
vi.mock(import('~/api/client/request'), { spy: true })
vi.mock(import('~/api/search/aiHost'), { spy: true })

const readJson = (file: string) => JSON.parse(readFileSync(file, 'utf8'))
function byPath<Item extends { path: string }>(items: Item[]) {
  const paths = new Map<string, Item[]>()
  for (const item of items) paths.set(item.path, [...(paths.get(item.path) ?? []), item])
  return paths
}

const load = import.meta.glob<object>(['../../src/api/*/*.ts', '!../../src/api/client/*', '!**/*.test.ts'])
const api: Record<string, unknown> = Object.assign({}, ...(await Promise.all(Object.values(load).map((load) => load()))))
/** Adds the codes to comments that name them, such as `orderHolds`, since readers of the description don't see the code. */
const withCodes = (key: string, value: unknown) =>
  key === 'description' && typeof value === 'string'
    ? value.replace(/`(\w+)[\w.]*`/g, (text, name) => {
        const codes = JSON.stringify(api[name]) ?? '{}'
        return codes === '{}' ? text : `${text} ${codes}`
      })
    : value

/** What reads the responses of each operation. Some have several readers. */
const readers = byPath(
  [get, postQuietly, getFromAi, postToAi].flatMap((make) => vi.mocked(make).mock.calls.map(([path, read]) => ({ path, read }))),
)

mkdirSync('dist/exchanges', { recursive: true })
/** Files of tests that still exist. */
const files = readdirSync('dist/exchanges').filter((file) => existsSync(decodeURIComponent(file.replace(/\.json$/, ''))))
/** What the unit tests have asked, and the responses. */
const exchanges = byPath<Summary>(files.flatMap((file) => readJson(`dist/exchanges/${file}`)))

const recording = `dist/first-order-${process.env.PORT ?? 4173}.har`
const { entries } = existsSync(recording) ? readJson(recording).log : { entries: [] }
/** The responses in the end-to-end test of a first order. */
const firstOrder = byPath(
  (entries as Entry[]).flatMap(({ request, response }): RecordedResponse[] => {
    const path = new URL(request.url).pathname.replace(/^\/host\/[^/]+/, '')
    if (!operations.has(path)) return []
    const sent = JSON.parse(response.content.text)
    const tab = request.queryString.find(({ name }) => name === 'order_status')?.value
    return [{ path, status: tab ?? sent.data?.order_status, response: sent }]
  }),
)
interface Entry {
  request: { url: string; queryString: { name: string; value: string }[] }
  response: { content: { text: string } }
}

/** What the mock back end sends and the app doesn't read. */
const differences = new Set<string>()

const described = [...new Set([...firstOrder.keys(), ...operations.keys()])].flatMap((path) => {
  const operation = operations.get(path)
  const sent = exchanges.get(path)
  if (!operation || !sent) return []
  const read = joined((readers.get(path) ?? []).map(({ read }) => schemaOf(read)))
  return [[path, describeOperation({ ...operation, path, read, sent, recorded: firstOrder.get(path) ?? [] }, differences)]]
})
writeFileSync(`dist/operations.${process.pid}`, JSON.stringify({ ...openApi, paths: Object.fromEntries(described) }, withCodes))
renameSync(`dist/operations.${process.pid}`, 'dist/operations.json')

test('the mock back end sends what the app reads', () => {
  expect([...differences]).toEqual([])
})

test('each operation of the app is asked by a unit test, and no other one', () => {
  // Panels that stand for other apps ask some more.
  const asked = [...exchanges.keys()].filter((path) => !/^\/(Friend|Payer|Robot)\//.test(path))
  expect(asked.sort()).toEqual([...operations.keys()].sort())
})
