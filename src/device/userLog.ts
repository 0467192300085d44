import { now, phoneTime, twoDigits } from './clock'
import { files } from './files'
import { foreground } from './foreground'

/** When the current file is full, it replaces the earlier one. */
const fileNames = { earlier: 'user_log_earlier.txt', current: 'user_log.txt' }
/** In bytes. */
const fileLimit = 1_000_000
const ageLimit = 7 * 86_400_000

/** '0' if no user is signed in. Never returns an id, since the log may leave the phone. */
export const userLogSettings = { user: () => '0' }

/** Deletes files that were written long ago. */
export async function openUserLog() {
  foreground.onLeave(writeFile)
  try {
    for (const name of Object.values(fileNames)) {
      const file = await files.read(name)
      if (file && phoneTime() - file.lastModified >= ageLimit) await files.remove(name)
    }
  } catch (error) {
    console.warn('openUserLog error:', error)
  }
}

/** The user can send the log to us. Never fails. */
export function writeUserLog(message: string, error?: unknown) {
  const entry = formatLogEntry(`user_id=${userLogSettings.user()}\n${message}`, error, new Date(now()))
  console.debug(entry)
  const latestEntries = (readLatest() + entry).slice(-latestLimit)
  storeLatest(latestEntries)
  if (latestEntries.length > latestLimit / 2 && performance.now() - fileWrittenAt > fileInterval) void writeFile()
}

export const logErrorToUserLog = (error: unknown) => writeUserLog('', error)

export const clearUserLog = () =>
  inTurn(async () => {
    storeLatest('')
    for (const name of Object.values(fileNames)) await files.remove(name)
  }).catch(logErrorToUserLog)

/** Empty if nothing was ever written. */
export const readUserLog = () =>
  inTurn(async () => {
    const texts = Object.values(fileNames).map(async (name) => (await files.read(name))?.text())
    return (await Promise.all(texts)).join('') + readLatest()
  })

/**
 * The latest entries, which no file has yet. The browser's storage has them at once, so that a crash loses none. A file is copied
 * whole for each change, so it gets them only now and then.
 */
const latestName = 'user_log_latest'
const latestLimit = 100_000
/** The latest entries if the browser can't store them. */
let unstored = ''

function readLatest() {
  try {
    return localStorage.getItem(latestName) ?? unstored
  } catch {
    return unstored
  }
}

function storeLatest(entries: string) {
  try {
    localStorage.removeItem(latestName)
    localStorage.setItem(latestName, entries)
  } catch {
    unstored = entries
  }
}

/** In milliseconds. */
const fileInterval = 30_000
let fileWrittenAt = Number.NEGATIVE_INFINITY

/** The app's windows share the files. */
const inTurn = <T>(act: () => Promise<T>): Promise<T> => globalThis.navigator?.locks?.request('user_log', act) ?? act()

const writeFile = () =>
  inTurn(async () => {
    fileWrittenAt = performance.now()
    const entries = readLatest()
    if (!entries) return
    const { earlier, current } = fileNames
    const file = await files.read(current)
    const isFull = file && file.size >= fileLimit
    if (isFull) await files.write(earlier, file)
    await files.write(current, new Blob([isFull || !file ? '' : file, entries]))
    storeLatest(readLatest().replace(entries, ''))
  }).catch((error) => console.warn('writeUserLog error:', error))

/** Chrome writes `at open (URL:1:2)`, Safari and Firefox `open@URL:1:2`. */
const isFrame = /^at |@.*:\d+:\d+$/

const line = (left: string, stroke: string) => left + stroke.repeat(119)

function framesOf(error: unknown) {
  const stack = (error instanceof Error ? error : new Error()).stack ?? ''
  const frames = stack.split('\n').map((frame) => frame.trim())
  const ownFrames = frames.filter((frame) => isFrame.test(frame) && !frame.includes('userLog'))
  return ownFrames.slice(0, error === undefined ? 2 : 8).map((frame, index) => `#${index}   ${frame}`)
}

function momentText(time: Date) {
  const date = [time.getFullYear(), twoDigits(time.getMonth() + 1), twoDigits(time.getDate())].join('-')
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')
  return `${date} ${clock}.${String(time.getMilliseconds()).padStart(3, '0')}`
}

function formatLogEntry(message: string, error: unknown, time: Date) {
  const blocks = [
    error === undefined ? [] : textOf(error).split('\n'),
    framesOf(error),
    [momentText(time)],
    message.split('\n').map((text) => `👾 ${text}`),
  ]
  const blockTexts = blocks
    .filter((block) => block.length)
    .map((block) => block.map((text) => `│ ${withoutSecrets(text)}\n`).join(''))
  return `${line('┌', '─')}\n${blockTexts.join(`${line('├', '┄')}\n`)}${line('└', '─')}\n`
}

/**
 * A syntax error quotes the text that couldn't be parsed. That may be anything the app has stored, so only the error's name is
 * logged.
 */
const textOf = (error: unknown) => (error instanceof SyntaxError ? error.name : String(error))

/** For logs, since the rest of a URL may name the user. */
export const withoutQuery = (url = '') => url.replace(/[?#].*/s, '')

/** Parameters of URLs may be keys, signatures, or ids of the device and the user. */
const withoutSecrets = (text: string) =>
  text.replace(/(\b(?:user_key|sign|devid|android_id|devtoken|mobile|captcha|cookie|uid|w)|[?&][^=\s]+)=[^&\s"']*/gi, '$1=…')
