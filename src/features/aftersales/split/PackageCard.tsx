import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import type { ReactNode } from 'react'
import { packageKinds, type SplitPackage } from '~/api/aftersales/split'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Section } from '~/ui/layout/Section'
import { Tag } from '~/ui/text/tags/Tag'

interface PackageCardProps {
  parcel: SplitPackage
  hint?: string
  action?: ReactNode
  /**
   * The package isn't paid yet. A part of an item then shows the user's own description, and the rest of the item has its own
   * price.
   */
  isPlanned?: boolean
}

export function PackageCard({ parcel, hint, action, isPlanned }: PackageCardProps) {
  const { title, goods, package_kind, package_desc, mark_images, goods_amount_jp, need_refiling, site_id } = parcel
  const isPart = !goods.length || (isPlanned && package_kind === packageKinds.part)
  const isRest = isPlanned && package_kind === packageKinds.rest
  const lines = isPart
    ? [{ pname: package_desc, pimg: mark_images[0] ?? goods[0]?.pimgs[0], site_id, price: goods_amount_jp, count: 1 }]
    : goods.map((line) => ({
        pname: line.pname,
        pimg: line.pimgs[0],
        site_id: line.site_id || site_id,
        tags_v2: line.tags_v2,
        price: isRest ? goods_amount_jp : line.price_jp,
        count: line.count ?? 1,
      }))
  return (
    <Section className="pt-12 pb-3">
      <header className="flex min-h-32 items-center gap-8 px-15">
        <img src={box} alt="" className="size-24" />
        <h2 className="min-w-0 truncate font-semibold text-16">{title}</h2>
        <span className="mr-auto shrink-0 text-12 text-slate">{hint}</span>
        {action}
      </header>
      {lines.map(({ price, count, ...goods }, index) => (
        <OrderGoodsLineCard key={index} goods={goods} price={`${price}`} count={count} onClick={null}>
          {need_refiling && (
            <Tag tone="warning" className="self-start">
              需要重新备案
            </Tag>
          )}
        </OrderGoodsLineCard>
      ))}
    </Section>
  )
}
