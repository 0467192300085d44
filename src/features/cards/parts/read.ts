import { parseHexColor } from '~/api/road/color'
import { jsonToObject, jsonToString, type Reader, record } from '~/api/road/read'

const isFilled = (json: unknown) => Object.keys(jsonToObject(json) ?? {}).length > 0

/** A text or nothing. Anything else makes the card invalid. */
export const strictText: Reader<string> = (json) => {
  if (json === null || json === undefined) return ''
  if (typeof json !== 'string') throw new TypeError('a text is due')
  return json
}

/** A colour for a style, or nothing. */
export const color: Reader<string | undefined> = parseHexColor

/** The same, where a text that only looks like a colour makes the card invalid. */
export const strictColor: Reader<string | undefined> = (json) => {
  const read = color(json)
  const isAsLong = typeof json === 'string' && [6, 8].includes(json.replaceAll('#', '').length)
  if (!read && isAsLong) throw new TypeError('a colour is due')
  return read
}

/** The card lies on the white of a sheet, where a goods needs no frame. */
export const isWhite = ({ bg_color, border_color }: { bg_color?: string; border_color?: string }) => !bg_color && !border_color

/** Which of its looks a card has. */
export const cardVersion: Reader<'v1' | 'v2' | 'v3' | 'v4' | undefined> = (json) =>
  (['v1', 'v2', 'v3', 'v4'] as const).find((version) => version === jsonToString(json).toLowerCase())

/** The same for cards of goods, which are invalid with anything but a text there. */
export const strictVersion: Reader<ReturnType<typeof cardVersion>> = (json) => cardVersion(strictText(json))

/** Whether a tap needs a signed-in user: always, or as often as `login_level` says. Nothing for never. */
const loginMode: Reader<'need_login' | 'limit_login' | undefined> = (json) =>
  (['need_login', 'limit_login'] as const).find((mode) => mode === json)

const itemFields = {
  login_necessary: loginMode,
  login_level: (json: unknown) => (typeof json === 'string' ? json : ''),
  material_item_id: (json: unknown) => (json === null || json === undefined ? undefined : String(json)),
}
export type CardItemModel = { [Name in keyof typeof itemFields]: ReturnType<(typeof itemFields)[Name]> }

/** A record that says who may tap it. Most configurations and elements of cards are such. */
export const itemRecord = <Fields extends Record<string, Reader<unknown>>>(fields: Fields) => record({ ...fields, ...itemFields })

/** The configuration must be there. */
export const strictConf =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T => {
    if (!jsonToObject(json)) throw new TypeError('a card lacks its configuration')
    return read(json)
  }

/** A missing configuration is one of defaults. */
export const tolerantConf =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T =>
    read(isFilled(json) ? json : {})

/** The list must be there, and hold nothing but objects. */
export const strictList =
  <T>(read: (json: unknown) => T) =>
  (json: unknown): T[] => {
    if (!Array.isArray(json) || !json.every(jsonToObject)) throw new TypeError('a card lacks its list')
    return json.map(read)
  }

/** For a list that doesn't show. It must hold nothing but objects all the same. */
export const unusedList = strictList(() => undefined)
