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
} from '../client/read'

/** Something to choose in a filter: an entry of a list, a colour, or a part of a tree with more below it. */
export interface FilterOption {
  value: string
  label: string
  /** The option's name in Japanese. */
  sub_label: string
  tips: string
  /** The letter under which an A-to-Z list shows the option. */
  block: string
  color?: string
  /** The link to the options below this one, where the answer doesn't hold them. */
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
  /** The name under which the chosen value goes into the search. */
  name: jsonToString,
  label: jsonToString,
  tips: jsonToString,
  options: orEmpty(filterOptions),
  /** The link to the filter's options, where the answer doesn't hold them. */
  url: jsonToString,
  multiple: isSet,
  /** How many options the user can choose at most; 0 for any number. */
  most: jsonToInt,
  show_search: isSet,
  show_select_all: isSet,
  /** Whether a choice from this list applies all chosen filters at once. */
  direct_search: isSet,
  /** Whether an option of a tree is sent together with all branches above it: `root|branch|leaf`. */
  full_path: isSet,
  /** Whether the app has to sort the options, since the back end sends them in no order. */
  vo_need_sort: jsonToBool,
  line_count: jsonToInt,
  /** Whether a switch is on before the user touches it. */
  value: jsonToInt,
  min: jsonToIntOrNone,
  max: jsonToIntOrNone,
  placeholder: jsonToStringList,
})

/** The units that the user can choose for a range of two numbers, and the name of the filter that sends the chosen unit. */
const rangeUnits = orNone(
  record({ sub_name: jsonToString, list: orEmpty(listOf(record({ type: jsonToInt, sub_label: jsonToString }))) }),
)

/** Filters whose options are ignored, since the user doesn't choose from a list there. */
const typesWithoutOptions: SearchFilterFieldType[] = ['switch', 'range', 'input']

const usualLabels: Partial<Record<SearchFilterFieldType, string>> = { switch: '包含无货商品', color: '颜色' }

function fieldWithUnits(json: unknown) {
  const field = searchFilterField(json)
  const { type, label, direct_search } = field
  return {
    ...field,
    label: label || (usualLabels[type] ?? ''),
    options: typesWithoutOptions.includes(type) ? [] : field.options,
    // Some sites also set `direct_search` for trees, where it means nothing.
    direct_search: direct_search && type === 'select',
    units: rangeUnits(jsonToObject(json)?.options),
  }
}
export type SearchFilterField = RecordOf<typeof fieldWithUnits>

/** A field that nobody can draw fails the whole: filters that don't show would narrow the search unseen. */
const searchFilterConfig = record({
  fields: (json: unknown) => itemsAsSent(json).map(fieldWithUnits),
  new_goods_subscribe: orNone(record({ /** How many points each notice of new goods costs the user. */ score: jsonToInt })),
})

export interface SearchFilterConfig extends RecordOf<typeof searchFilterConfig> {
  siteId: string
}

export const readSearchFilterConfig = (json: unknown, siteId: string): SearchFilterConfig => ({
  ...searchFilterConfig(json),
  siteId,
})
