import { parseHexColor } from '../road/color'
import { fetchListFromApiLink } from '../road/linkedList'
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
} from '../road/read'

/** Something to choose in a filter: an entry of a list, a colour, or a part of a tree with more below it. */
export interface FilterOption {
  value: string
  label: string
  /** The option's name in Japanese. */
  sub_label: string
  tips: string
  /** The letter under which a long list has it. */
  block: string
  color?: string
  /** Where its children are listed, if they did not come along. */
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

/** How a filter is chosen: by a chip or several, a switch, an A-to-Z list, colours, a tree, two numbers, or words. */
const searchFilterFieldTypes = ['radio', 'checkbox', 'switch', 'select', 'color', 'cascader', 'range', 'input'] as const
export type SearchFilterFieldType = (typeof searchFilterFieldTypes)[number]

const fieldType: Reader<SearchFilterFieldType> = (json) => {
  const type = searchFilterFieldTypes.find((known) => known === json)
  if (!type) throw new TypeError('Unknown filter type')
  return type
}

const searchFilterField = record({
  type: fieldType,
  /** The filter that it sets. */
  name: jsonToString,
  label: jsonToString,
  tips: jsonToString,
  options: orEmpty(filterOptions),
  /** Where the options are listed, if they did not come along. */
  url: jsonToString,
  multiple: isSet,
  /** So many at most, if not any number. */
  most: jsonToInt,
  show_search: isSet,
  show_select_all: isSet,
  /** Confirming the choice applies all filters at once. */
  direct_search: isSet,
  /** A chosen part of a tree is named with all that it lies in: `root|branch|leaf`. */
  full_path: isSet,
  /** The options come in no order. */
  vo_need_sort: jsonToBool,
  line_count: jsonToInt,
  /** What a switch is until somebody touches it. */
  value: jsonToInt,
  min: jsonToIntOrNone,
  max: jsonToIntOrNone,
  placeholder: jsonToStringList,
})

/** What the two numbers of a range can mean, and the filter that says which. */
const rangeUnits = orNone(
  record({ sub_name: jsonToString, list: orEmpty(listOf(record({ type: jsonToInt, sub_label: jsonToString }))) }),
)

/** Nothing is chosen from a list there, whatever the back end sends along. */
const typesWithoutOptions: SearchFilterFieldType[] = ['switch', 'range', 'input']

const usualLabels: Partial<Record<SearchFilterFieldType, string>> = { switch: '包含无货商品', color: '颜色' }

function fieldWithUnits(json: unknown) {
  const field = searchFilterField(json)
  const { type, label, direct_search } = field
  return {
    ...field,
    label: label || (usualLabels[type] ?? ''),
    options: typesWithoutOptions.includes(type) ? [] : field.options,
    // Some sites send it with trees, too, where it means nothing.
    direct_search: direct_search && type === 'select',
    units: rangeUnits(jsonToObject(json)?.options),
  }
}
export type SearchFilterField = RecordOf<typeof fieldWithUnits>

/** A field that nobody can draw fails the whole: filters that don't show would narrow the search unseen. */
const searchFilterConfig = record({
  fields: (json: unknown) => itemsAsSent(json).map(fieldWithUnits),
  new_goods_subscribe: orNone(record({ /** Points for each notice of new goods. */ score: jsonToInt })),
})

export interface SearchFilterConfig extends RecordOf<typeof searchFilterConfig> {
  siteId: string
}

export const readSearchFilterConfig = (json: unknown, siteId: string): SearchFilterConfig => ({
  ...searchFilterConfig(json),
  siteId,
})
