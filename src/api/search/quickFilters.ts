import { membersOf } from '../client/parseResponse'
import { jsonToObject, jsonToString } from '../client/read'
import { getFromAi } from './aiHost'

/** Filters that are set together with one tap, such as "一口价". */
export interface QuickFilter {
  label: string
  /** The filters' values by name, for `filterParams`. */
  filters: Record<string, string>
}

const plainName = (name: string) => name.match(/^filter\[(.+)\]$/)?.[1] ?? name

/** Leaves out filters without a value. They would never be sent, so the user couldn't remove them. */
const filtersIn = (json: unknown) =>
  Object.fromEntries(
    membersOf(jsonToObject(json) ?? {})
      .map(([name, value]) => [plainName(name), jsonToString(value)])
      .filter(([, value]) => value),
  )

const quickFilters = (json: unknown): QuickFilter[] =>
  membersOf(jsonToObject(json) ?? {})
    .map(([label, values]) => ({ label, filters: filtersIn(values) }))
    .filter(({ filters }) => Object.keys(filters).length)
export const aiSearchShowFilters = getFromAi<{ site_id: string }, QuickFilter[]>('/showFilters', quickFilters)
