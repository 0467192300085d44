import { parseTime } from '../client/chinaTime'
import { jsonToObject, jsonToString, listOf, oneOf, orEmpty, type Reader, type RecordOf, record } from '../client/read'
import { get, type NoParams, onActivityHost } from '../client/request'

/** An invalid date, such as "0000-00-00", becomes ''. */
const dateTime: Reader<string> = (json) => {
  const text = jsonToString(json)
  return parseTime(text) ? text : ''
}

const tabIcons = record({ iconPath: jsonToString, selectedIconPath: jsonToString })
const tabNames = ['index', 'site', 'cart', 'my']

export const skinStatus = { owned: 10, coming: 20, open: 30 } as const

const skin = record({
  id: jsonToString,
  name: jsonToString,
  status: oneOf(skinStatus),
  action: jsonToString,
  on_shelf_time: dateTime,
  start_time: dateTime,
  expire_time: dateTime,
  config: record({
    img: jsonToString,
    index: jsonToString,
    top: jsonToString,
    site: jsonToString,
    cart: jsonToString,
    my: jsonToString,
    tabBarConf: record({
      backgroundColor: jsonToString,
      color: jsonToString,
      selectedColor: jsonToString,
      /** The icons of the app's tabs, from the left. A tab without an icon keeps its place. */
      items: (json: unknown) => {
        const byName = jsonToObject(json)
        const items = byName ? tabNames.map((name) => byName[name]) : json
        return Array.isArray(items) ? items.map(tabIcons) : []
      },
    }),
  }),
})
export type Skin = RecordOf<typeof skin>

export const skinListFromJson = orEmpty(listOf(skin))

/** Returns the skins as they were sent, so that the phone can store them for the next start. */
export const skinGetList = get<NoParams, unknown[]>('/Skin/getList', (json) => (Array.isArray(json) ? json : []), onActivityHost)
