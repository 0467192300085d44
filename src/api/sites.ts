import { jsonToInt, jsonToString, listOf, listOrMembersOf, type Reader, type RecordOf, record, required } from './read'
import { get } from './request'

const directSiteTile = record({ site_id: jsonToString, action: jsonToString, site_name: jsonToString, icon: jsonToString })
export type DirectSiteTile = RecordOf<typeof directSiteTile>

const siteEntry = record({
  id: jsonToString,
  site_id: jsonToString,
  site_name: jsonToString,
  domain: jsonToString,
  status: jsonToInt,
  icon: jsonToString,
  img_url: jsonToString,
  /** Where the shop's own pages lie. Goods of a shop without them are named by link. */
  web_domain: jsonToString,
})
export type SiteEntry = RecordOf<typeof siteEntry>

const groupsOf = <Site>(site: Reader<Site>) => listOf(record({ id: jsonToString, name: jsonToString, site_list: listOf(site) }))

const sitesTabConfig = required(
  record({
    direct_site: groupsOf(directSiteTile),
    free_purchase_site: groupsOf(siteEntry),
    /** Both kinds, mixed. Only a tile has an `action`. */
    used_site: listOf<DirectSiteTile | SiteEntry>((json) =>
      'action' in (json as object) ? directSiteTile(json) : siteEntry(json),
    ),
    top_ad_list: listOrMembersOf(record({ img: jsonToString, action: jsonToString })),
  }),
)
export type SitesTabConfig = RecordOf<typeof sitesTabConfig>

/** Ask `siteNews` for it, which learns from it what is new. */
export const siteGetConfigList = get<{ version: '2' }, SitesTabConfig>('/Site/getConfigList', sitesTabConfig)
