import { beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => {
  vi.resetModules()
  localStorage.clear()
})

test('the log keeps early entries in order, without ids, keys or stored texts, as does the console', async () => {
  const debug = vi.spyOn(console, 'debug')
  const log = await import('./userLog')
  log.writeUserLog('first')
  await log.openUserLog()
  log.writeUserLog('网络异常', new Error('https://a.test/b?user_id=3141&user_key=0f0f&sign=abc'))
  log.writeUserLog('https://video.test/a.mp4?Expires=1800000000&x-signature=a0Bc%3D 视频加载失败')
  try {
    JSON.parse('雨伞')
  } catch (error) {
    log.writeUserLog('preference search', error)
  }
  const text = await log.readUserLog()
  expect(text).toMatch(/first.*网络异常/s)
  expect(text).toContain('👾 user_id=0')
  expect(text).toContain('https://video.test/a.mp4?Expires=…&x-signature=… 视频加载失败')
  for (const output of [text, debug.mock.calls.map(String).join()]) expect(output).not.toMatch(/3141|0f0f|abc|a0Bc|雨伞/)
})

/** Lets the user go to another app, and waits until the log is written. */
async function leave() {
  const { foreground } = await import('./foreground')
  foreground.leave()
  await (await import('./userLog')).readUserLog()
}

test('a crash loses no entry of the log', async () => {
  const { writeUserLog } = await import('./userLog')
  writeUserLog('just before it')
  vi.resetModules()
  const { readUserLog } = await import('./userLog')
  expect(await readUserLog()).toContain('just before it')
})

test('thousands of entries are written to the file together, and the last ones are kept', async () => {
  const { files } = await import('./files')
  const write = vi.spyOn(files, 'write')
  const log = await import('./userLog')
  for (let count = 1; count <= 3000; count++) log.writeUserLog(`entry ${count}.`)
  expect(await log.readUserLog()).toContain('entry 3000.')
  expect(write).toHaveBeenCalledOnce()
})

test('a full file of the log is kept until the next one is full, and for a week', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const { files } = await import('./files')
  await files.write('user_log_earlier.txt', 'the oldest entry')
  await files.write('user_log.txt', `the first entry${' '.repeat(1_000_000)}`)
  const log = await import('./userLog')
  await log.openUserLog()
  log.writeUserLog('the second entry')
  await leave()
  log.writeUserLog('the third entry')
  expect((await log.readUserLog()).match(/the \w+ entry/g)).toEqual(['the first entry', 'the second entry', 'the third entry'])
  expect((await files.read('user_log.txt'))?.size).toBeLessThan(5000)
  vi.setSystemTime(Date.now() + 8 * 86_400_000)
  await log.openUserLog()
  expect((await log.readUserLog()).match(/the \w+ entry/g)).toEqual(['the third entry'])
  vi.useRealTimers()
})

test('entries that a full phone refuses are written once there is space', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { files } = await import('./files')
  const log = await import('./userLog')
  await log.openUserLog()
  vi.spyOn(files, 'write').mockRejectedValueOnce(new DOMException('full', 'QuotaExceededError'))
  vi.stubGlobal('localStorage', undefined)
  log.writeUserLog('while it is full')
  await leave()
  log.writeUserLog('afterwards')
  expect((await log.readUserLog()).match(/while it is full|afterwards/g)).toEqual(['while it is full', 'afterwards'])
})

test('an entry contains the stack of an error, also in the format of Safari', async () => {
  const log = await import('./userLog')
  await log.openUserLog()
  const error = Object.assign(new Error('broken'), {
    stack: 'open@https://a.test/app.js:1:2\nhttps://a.test/app.js\n@https://a.test/app.js:3:4',
  })
  log.writeUserLog('in Safari', error)
  const text = await log.readUserLog()
  expect(text).toContain('│ #0   open@https://a.test/app.js:1:2\n│ #1   @https://a.test/app.js:3:4\n')
})
