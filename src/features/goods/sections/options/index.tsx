import { usePageState } from '~/navigation/LayersView'
import { Entry, Panel } from '~/ui/layout/Sheet'
import { countText } from '../../offers/countText'
import { OtherOffers } from '../../offers/OtherOffers'
import { openOtherConditionSheet, openOtherShopSheet } from '../../openers'
import type { SectionProps } from '../sections'
import { chosenText } from './chosenText'

/** Which variant of the goods shows, and where and how else it is to be had. */
export default function Options({ goods: { pid, site_id }, page }: SectionProps) {
  const others = usePageState(() => new OtherOffers(page))
  const { shops, conditions, shownWords: words } = others
  const { scene } = page
  const spu = page.translation.spuInfo
  const hasVariants = Boolean(spu?.labels.size)
  if (!hasVariants && !shops.length && !conditions.length) return null
  return (
    <Panel className="mt-15 px-12">
      {spu && hasVariants && <Entry label="所选规格" value={chosenText(spu, pid)} onClick={page.purchase.buy} />}
      {shops.length > 0 && (
        <Entry
          label="其他店铺"
          value={countText(shops)}
          onClick={() => openOtherShopSheet({ sellers: shops, words, site_id, scene })}
        />
      )}
      {conditions.length > 0 && (
        <Entry
          label="其他品相"
          value={countText(conditions)}
          onClick={() => openOtherConditionSheet({ offers: conditions, scene })}
        />
      )}
    </Panel>
  )
}
