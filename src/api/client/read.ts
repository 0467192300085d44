import { writeUserLog } from '~/device/userLog'
import { membersOf } from './parseResponse'

/**
 * Reads one value of a response. Readers are lenient, so that a small mistake of the back end doesn't cost the user a page: a
 * text, a number or a flag that is missing or of another kind becomes a default. For all others, choose what should happen:
 *
 * | value          | reader                    | if missing           | if of another kind   |
 * | -------------- | ------------------------- | -------------------- | -------------------- |
 * | record         | `record`                  | a record of defaults | a record of defaults |
 * |                | `orNone(…)`               | undefined            | undefined            |
 * |                | `required(…)`             | fails                | fails                |
 * | list           | `listOf`                  | an empty list        | fails                |
 * |                | `orEmpty(listOf(…))`      | an empty list        | an empty list        |
 * |                | `requiredList(listOf(…))` | fails                | fails                |
 * | whole response | `required(…)`             | fails                | fails                |
 * |                | `defaultsUnlessSent(…)`   | a record of defaults | fails                |
 * |                | `ifSent(…)`               | undefined            | fails                |
 *
 * If a reader fails, so does the record around it. A list skips that record, and `orNone` returns undefined for it. Otherwise the
 * request fails.
 *
 * Use `jsonToId` for ids, `jsonToFlag` for yes or no, and `jsonToPictures` for URLs of pictures.
 */
export type Reader<T> = (json: unknown) => T
export type RecordOf<R> = R extends Reader<infer T> ? T : never

/** Names and numbers that lead to the value being read. Only the first `depth` are in use. */
const path: (string | number)[] = []
let depth = 0

/** Reads a part of a value, whose name then appears in errors. */
export function readAt<T>(name: string | number, read: Reader<T>, json: unknown): T {
  path[depth++] = name
  try {
    return read(json)
  } finally {
    depth--
  }
}

/** `unreadable('is missing')` is an error such as "/Cart/getList.list[3].price is missing". */
export function unreadable(issue: string) {
  const names = path.slice(0, depth).map((name) => (typeof name === 'number' ? `[${name}]` : `.${name}`))
  return new TypeError(`${names.join('').replace('.', '') || 'the value'} ${issue}`)
}

export const jsonToStringOrNone: Reader<string | undefined> = (json) =>
  json === null || json === undefined
    ? undefined
    : typeof json === 'string'
      ? json
      : typeof json === 'object'
        ? JSON.stringify(json)
        : String(json)

/** Reads an id as a text, since long ids are more than a number can hold. A missing id and 0 become ''. */
export const jsonToId: Reader<string> = (json) =>
  (typeof json === 'string' || typeof json === 'number') && json !== 0 && json !== '0' ? String(json).trim() : ''

export const jsonToIntOrNone: Reader<number | undefined> = (json) => {
  if (typeof json === 'boolean') return Number(json)
  if (typeof json === 'string') return /^\s*[+-]?\d+\s*$/.test(json) ? Number(json) : undefined
  return typeof json === 'number' && Number.isFinite(json) ? Math.trunc(json) : undefined
}

export const jsonToDoubleOrNone: Reader<number | undefined> = (json) => {
  const number = typeof json === 'string' && json.trim() !== '' ? Number(json) : json
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

export const withDefault =
  <T>(read: Reader<T | undefined>, fallback: T): Reader<T> =>
  (json) =>
    read(json) ?? fallback

/**
 * For a number that decides how much is drawn, how large, or how long something waits. Outside these limits it counts as missing,
 * so that one wrong number doesn't freeze a page.
 */
export const within =
  (min: number, max: number, read: Reader<number | undefined> = jsonToDoubleOrNone): Reader<number | undefined> =>
  (json) => {
    const number = read(json)
    return number !== undefined && number >= min && number <= max ? number : undefined
  }

export const jsonToString = withDefault(jsonToStringOrNone, '')
export const jsonToInt = withDefault(jsonToIntOrNone, 0)
export const jsonToDouble = withDefault(jsonToDoubleOrNone, 0)
export const jsonToBool: Reader<boolean> = (json) => json === true || json === 1 || json === 'true'
export const yesUnlessSent: Reader<boolean> = (json) => isMissing(json) || jsonToBool(json)
export const jsonToFlag: Reader<boolean> = (json) => jsonToInt(json) === 1
export const isSet: Reader<boolean> = (json) => jsonToInt(json) > 0

const isObject = (json: unknown): json is Record<string, unknown> =>
  typeof json === 'object' && json !== null && !Array.isArray(json)
const isFilledObject = (json: unknown): json is Record<string, unknown> => isObject(json) && Object.keys(json).length > 0

export const jsonToStringList: Reader<string[]> = (json) => {
  if (typeof json === 'string') return [json]
  const values = Array.isArray(json) ? json : isObject(json) ? membersOf(json).map(([, value]) => value) : []
  return values.map((value) => jsonToStringOrNone(value) ?? 'null')
}

/** Reads URLs of pictures. Leaves out empty ones, so that pages reserve no space for them. */
export const jsonToPictures: Reader<string[]> = (json) => jsonToStringList(json).filter((url) => url && url !== 'null')

export const jsonToIntList: Reader<number[]> = (json) => (Array.isArray(json) ? json.map(jsonToInt) : [])

export const jsonToStringMap: Reader<Map<string, string>> = (json) =>
  new Map(isObject(json) ? membersOf(json).map(([name, value]) => [name, jsonToStringOrNone(value) ?? 'null']) : [])

export const member =
  <T>(name: string, read: Reader<T>): Reader<T> =>
  (json) =>
    readAt(name, read, ifSent(jsonToObject)(json)?.[name])

export const jsonToObject: Reader<Record<string, unknown> | undefined> = (json) => (isObject(json) ? json : undefined)

export function record<Fields extends Record<string, Reader<unknown>>>(fields: Fields) {
  const readers = Object.entries(fields)
  return (json: unknown) => {
    const source = isObject(json) ? json : {}
    const result: Record<string, unknown> = {}
    for (const [name, read] of readers) result[name] = readAt(name, read, source[name])
    return Object.freeze(result) as { readonly [Name in keyof Fields]: RecordOf<Fields[Name]> }
  }
}

/** For an optional record. An empty or unreadable one is undefined, too. */
export const orNone =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (json) =>
    isFilledObject(json) ? readOrSkip(() => read(json))[0] : undefined

/** For a response that may be empty as a whole: nothing, an empty list and an empty object are undefined. */
export const ifSent =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (json) => {
    const isNone = json === null || json === undefined || (typeof json === 'object' && !Object.keys(json).length)
    return isNone ? undefined : required(read)(json)
  }

/**
 * Skips items that are empty or can't be read. Fails if another kind of value was sent, so that no failure looks like an empty
 * list.
 */
export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (json) =>
    itemsAsSent(json).flatMap((item, index) => (isFilledObject(item) ? readOrSkip(() => readAt(index, read, item)) : []))

const isMissing = (json: unknown) => json === null || json === undefined

/** Like `listOf`, but returns all items unchanged, to be read later. */
export const itemsAsSent: Reader<unknown[]> = (json) => {
  if (isMissing(json)) return []
  if (!Array.isArray(json)) throw unreadable("isn't a list")
  return json
}

/** Like `listOf`, but also accepts an object, whose members become the items in the order in which they were sent. */
export const listOrMembersOf = <T>(read: Reader<T>): Reader<T[]> => {
  const readList = listOf(read)
  return (json) => readList(isObject(json) ? membersOf(json).map(([, value]) => value) : json)
}

export const requiredList =
  <T>(readList: Reader<T[]>): Reader<T[]> =>
  (json) => {
    if (isMissing(json)) throw unreadable('is missing')
    return readList(json)
  }

export const orEmpty =
  <T>(readList: Reader<T[]>): Reader<T[]> =>
  (json) => {
    try {
      return readList(json)
    } catch {
      return []
    }
  }

export const defaultsUnlessSent =
  <T>(readRecord: Reader<T>): Reader<T> =>
  (json) =>
    ifSent(readRecord)(json) ?? readRecord({})

function readOrSkip<T>(read: () => T) {
  try {
    return [read()]
  } catch (error) {
    writeUserLog('skipped a part of a response', error)
    return []
  }
}

/** The back end's codes for one choice, by their names. A code that is a word is its own name. */
type Codes = Readonly<Record<string, number | string>> | readonly string[]
/** One of the codes in a list: `type OrderStatus = CodeIn<typeof orderStatus>`. */
export type CodeIn<List extends Codes> = List extends readonly (infer Word)[] ? Word : List[keyof List]

/** Reads one of the codes in a list, also if it was sent as a text. Any other value becomes `otherwise`. */
export const oneOf = <const List extends Codes, Other extends CodeIn<List> | undefined = undefined>(
  list: List,
  otherwise?: Other,
): Reader<CodeIn<List> | Other> => {
  const codes = Object.values(list) as CodeIn<List>[]
  return (json) => codes.find((code) => String(code) === jsonToStringOrNone(json)) ?? (otherwise as Other)
}

/** Returns a value as it was sent. The caller reads it with this reader. */
export const readLater =
  (_: Reader<unknown>): Reader<unknown> =>
  (json) =>
    json

export const required =
  <T>(read: Reader<T>): Reader<T> =>
  (json) => {
    if (!isFilledObject(json)) throw unreadable('is missing, empty or no object')
    return read(json)
  }

/** For a record that must be sent, but may be empty. */
export const requiredOrEmpty =
  <T>(read: Reader<T>): Reader<T> =>
  (json) => {
    if (!isObject(json)) throw unreadable("isn't an object")
    return read(json)
  }

/** For a text, a number or a list that must be sent and not be empty. */
export const nonEmpty =
  <T>(read: Reader<T | undefined>): Reader<T> =>
  (json) => {
    const value = read(json)
    if (value === undefined || value === '' || (Array.isArray(value) && !value.length)) throw unreadable('is missing or empty')
    return value
  }
