import { buildSettings } from '~/device/settings'
import { writeUserLog } from '~/device/userLog'
import { membersOf } from './parseResponse'
import { noteLacks } from './unsent'

/** Reads one value out of a reply, whatever the back end sent in its place. */
export type Reader<T> = (json: unknown) => T
export type RecordOf<R> = R extends Reader<infer T> ? T : never

export const jsonToStringOrNone: Reader<string | undefined> = (json) =>
  json === null || json === undefined
    ? undefined
    : typeof json === 'string'
      ? json
      : typeof json === 'object'
        ? JSON.stringify(json)
        : String(json)

/**
 * Reads an id as a text, since long ids are more than a number can hold; `parseResponse` has kept all their digits. A missing id
 * and 0 are read as the empty text.
 */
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

/** Reads `fallback` where the value is missing or unreadable. */
export const withDefault =
  <T>(read: Reader<T | undefined>, fallback: T): Reader<T> =>
  (json) =>
    read(json) ?? fallback

export const jsonToString = withDefault(jsonToStringOrNone, '')
export const jsonToInt = withDefault(jsonToIntOrNone, 0)
export const jsonToDouble = withDefault(jsonToDoubleOrNone, 0)
/** Like `jsonToString`, for a text that the back end may leave out: the log doesn't name it then. */
export const jsonToStringOrEmpty = withDefault(jsonToStringOrNone, '')
/** Like `jsonToInt`, for a number that the back end may leave out. */
export const jsonToIntOrZero = withDefault(jsonToIntOrNone, 0)
export const jsonToBool: Reader<boolean> = (json) => json === true || json === 1 || json === 'true'
/** Reads a yes or no that is yes where the back end leaves it out. */
export const yesUnlessSent: Reader<boolean> = (json) => isMissing(json) || jsonToBool(json)
/** Reads a yes or no that the back end writes as a number: only 1 is yes. */
export const jsonToFlag: Reader<boolean> = (json) => jsonToInt(json) === 1
/** Reads a yes or no that the back end writes as a number: any above 0 is yes. */
export const isSet: Reader<boolean> = (json) => jsonToInt(json) > 0

const isObject = (json: unknown): json is Record<string, unknown> =>
  typeof json === 'object' && json !== null && !Array.isArray(json)
const isFilledObject = (json: unknown): json is Record<string, unknown> => isObject(json) && Object.keys(json).length > 0

export const jsonToStringList: Reader<string[]> = (json) => {
  if (typeof json === 'string') return [json]
  const values = Array.isArray(json) ? json : isObject(json) ? membersOf(json).map(([, value]) => value) : []
  return values.map((value) => jsonToStringOrNone(value) ?? 'null')
}

/** Reads addresses of pictures. Empty ones are left out, so that no page leaves room for a picture that doesn't exist. */
export const jsonToPictures: Reader<string[]> = (json) =>
  jsonToStringList(json).filter((address) => address && address !== 'null')

export const jsonToIntList: Reader<number[]> = (json) => (Array.isArray(json) ? json.map(jsonToInt) : [])

export const jsonToStringMap: Reader<Map<string, string>> = (json) =>
  new Map(isObject(json) ? membersOf(json).map(([name, value]) => [name, jsonToStringOrNone(value) ?? 'null']) : [])

/** Reads one member of an answer, and leaves out the rest. */
export const member =
  <T>(name: string, read: Reader<T>): Reader<T> =>
  (json) =>
    read(ifSent(jsonToObject)(json)?.[name])

/** Returns an object unchanged, and nothing for any other value. */
export const jsonToObject: Reader<Record<string, unknown> | undefined> = (json) => (isObject(json) ? json : undefined)

/** The back end always sends what these read, and what the readers of records read. The log of a debug build names what is missing. */
const expecting = new Set<unknown>([jsonToString, jsonToInt, jsonToDouble])

/**
 * Reads a record of the back end. `fields` gives a reader for each member by its name in the answer. Anything but an object
 * is read as a record of defaults.
 */
export function record<Fields extends Record<string, Reader<unknown>>>(fields: Fields) {
  const readers = Object.entries(fields)
  const readRecord = (json: unknown) => {
    const source = isObject(json) ? json : {}
    const made: Record<string, unknown> = {}
    for (const [name, read] of readers) made[name] = read(source[name])
    if (buildSettings.isDebugBuild && isFilledObject(json))
      noteLacks(
        fields,
        Object.keys(fields).filter((name) => expecting.has(fields[name]) && !(name in json)),
      )
    return Object.freeze(made) as { -readonly [Name in keyof Fields]: RecordOf<Fields[Name]> }
  }
  if (buildSettings.isDebugBuild) expecting.add(readRecord)
  return readRecord
}

/** For a record that the back end may leave out. It is read as one of defaults then, and the log doesn't name it. */
export const orDefaults =
  <T>(read: Reader<T>): Reader<T> =>
  (json) =>
    read(json)

/**
 * For a record that may be missing. Returns nothing for an empty object, for another kind of value, and for a record that can't be read.
 */
export const orNone =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (json) =>
    isFilledObject(json) ? readOrSkip(read, json)[0] : undefined

/**
 * For an answer that may be empty as a whole. Returns nothing where the back end sent nothing, an empty list or an empty object. Any other
 * kind of value fails the reading.
 */
export const ifSent =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (json) => {
    const isNone = json === null || json === undefined || (typeof json === 'object' && !Object.keys(json).length)
    return isNone ? undefined : required(read)(json)
  }

/**
 * Reads a list. A missing list is read as an empty one, but another kind of value fails the reading, so that no failure looks like an empty
 * list. Empty items and those that can't be read are skipped.
 */
export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (json) =>
    itemsAsSent(json)
      .filter(isFilledObject)
      .flatMap((item) => readOrSkip(read, item))

const isMissing = (json: unknown) => json === null || json === undefined

/** Returns the items of a list unchanged, to be read later. Treats missing lists and other kinds of values as `listOf` does. */
export const itemsAsSent: Reader<unknown[]> = (json) => {
  if (isMissing(json)) return []
  if (!Array.isArray(json)) throw new TypeError('a reply has something else in place of a list')
  return json
}

/**
 * Like `listOf`, for lists that the back end may also send as an object. The object's members are then the items,
 * in the order in which they came.
 */
export const listOrMembersOf = <T>(read: Reader<T>): Reader<T[]> => {
  const readList = listOf(read)
  return (json) => readList(isObject(json) ? membersOf(json).map(([, value]) => value) : json)
}

/** For a list that must be sent, even when it is empty: a missing one fails the reading. */
export const requiredList =
  <T>(readList: Reader<T[]>): Reader<T[]> =>
  (json) => {
    if (isMissing(json)) throw new TypeError('a reply lacks a list that it cannot do without')
    return readList(json)
  }

/** For a list that a page can do without. Anything but a list is read as an empty one. */
export const orEmpty =
  <T>(readList: Reader<T[]>): Reader<T[]> =>
  (json) => {
    try {
      return readList(json)
    } catch {
      return []
    }
  }

/**
 * For a record that the back end may leave out when it is empty. A missing one is read as a record of defaults; another
 * kind of value fails the reading.
 */
export const defaultsUnlessSent =
  <T>(readRecord: Reader<T>): Reader<T> =>
  (json) =>
    ifSent(readRecord)(json) ?? readRecord({})

function readOrSkip<T>(read: Reader<T>, item: unknown) {
  try {
    return [read(item)]
  } catch (error) {
    writeUserLog('a part of a reply is skipped', error)
    return []
  }
}

/** The back end's codes for one choice, by their names. A code that is a word is its own name. */
type Codes = Readonly<Record<string, number | string>> | readonly string[]
/** One of the codes in a list: `type OrderStatus = CodeIn<typeof orderStatus>`. */
export type CodeIn<List extends Codes> = List extends readonly (infer Word)[] ? Word : List[keyof List]

/** Reads one of the codes in a list, even if it was sent as a text. Any other value is read as `otherwise`. */
export const oneOf = <const List extends Codes, Other extends CodeIn<List> | undefined = undefined>(
  list: List,
  otherwise?: Other,
): Reader<CodeIn<List> | Other> => {
  const codes = Object.values(list) as CodeIn<List>[]
  return (json) => codes.find((code) => String(code) === jsonToStringOrNone(json)) ?? (otherwise as Other)
}

/** For a record that must be there: whatever is not a filled object fails the whole reading. */
export const required =
  <T>(read: Reader<T>): Reader<T> =>
  (json) => {
    if (!isFilledObject(json)) throw new TypeError('a reply lacks a part that it cannot do without')
    return read(json)
  }

/** For a record that has to be there, but may be empty. */
export const requiredOrEmpty =
  <T>(read: Reader<T>): Reader<T> =>
  (json) => {
    if (!isObject(json)) throw new TypeError('a reply should be an object')
    return read(json)
  }

/** For a text, a number or a list that has to be there. A missing or empty one fails the reading. */
export const nonEmpty =
  <T>(read: Reader<T | undefined>): Reader<T> =>
  (json) => {
    const value = read(json)
    if (value === undefined || value === '' || (Array.isArray(value) && !value.length))
      throw new TypeError('a reply lacks a value that it cannot do without')
    return value
  }
