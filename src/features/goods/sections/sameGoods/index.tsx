import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { PriceText } from '~/ui/text/price/PriceText'
import { openGoodsDetailPage } from '../../openers'
import type { SectionProps } from '../SectionProps'

/** The product of which this item is one offer, with the lowest price of all offers. */
export default function SameGoods({ goods, page: { scene } }: SectionProps) {
  const { pid, pimg, pname = '', price_jp, site_id } = goods.ext_info?.others?.product_component ?? {}
  if (!pid) return null
  const preview = { pname, pimg, site_id, price_jp }
  return (
    <Section className="pt-15 pb-3">
      <SectionHeader title="同款在售商品" className="px-15" />
      <GoodsRow goods={preview} onClick={() => openGoodsDetailPage({ pid, site_id, scene, isLowestPrice: true, preview })}>
        <p className="flex items-baseline gap-2 text-13 text-slate">
          <PriceText amount={price_jp} prefix="最低" />起
        </p>
      </GoodsRow>
    </Section>
  )
}
