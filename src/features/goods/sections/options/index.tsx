import { usePageState } from '~/navigation/LayersView'
import { Entry, Panel } from '~/ui/layout/Section'
import { countText } from '../../offers/countText'
import { OtherOffers } from '../../offers/OtherOffers'
import { showOtherConditionSheet, showOtherShopSheet } from '../../openers'
import { buy } from '../../purchase/purchase'
import { isForSale } from '../../rules/buying'
import type { SectionProps } from '../SectionProps'
import { chosenText } from './chosenText'

export default function Options({ goods, page }: SectionProps) {
  const { pid, site_id } = goods
  const others = usePageState(() => new OtherOffers(page))
  const { shops = [], conditions = [], shownTranslations: translations } = others
  const { scene } = page
  const spu = page.translation.spuInfo
  const hasVariants = Boolean(spu?.labels.size)
  const hasShops = others.awaitsShops || shops.length > 0
  const hasConditions = others.awaitsConditions || conditions.length > 0
  if (!hasVariants && !hasShops && !hasConditions) return null
  return (
    <Panel className="mt-15 px-12">
      {spu && hasVariants && (
        <Entry label="所选规格" value={chosenText(spu, pid)} onClick={isForSale(goods) ? () => buy(page) : undefined} />
      )}
      {hasShops && (
        <Entry
          label="其他店铺"
          value={shops.length > 0 && countText(shops)}
          onClick={() => shops.length > 0 && showOtherShopSheet({ sellers: shops, translations, site_id, scene })}
        />
      )}
      {hasConditions && (
        <Entry
          label="其他品相"
          value={conditions.length > 0 && countText(conditions)}
          onClick={() => conditions.length > 0 && showOtherConditionSheet({ offers: conditions, scene })}
        />
      )}
    </Panel>
  )
}
