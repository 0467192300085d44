import { beforeEach, expect, test, vi } from 'vitest'

const sizeLimit = 10_000_000

beforeEach(() => vi.resetModules())

test('the log keeps early entries in order, without ids, keys or stored texts, as does the console', async () => {
  const debug = vi.spyOn(console, 'debug')
  const log = await import('./userLog')
  log.writeUserLog('first')
  await log.openUserLog()
  log.writeUserLog('网络异常', new Error('https://a.test/b?user_id=3141&user_key=0f0f&sign=abc&page=2'))
  try {
    JSON.parse('雨伞')
  } catch (error) {
    log.writeUserLog('preference search', error)
  }
  const text = await (await log.readUserLog())?.text()
  expect(text?.indexOf('first')).toBeLessThan(text?.indexOf('网络异常') ?? 0)
  expect(text).toContain('👾 user_id=0')
  expect(text).toContain('page=2')
  for (const shown of [text, debug.mock.calls.map(String).join()]) expect(shown).not.toMatch(/3141|0f0f|abc|雨伞/)
})

test.each([
  [sizeLimit, false],
  [sizeLimit - 1, true],
])('a log of %i bytes is kept: %s', async (length, isKept) => {
  const { files } = await import('./files')
  const log = await import('./userLog')
  await files.write('user_log.txt', 'x'.repeat(length))
  await log.openUserLog()
  log.writeUserLog('new')
  expect(((await log.readUserLog())?.size ?? 0) > length).toBe(isKept)
})

test('entries that a full phone refuses are written once there is space', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { files } = await import('./files')
  const log = await import('./userLog')
  await log.openUserLog()
  vi.spyOn(files, 'append').mockRejectedValueOnce(new DOMException('full', 'QuotaExceededError'))
  log.writeUserLog('while it is full')
  log.writeUserLog('afterwards')
  const text = await (await log.readUserLog())?.text()
  expect(text?.match(/while it is full|afterwards/g)).toEqual(['while it is full', 'afterwards'])
})

test('an entry contains the stack of an error, also in the format of Safari', async () => {
  const log = await import('./userLog')
  await log.openUserLog()
  const error = Object.assign(new Error('broken'), {
    stack: 'open@https://a.test/app.js:1:2\nhttps://a.test/app.js\n@https://a.test/app.js:3:4',
  })
  log.writeUserLog('in Safari', error)
  const text = await (await log.readUserLog())?.text()
  expect(text).toContain('│ #0   open@https://a.test/app.js:1:2\n│ #1   @https://a.test/app.js:3:4\n')
})
