import { parseHexColor } from '~/api/client/color'
import { jsonToObject, jsonToString, type Reader, readAt, record, unreadable, within } from '~/api/client/read'

const isFilled = (json: unknown) => Object.keys(jsonToObject(json) ?? {}).length > 0

export const strictText: Reader<string> = (json) => {
  if (json === null || json === undefined) return ''
  if (typeof json !== 'string') throw unreadable("isn't a text")
  return json
}

export const color: Reader<string | undefined> = parseHexColor

/** A text that only looks like a colour makes the card invalid. */
export const strictColor: Reader<string | undefined> = (json) => {
  const read = color(json)
  const isAsLong = typeof json === 'string' && [6, 8].includes(json.replaceAll('#', '').length)
  if (!read && isAsLong) throw unreadable('is no colour')
  return read
}

/** Width by height. Undefined if it's missing, or so extreme that the card would fill many screens or vanish. */
export const ratio = within(0.1, 1000)

// Lengths are those of a design that is 750 wide.
export const fontSize = within(1, 200)
export const height = within(0, 750)
/** A padding, a radius or the size of something small. */
export const spacing = within(0, 300)
export const paddings = { padding_top: spacing, padding_right: spacing, padding_bottom: spacing, padding_left: spacing }

/** Whether the card has the white background of a section, on which goods need no frame. */
export const isWhite = ({ bg_color, border_color }: { bg_color?: string; border_color?: string }) => !bg_color && !border_color

export const cardVersion: Reader<'v1' | 'v2' | 'v3' | 'v4' | undefined> = (json) =>
  (['v1', 'v2', 'v3', 'v4'] as const).find((version) => version === jsonToString(json).toLowerCase())

export const strictVersion: Reader<ReturnType<typeof cardVersion>> = (json) => cardVersion(strictText(json))

/** Whether a tap needs a signed-in user: always (`need_login`), or as often as `login_level` says (`limit_login`). */
const loginMode: Reader<'need_login' | 'limit_login' | undefined> = (json) =>
  (['need_login', 'limit_login'] as const).find((mode) => mode === json)

const itemFields = {
  login_necessary: loginMode,
  login_level: (json: unknown) => (typeof json === 'string' ? json : ''),
  material_item_id: (json: unknown) => (json === null || json === undefined ? undefined : String(json)),
}
export type CardItemModel = { [Name in keyof typeof itemFields]: ReturnType<(typeof itemFields)[Name]> }

/** A record that also says whether a tap needs a signed-in user, as most configurations and elements of cards do. */
export const itemRecord = <Fields extends Record<string, Reader<unknown>>>(fields: Fields) => record({ ...fields, ...itemFields })

export const strictConf =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T => {
    if (!jsonToObject(json)) throw unreadable("isn't an object")
    return read(json)
  }

export const tolerantConf =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T =>
    read(isFilled(json) ? json : {})

export const strictList =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T[] => {
    if (!Array.isArray(json) || !json.every(jsonToObject)) throw unreadable("isn't a list of objects")
    return json.map((item, index) => readAt(index, read, item))
  }

/** Checks a list that the card doesn't show: it, too, must hold nothing but objects. */
export const unusedList = strictList(() => undefined)
