import { now, phoneTime, twoDigits } from './clock'
import { files } from './files'

const fileName = 'user_log.txt'
const sizeLimit = 10_000_000
const ageLimit = 7 * 86_400_000

/** '0' if no user is signed in. Never returns an id, since the log may leave the phone. */
export const userLogSettings = { user: () => '0' }

let isOpen = false
let waiting: string[] = []
let writing: Promise<void> = Promise.resolve()

export async function openUserLog() {
  try {
    const file = await files.read(fileName)
    if (file && (file.size >= sizeLimit || phoneTime() - file.lastModified >= ageLimit)) await files.remove(fileName)
    isOpen = true
    flush()
  } catch (error) {
    console.warn('openUserLog error:', error)
  }
}

/** The user can send the log to us. Never fails. */
export function writeUserLog(message: string, error?: unknown) {
  const entry = formatLogEntry(`user_id=${userLogSettings.user()}\n${message}`, error, new Date(now()))
  console.debug(entry)
  if (waiting.length < 500) waiting.push(entry)
  flush()
}

export const logErrorToUserLog = (error: unknown) => writeUserLog('', error)

export async function clearUserLog() {
  waiting = []
  await writing
  await files.remove(fileName).catch(logErrorToUserLog)
}

/** Undefined if nothing was ever written. */
export async function readUserLog() {
  flush()
  await writing
  return files.read(fileName)
}

function flush() {
  if (!isOpen || !waiting.length) return
  writing = writing.then(async () => {
    const entries = waiting
    const count = entries.length
    try {
      if (count) await files.append(fileName, entries.join(''))
      entries.splice(0, count)
    } catch (error) {
      // Entries that couldn't be stored wait for the next one, since a full phone may have space again by then.
      console.warn('writeUserLog error:', error)
    }
  })
}

/** Chrome writes `at open (URL:1:2)`, Safari and Firefox `open@URL:1:2`. */
const isFrame = /^at |@.*:\d+:\d+$/

const line = (left: string, stroke: string) => left + stroke.repeat(119)

function formatLogEntry(message: string, error: unknown, time: Date) {
  const stack = (error instanceof Error ? error : new Error()).stack ?? ''
  const frames = stack
    .split('\n')
    .map((frame) => frame.trim())
    .filter((frame) => isFrame.test(frame) && !frame.includes('userLog'))
    .slice(0, error === undefined ? 2 : 8)
    .map((frame, index) => `#${index}   ${frame}`)
  const date = `${time.getFullYear()}-${twoDigits(time.getMonth() + 1)}-${twoDigits(time.getDate())}`
  const clock = `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}:${twoDigits(time.getSeconds())}.${String(time.getMilliseconds()).padStart(3, '0')}`
  const blocks = [
    error === undefined ? [] : textOf(error).split('\n'),
    frames,
    [`${date} ${clock}`],
    message.split('\n').map((text) => `👾 ${text}`),
  ].filter((block) => block.length)
  const body = blocks.map((block) => block.map((text) => `│ ${withoutSecrets(text)}\n`).join('')).join(`${line('├', '┄')}\n`)
  return `${line('┌', '─')}\n${body}${line('└', '─')}\n`
}

/**
 * A syntax error quotes the text that couldn't be parsed. That may be anything the app has stored, so only the error's name is
 * logged.
 */
const textOf = (error: unknown) => (error instanceof SyntaxError ? error.name : String(error))

/** For logs, since the rest of a URL may name the user. */
export const withoutQuery = (url = '') => url.replace(/[?#].*/s, '')

/** URLs in error texts contain keys, and ids of the device and the user. */
const withoutSecrets = (text: string) =>
  text.replace(/(\b(?:user_key|sign|devid|android_id|devtoken|mobile|captcha|cookie|uid|w)|[?&]user_id)=[^&\s"']*/gi, '$1=…')
