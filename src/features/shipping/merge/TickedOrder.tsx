import type { CombinableOrder } from '~/api/orders/order'
import { addServices } from '~/features/orders/addServices'
import { OrderGoodsCard } from '~/features/orders/OrderGoodsCard'
import { goodsLabel } from '~/ui/goods/goodsLabel'
import { CheckBox } from '~/ui/input/CheckBox'
import { Section } from '~/ui/layout/Section'
import { LongRows } from '~/ui/list/rows/LongRows'
import { TagChip } from '~/ui/text/tags/TagChip'

interface TickedOrderProps {
  order: CombinableOrder
  isTicked: boolean
  onTick: (isTicked: boolean) => unknown
}

/** An order goes into the parcel as a whole or not at all. */
export const TickedOrder = ({ order, isTicked, onTick }: TickedOrderProps) => {
  const { order_sn, order_status, shop, order_goods_list, tags_v2 } = order
  const name = shop?.name || order_sn
  return (
    <Section className="pt-4 pb-4">
      <div className="px-15">
        <CheckBox checked={isTicked} onChange={onTick} ariaLabel={`${goodsLabel(order_goods_list)}，${name}`}>
          <b className="block truncate font-semibold text-16">{name}</b>
        </CheckBox>
      </div>
      <LongRows
        rows={order_goods_list.map((line, index) => (
          <OrderGoodsCard
            key={line.order_goods_id || index}
            line={line}
            order_sn={order_sn}
            status={order_status}
            showsLosses
            onServices={() => addServices(order_sn, line)}
          />
        ))}
      />
      {tags_v2.length > 0 && (
        <p className="flex flex-wrap items-center gap-6 px-15 pb-8 text-12 text-slate">
          仓库检查包裹提示：
          {tags_v2.map((tag) => (
            <TagChip key={tag.text} tag={tag} />
          ))}
        </p>
      )}
    </Section>
  )
}
