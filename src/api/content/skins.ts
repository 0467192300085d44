import { codeOf, jsonToObject, jsonToString, listOf, orEmpty, type Reader, type RecordOf, record } from '../road/read'
import { get, type NoParams, onActivityHost } from '../road/request'

/** Nothing for what is no time. A calendar would read "0000-00-00" as a day of 1899. */
const dateTime: Reader<string> = (json) => {
  const text = jsonToString(json)
  return Number.isNaN(Date.parse(text.replace(' ', 'T'))) ? '' : text
}

const tabIcons = record({ iconPath: jsonToString, selectedIconPath: jsonToString })
const tabNames = ['index', 'site', 'cart', 'my']

const skin = record({
  id: jsonToString,
  name: jsonToString,
  /** Owned 10, not yet on offer 20, on offer 30. */
  status: codeOf(10, 20, 30),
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
      /** One for each tab, from the left. One that is missing leaves its place empty. */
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

/** Answers the list as it came, to be kept for the next start. */
export const skinGetList = get<NoParams, unknown[]>('/Skin/getList', (json) => (Array.isArray(json) ? json : []), onActivityHost)
