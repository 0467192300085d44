import { membersOf } from '../road/parseReply'
import { jsonToObject, jsonToStringMap } from '../road/read'
import { askAiHost } from './aiHost'

/** Filters that are set together with one tap, such as "一口价". */
export interface QuickFilter {
  label: string
  /** By their names, as `filterParams` takes them. */
  filters: Record<string, string>
}

const plainName = (name: string) => name.match(/^filter\[(.+)\]$/)?.[1] ?? name

export const aiSearchShowFilters = (siteId: string) =>
  askAiHost(
    '/showFilters',
    (json): QuickFilter[] =>
      membersOf(jsonToObject(json) ?? {}).flatMap(([label, values]) =>
        jsonToObject(values)
          ? [
              {
                label,
                filters: Object.fromEntries([...jsonToStringMap(values)].map(([name, value]) => [plainName(name), value])),
              },
            ]
          : [],
      ),
    { extraCommonParams: { site_id: siteId } },
  )
