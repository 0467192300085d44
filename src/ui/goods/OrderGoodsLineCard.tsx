import type { ReactNode } from 'react'
import { FoldedText } from '~/ui/text/FoldedText'
import { PriceText } from '~/ui/text/price/PriceText'
import { TagChip } from '~/ui/text/tags/TagChip'
import { GoodsRow, type GoodsRowProps } from './GoodsRow'
import { discountOf, type ShownGoods } from './goodsMarks'

interface OrderGoodsLineCardProps extends Omit<GoodsRowProps, 'goods'> {
  /** Its variant and tags are told, too. */
  goods?: ShownGoods
  /** Of one piece, in yen. */
  price?: string
  /** The same in yuan, where that is told. */
  yuan?: string
  /** How many pieces, or what changes that. */
  count: number | ReactNode
  /** What else belongs to the goods, such as the services chosen for it. */
  children?: ReactNode
}

/** A goods that is being bought, or was: in the cart, the checkout and orders. */
export const OrderGoodsLineCard = ({ goods = {}, price, yuan, count, children, ...row }: OrderGoodsLineCardProps) => (
  <GoodsRow goods={goods} {...row}>
    {goods.spu_str && <FoldedText lines={2} className="text-12 text-slate leading-17" text={goods.spu_str} />}
    <Tags goods={goods} />
    {children}
    <div className="flex flex-wrap items-end justify-between gap-6">
      <PriceText amount={price} yuan={yuan} />
      {typeof count === 'number' ? <span className="font-digit text-14 text-slate tabular-nums">x{count}</span> : count}
    </div>
  </GoodsRow>
)

const Tags = ({ goods }: { goods: ShownGoods }) => {
  const { tags = [], tags_v2 = [] } = goods
  const discount = discountOf(goods)
  return (
    <p className="flex flex-wrap gap-6 empty:hidden">
      {discount && <TagChip tag={{ text: discount, fg_color: '#EA4141', bg_color: '#FFFFFF', border_color: '#EA4141' }} />}
      {(tags_v2.length ? tags_v2 : tags).map((tag, place) => (
        <TagChip key={place} tag={tag} />
      ))}
    </p>
  )
}
