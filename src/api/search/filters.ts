import { parseHexColor } from '../client/color'
import { fetchListFromApiLink } from '../client/listFromLink'
import {
  isSet,
  itemsAsSent,
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  listOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  unreadable,
} from '../client/read'

export interface FilterOption {
  value: string
  label: string
  /** In Japanese. */
  sub_label: string
  tips: string
  /** The letter under which an A-to-Z list shows the option. */
  block: string
  color?: string
  /** Link to the options below this one, if the response doesn't contain them. */
  url: string
  has_child: number
  children: FilterOption[]
}

export const filterOptions: Reader<FilterOption[]> = (json) =>
  listOf(
    record({
      value: jsonToString,
      label: jsonToString,
      sub_label: jsonToString,
      tips: jsonToString,
      block: jsonToString,
      color: parseHexColor,
      url: jsonToString,
      has_child: jsonToInt,
      children: orEmpty(filterOptions),
    }),
  )(json)

export const fetchFilterOptions = async (link: string) => filterOptions(await fetchListFromApiLink(link))

/** In this order: one chip, several chips, a switch, an A-to-Z list, colours, a tree, two numbers, words. */
const searchFilterFieldTypes = ['radio', 'checkbox', 'switch', 'select', 'color', 'cascader', 'range', 'input'] as const
export type SearchFilterFieldType = (typeof searchFilterFieldTypes)[number]

const fieldType: Reader<SearchFilterFieldType> = (json) => {
  const type = searchFilterFieldTypes.find((name) => name === json)
  if (!type) throw unreadable('is unknown')
  return type
}

const searchFilterField = record({
  type: fieldType,
  /** The filter's name in requests. */
  name: jsonToString,
  label: jsonToString,
  tips: jsonToString,
  options: orEmpty(filterOptions),
  /** Link to the filter's options, if the response doesn't contain them. */
  url: jsonToString,
  multiple: isSet,
  /** How many options can be chosen. 0: any number. */
  most: jsonToInt,
  /** Whether the back arrow of the options confirms the choice, as 确定 does. */
  back_confirms: isSet,
  show_search: isSet,
  show_select_all: isSet,
  /** Whether choosing from this list applies all chosen filters at once. */
  direct_search: isSet,
  /** Whether an option of a tree is sent with all branches above it: `root|branch|leaf`. */
  full_path: isSet,
  vo_need_sort: jsonToBool,
  line_count: jsonToInt,
  /** Whether a switch is on by default. */
  value: jsonToInt,
  min: jsonToIntOrNone,
  max: jsonToIntOrNone,
  placeholder: jsonToStringList,
})

/** `sub_name`: the filter that sends the chosen unit. */
const rangeUnits = orNone(
  record({ sub_name: jsonToString, list: orEmpty(listOf(record({ type: jsonToInt, sub_label: jsonToString }))) }),
)

const usualLabels: Partial<Record<SearchFilterFieldType, string>> = { switch: '包含无货商品', color: '颜色' }

function fieldWithUnits(json: unknown) {
  const field = searchFilterField(json)
  const { type, label, direct_search } = field
  return {
    ...field,
    label: label || (usualLabels[type] ?? ''),
    // Some sites also set `direct_search` for trees, where it has no meaning.
    direct_search: direct_search && type === 'select',
    units: rangeUnits(jsonToObject(json)?.options),
  }
}
export type SearchFilterField = RecordOf<typeof fieldWithUnits>

/** For filters that the app itself makes. */
export const filterField = (field: Partial<SearchFilterField> & Pick<SearchFilterField, 'type'>): SearchFilterField => ({
  ...fieldWithUnits({ type: field.type }),
  ...field,
})

/**
 * A field of an unknown type fails the whole configuration, since a filter that isn't shown would narrow the search unnoticed.
 */
const searchFilterConfig = record({
  fields: (json: unknown) => itemsAsSent(json).map(fieldWithUnits),
  new_goods_subscribe: orNone(
    record({
      /** Points that each notice of new items costs. */
      score: jsonToInt,
    }),
  ),
})

export interface SearchFilterConfig extends RecordOf<typeof searchFilterConfig> {
  siteId: string
}

export const readSearchFilterConfig = (json: unknown, siteId: string): SearchFilterConfig => ({
  ...searchFilterConfig(json),
  siteId,
})
