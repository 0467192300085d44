import { ArrowDown, ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { CartGoods } from '~/api/checkout/cart'
import { siteIds } from '~/api/sellers/siteIds'
import { GoodsFee } from '~/ui/goods/GoodsFee'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { CountEditor } from '~/ui/input/CountEditor'
import { RemovableRow } from '~/ui/list/RemovableRow'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { decimalText } from '~/ui/text/format'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Tag } from '~/ui/text/tags/Tag'
import { type Cart, quantityStepOf } from '../Cart'
import type { FilteredCart } from '../FilteredCart'

interface CartGoodsRowProps {
  entry: CartGoods
  filteredCart: FilteredCart
}

const lineAbove = 'before:absolute before:inset-x-15 before:top-0 before:z-1 before:h-px before:bg-line'

export const CartGoodsRow = observer(function CartGoodsRow({ entry, filteredCart }: CartGoodsRowProps) {
  const { cart, removeOne, notFirst, notLast } = filteredCart
  const { goods, pname, save_price } = entry
  return (
    <RemovableRow
      // Only the last row has round corners, since phones with high contrast draw a line around each rounded row.
      className={`${notFirst.has(entry) ? lineAbove : ''} ${notLast.has(entry) ? 'rounded-none' : 'rounded-b-16'}`}
      onRemove={() => removeOne(entry)}
    >
      <OrderGoodsLineCard
        goods={goods}
        name={pname}
        scene={{ kind: 'cartGoods' }}
        className="items-start! px-15 pt-12 pb-4"
        start={
          <div className="grid h-84 place-items-center">
            <TickBox ticks={cart} items={[entry]} ariaLabel={pname} />
          </div>
        }
        firstTag={save_price < -1 && <PriceDrop yuan={-save_price} />}
        price={goods.final_price_jp}
        yuan={goods.final_price_rmb}
        count={<Count entry={entry} cart={cart} />}
        foot={<Extras entry={entry} onServices={() => cart.openServices(entry)} />}
      />
    </RemovableRow>
  )
})

const PriceDrop = ({ yuan }: { yuan: number }) => (
  <Tag tone="good">
    <ArrowDown size={12} className="shrink-0" aria-hidden />
    {/* If there isn't enough space, the first words move to a second line, which is hidden. */}
    <span className="flex h-lh min-w-0 flex-row-reverse flex-wrap justify-end overflow-hidden whitespace-nowrap">
      <span className="order-2">距加入</span>
      <span className="order-1">降{decimalText(yuan)}人民币</span>
    </span>
  </Tag>
)

const Count = observer(function Count({ entry, cart }: { entry: CartGoods; cart: Cart }) {
  return (
    <CountEditor count={cart.countOf(entry)} step={quantityStepOf(entry)} onChange={(count) => cart.setCount(entry, count)} />
  )
})

const Extras = ({ entry, onServices }: { entry: CartGoods; onServices: () => unknown }) => {
  const { settle_service_fee_jp, settle_service_fee_rmb, site_id } = entry.goods
  const services = entry.value_add_service.value_add_text
  const step = quantityStepOf(entry)
  return (
    <>
      <GoodsFee yen={settle_service_fee_jp} yuan={settle_service_fee_rmb} />
      <button
        className="tap-margin-12 ml-auto flex max-w-full items-center text-left text-12 leading-17 active:opacity-60"
        onClick={() => onServices()}
      >
        <HtmlContentView html={services || '可选服务'} className={services ? 'text-green' : 'text-slate'} />
        <ChevronRight size={14} strokeWidth={1.5} className="-mr-3 shrink-0 text-ash" aria-hidden />
      </button>
      {step > 1 && site_id === siteIds.site6 && (
        <p className="w-full text-12 text-slate">
          该商品每次加购最低{step}件，每{step}件收取1次手续费
        </p>
      )}
    </>
  )
}
