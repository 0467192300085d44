import { siteIds } from '~/api/sellers/siteIds'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** A kind of goods that a site searches separately from its others. */
export interface ProductKind {
  label: string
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

/** Only searches over a socket know the kinds of goods on site 24. */
const isUnknown = (siteId: string) => siteId === siteIds.site24 && remoteConfig.isInTestGroup('goodsSearch', 'A')

export const productKindsOf = (siteId: string) => (isUnknown(siteId) ? [] : (kinds[siteId] ?? []))
