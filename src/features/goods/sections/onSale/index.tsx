import type { GoodsSetItem } from '~/api/goods/description'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { PriceText } from '~/ui/text/price/PriceText'
import { openGoodsDetailPage } from '../../openers'
import type { SectionProps } from '../SectionProps'

export default function OnSale({ goods: { ext_info } }: SectionProps) {
  const items = ext_info?.others?.items ?? []
  if (!items.length) return null
  return (
    <section className="px-15">
      <h2 className="py-15 font-semibold text-16">在售商品</h2>
      <div className="grid grid-cols-2 gap-10">
        {items.map((item) => (
          <OnSaleTile key={item.pid} item={item} />
        ))}
      </div>
    </section>
  )
}

const OnSaleTile = ({ item: { pid, site_id, image, name, price } }: { item: GoodsSetItem }) => (
  <Tappable
    className="flex flex-col overflow-hidden rounded-12 bg-white shadow-soft tapped:opacity-80"
    onClick={() =>
      openGoodsDetailPage({
        pid,
        site_id,
        scene: { kind: 'goodsDetailRecommendGoods' },
        preview: { pname: name, pimg: image, site_id, price_jp: price },
      })
    }
  >
    <div className="aspect-square overflow-hidden">
      <GoodsPhoto goods={{ pid, pimg: image, site_id }} />
    </div>
    <div className="px-10 pt-8 pb-10">
      <h3 className="mb-4 min-h-[2lh] text-14 leading-20">
        <TappableLabel isTappable className="block">
          <span className="line-clamp-2">{name}</span>
        </TappableLabel>
      </h3>
      <PriceText amount={price} />
    </div>
  </Tappable>
)
