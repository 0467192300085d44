import { jsonToString } from '~/api/road/read'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import type { QuickFilter } from '~/api/search/quickFilters'

/** What narrows a search: the names of the filters, and their values as requests carry them. */
export type FilterValues = Record<string, string>

/**
 * Takes filters out of a link, where lists may stand, and a value may have its labels or its unit behind it: `100,5000_1`. Names in
 * brackets are those of a request, whose values are plain.
 */
export const readFilterValues = (json: Record<string, unknown> = {}): FilterValues =>
  withoutEmpty(
    Object.fromEntries(
      Object.entries(json).map(([name, value]) => {
        const requested = name.match(/^filter\[(.+)\]$/)?.[1]
        return requested ? [requested, textIn(value)] : [name, textIn(value, plainValue)]
      }),
    ),
  )

const plainValue = (text: string) => text.replace(/_.*$/s, '')

/** A list keeps what can be read of it. No filter has an object for its value. */
function textIn(value: unknown, read = (text: string) => text): string {
  if (Array.isArray(value))
    return value
      .map((one) => textIn(one, read))
      .filter(Boolean)
      .join()
  return value instanceof Object ? '' : read(jsonToString(value))
}

/** A lone comma is a range without ends. */
export const withoutEmpty = (values: FilterValues): FilterValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== '' && value !== ','))

/** Where one option only can be chosen, a comma is part of it: `1000,3000`. */
const partsOf = ({ type }: SearchFilterField, value = '') => (type === 'radio' ? [value] : value.split(',')).filter(Boolean)

/** The option that a part of a value names. In a tree it may come with all that it lies in, unless the whole is the name of an option. */
const optionIn = ({ type, options }: SearchFilterField, part: string) =>
  type !== 'cascader' || pathTo(options, part) ? part : part.replace(/^.*\|/s, '')

/** The chosen options of a field. */
export const chosenIn = (values: FilterValues, field: SearchFilterField) =>
  partsOf(field, values[field.name]).map((part) => optionIn(field, part))

/** The value of a field for these options of it. */
export const valueFor = ({ full_path, options }: SearchFilterField, chosen: string[]) =>
  (full_path
    ? chosen.map(
        (value) =>
          pathTo(options, value)
            ?.map((option) => option.value)
            .join('|') ?? value,
      )
    : chosen
  ).join()

/** An option of a tree, with all that it lies in before it. */
export function pathTo(options: FilterOption[], value: string): FilterOption[] | undefined {
  for (const option of options) {
    if (option.value === value) return [option]
    const below = pathTo(option.children, value)
    if (below) return [option, ...below]
  }
  return undefined
}

/**
 * Trims what was typed, turns round a range from its upper to its lower end, takes 0 for no end, and leaves out the unit of a range that
 * has no numbers. All else stays: a link may narrow the search by what only the back end knows, such as a seller or a brand that the site
 * doesn't list.
 */
export function tidyValues(values: FilterValues, fields: SearchFilterField[], quickFilters: QuickFilter[]) {
  const quick = quickFilters.flatMap(({ filters }) => Object.keys(filters).map((name) => [name, values[name] ?? '']))
  const chosen = fields.flatMap(({ name, type, units }) => {
    const typed = values[name]?.trim() ?? ''
    const value = type === 'range' ? tidyRange(typed) : typed
    const unit = value && units && [units.sub_name, values[units.sub_name] ?? '']
    return [[name, value], ...(unit ? [unit] : [])]
  })
  const units = fields.flatMap((field) => (field.units ? [[field.units.sub_name, '']] : []))
  return withoutEmpty({ ...values, ...Object.fromEntries([...units, ...quick, ...chosen]) })
}

/** From the lower to the upper end, of which either may be missing. */
export function tidyRange(range: string) {
  const ends = range.split(',').map((end) => Number(end) || '')
  if (!ends.some(Boolean)) return ''
  return (ends.every(Boolean) ? ends.toSorted((a, b) => Number(a) - Number(b)) : ends).join()
}
