import { jsonToString } from '~/api/client/read'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import type { QuickFilter } from '~/api/search/quickFilters'

/** The values of all active filters, by name, as in requests. */
export type FilterValues = Record<string, string>

/**
 * Reads the filters of a link. Its values may be lists, and may end with labels or a unit: `100,5000_1`. With names like
 * `filter[price]`, they never do.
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

function textIn(value: unknown, read = (text: string) => text): string {
  if (Array.isArray(value))
    return value
      .map((one) => textIn(one, read))
      .filter(Boolean)
      .join()
  return value instanceof Object ? '' : read(jsonToString(value))
}

/** A single comma is a range without ends. */
export const withoutEmpty = (values: FilterValues): FilterValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== '' && value !== ','))

export const emptyValues = (names: string[]): FilterValues => Object.fromEntries(names.map((name) => [name, '']))

/** If only one option can be chosen, the whole value is its name, even with a comma: `1000,3000`. */
const partsOf = ({ type }: SearchFilterField, value = '') => (type === 'radio' ? [value] : value.split(',')).filter(Boolean)

/** The option that a part of a value names. In a tree, the options above may precede it, unless the whole part is a name. */
const optionIn = ({ type, options }: SearchFilterField, part: string) =>
  type !== 'cascader' || pathTo(options, part) ? part : part.replace(/^.*\|/s, '')

export const chosenOptionsIn = (values: FilterValues, field: SearchFilterField) =>
  partsOf(field, values[field.name]).map((part) => optionIn(field, part))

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

/** The path begins at the top of the tree. */
export function pathTo(options: FilterOption[], value: string): FilterOption[] | undefined {
  for (const option of options) {
    if (option.value === value) return [option]
    const below = pathTo(option.children, value)
    if (below) return [option, ...below]
  }
  return undefined
}

/**
 * Tidies values for requests: spaces, the order of a range's ends, an end of 0, and units without numbers. All other filters
 * stay, even if only the back end knows them.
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

export function tidyRange(range: string) {
  const ends = range.split(',').map((end) => Number(end) || '')
  if (!ends.some(Boolean)) return ''
  return (ends.every(Boolean) ? ends.toSorted((a, b) => Number(a) - Number(b)) : ends).join()
}
