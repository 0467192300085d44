import { ChevronRight, ShieldCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { discountOf } from '~/ui/goods/goodsMarks'
import { Fold } from '~/ui/layout/rows/Fold'
import { Head, Sheet } from '~/ui/layout/Sheet'
import { FoldedText } from '~/ui/text/FoldedText'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { PriceText } from '~/ui/text/price/PriceText'
import { TagChip } from '~/ui/text/tags/TagChip'
import type { Checkout } from '../Checkout'
import type { KnownGoods } from '../openers'
import { Fragile } from './Fragile'

export const Goods = observer(function Goods({ checkout }: { checkout: Checkout }) {
  const { shop_list = [], goods_list = [], fragile_preview, detail } = checkout.preview ?? {}
  if (!goods_list.length) return null
  const count = detail?.goods_count || goods_list.length
  return (
    <Sheet className="pt-12">
      {shop_list.length < 2 && shop_list[0]?.name && <Head title={shop_list[0].name} className="px-15" />}
      <Fold items={goods_list} shown={2} openText={`共${count}件商品`} closeText={`共${count}件商品`}>
        {(line) => <Line key={line.id + line.pid} line={line} onServices={() => checkout.chooseServices(line)} />}
      </Fold>
      {fragile_preview?.has_wait_fragile && <Fragile checkout={checkout} />}
    </Sheet>
  )
})

const Line = ({ line, onServices }: { line: OrderGoodsLine; onServices: () => unknown }) => {
  const { goods, pname, buy_count, price_jp } = line
  const tags = [discountOf(goods ?? {}), ...(goods?.tags_v2.length ? goods.tags_v2 : (goods?.tags ?? []))].filter(Boolean)
  return (
    <GoodsRow goods={goods ?? {}} name={pname} onClick={null}>
      {goods?.spu_str && <FoldedText lines={2} className="text-12 text-slate leading-17" text={goods.spu_str} />}
      {tags.length > 0 && (
        <p className="flex flex-wrap gap-6">
          {tags.map((tag, place) => (
            <TagChip key={place} tag={tag} />
          ))}
        </p>
      )}
      <Services text={line.value_add_service?.value_add_text} onClick={onServices} />
      <PriceAndCount price_jp={goods?.goods_price_jp || price_jp} buy_count={buy_count} />
    </GoodsRow>
  )
}

const Services = ({ text, onClick }: { text?: string; onClick: () => unknown }) => (
  <button
    className={`relative flex max-w-full items-center gap-4 self-start text-12 leading-17 before:absolute before:-inset-x-10 before:-inset-y-8 active:opacity-60 ${text ? 'text-green' : 'text-slate'}`}
    onClick={() => onClick()}
  >
    {text && <ShieldCheck size={14} className="shrink-0" aria-hidden />}
    <span className="truncate">{text ? <HtmlContentView html={text} className="inline" /> : '可选服务'}</span>
    <ChevronRight size={14} strokeWidth={1.5} className="-ml-2 shrink-0" aria-hidden />
  </button>
)

const PriceAndCount = ({ price_jp, buy_count }: Pick<KnownGoods, 'price_jp' | 'buy_count'>) => (
  <p className="flex w-full items-baseline justify-between gap-12">
    <span className="font-digit text-14 text-slate tabular-nums">x{buy_count}</span>
    <PriceText amount={price_jp} />
  </p>
)

/** The goods as the page before knew them, until the back end has answered. */
export const KnownGoodsList = ({ known }: { known: KnownGoods[] }) => (
  <Sheet className="pt-12">
    {known.map((goods, place) => (
      <GoodsRow key={place} goods={goods} onClick={null}>
        {goods.spu_str && <p className="line-clamp-2 text-12 text-slate leading-17">{goods.spu_str}</p>}
        <PriceAndCount {...goods} />
      </GoodsRow>
    ))}
  </Sheet>
)
