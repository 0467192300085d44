import { jsonToString } from '~/api/read'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'

/** What narrows a search: the names of the filters, and their values as requests carry them. */
export type FilterValues = Record<string, string>

/** Takes filters out of a link, where lists may stand, and a price may have its unit behind it: `100,5000_1`. */
export const readFilterValues = (json: Record<string, unknown> = {}): FilterValues =>
  withoutEmpty(
    Object.fromEntries(
      Object.entries(json).map(([name, value]) => [
        name.match(/^filter\[(.+)\]$/)?.[1] ?? name,
        (Array.isArray(value) ? value.join() : jsonToString(value)).replace(/^(\d*,\d*)_.*$/, '$1'),
      ]),
    ),
  )

/** A lone comma is a range without ends. */
export const withoutEmpty = (values: FilterValues): FilterValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== '' && value !== ','))

const leafOf = (path: string) => path.split('|').at(-1) ?? ''

/** The chosen options of a field. */
export const chosenIn = (values: FilterValues, { name }: SearchFilterField) =>
  (values[name] ?? '').split(',').filter(Boolean).map(leafOf)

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
