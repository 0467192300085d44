import { siteIds } from '~/api/sellers/siteIds'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** What some sites sell beside each other, and keep apart in searches. */
export interface ProductKind {
  label: string
  /** As requests name it. */
  value: string
}

const kind = (label: string, value: string): ProductKind => ({ label, value })
const inColours = [kind('多色显示一个', '0'), kind('多色显示全部', '1')]

const kinds: Record<string, ProductKind[]> = {
  [siteIds.magi]: [kind('商品', '0'), kind('制品', '1')],
  [siteIds.toranoana]: [kind('通常商品', ''), kind('书籍', '1')],
  [siteIds.site24]: inColours,
  [siteIds.usagi]: inColours,
}

/** Only searches over a connection know the kinds of site 24. */
const isUnknown = (siteId: string) => siteId === siteIds.site24 && remoteConfig.isInTestGroup('goodsSearch', 'A')

/** The site's first kind is the one that shows until the user chooses. Most sites have none. */
export const productKindsOf = (siteId: string) => (isUnknown(siteId) ? [] : (kinds[siteId] ?? []))
