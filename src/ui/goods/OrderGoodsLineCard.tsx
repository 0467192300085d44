import type { ReactNode } from 'react'
import type { NoticeTagButton } from '~/api/lists/goodsListItem'
import { Entry, Panel } from '~/ui/layout/Section'
import { FoldedText, type FoldedTextProps } from '~/ui/text/FoldedText'
import { PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { hoursClock } from '~/ui/text/time/timeLeft'
import { GoodsRow, type GoodsRowProps } from './GoodsRow'
import { GoodsTags } from './GoodsTags'
import type { ShownGoods } from './goodsMarks'

/** Something that the warehouse did with a goods, or could do. */
export interface WarehouseNote {
  text: ReactNode
  /** Something is wrong. */
  isBad?: boolean
  /** The moment until which the question can be answered, in seconds since 1970. */
  end?: number
  /** Left out where nothing more is to be seen. */
  onClick?: () => unknown
}

interface OrderGoodsLineCardProps extends Omit<GoodsRowProps, 'goods'> {
  /** Its variant and tags are told, too. */
  goods?: ShownGoods
  /** Unfolds the variants of all lines at once. */
  variants?: FoldedTextProps['together']
  /** Stands before its own tags. */
  firstTag?: ReactNode
  /** Hears which button was pressed in the notice of a tag. */
  onTagButton?: (button: NoticeTagButton) => void
  /** Of one piece, in yen. */
  price?: string
  /** The price in yuan: beside the yen, or beneath where there is too little room. */
  yuan?: string
  /** How many pieces, or what changes that. */
  count: number | ReactNode
  /** What else belongs to the goods, such as the services chosen for it. */
  children?: ReactNode
  /** What was lost of it on its way: stands under the price. */
  losses?: ReactNode
  /** What one should know about it before all else, as wide as the panel of its `notes`. */
  notice?: ReactNode
  /** What is paid beside the price and what leads to more, in one low line under the picture. */
  foot?: ReactNode
  /** Lines under it all, each of which opens something. */
  notes?: WarehouseNote[]
}

/** A goods that is being bought, or was: in the cart, the checkout and orders. */
export const OrderGoodsLineCard = (props: OrderGoodsLineCardProps) => {
  const { goods = {}, variants, firstTag, onTagButton, price, yuan, count, children, ...rest } = props
  const { losses, notice, foot, notes = [], ...row } = rest
  return (
    <>
      <GoodsRow goods={goods} {...row}>
        {goods.spu_str && (
          <FoldedText lines={2} together={variants} className="text-12 text-slate leading-17" text={goods.spu_str} />
        )}
        <GoodsTags goods={goods} first={firstTag} onButton={onTagButton} />
        {children}
        <div className="flex flex-wrap items-end justify-between gap-6">
          <span className="flex grow basis-[min-content] flex-wrap items-baseline gap-x-6">
            <PriceText amount={price} />
            {yuan && <YuanEstimate amount={yuan} className="text-12 text-slate leading-17" />}
          </span>
          {typeof count === 'number' ? <span className="font-digit text-14 text-slate tabular-nums">x{count || ''}</span> : count}
        </div>
        {losses}
      </GoodsRow>
      {foot && (
        <div
          className={`-mt-8 flex flex-wrap items-baseline justify-between gap-x-12 pr-15 pb-12 ${row.start ? 'pl-47' : 'pl-15'}`}
        >
          {foot}
        </div>
      )}
      {notice && <div className="px-15 pb-12">{notice}</div>}
      {notes.length > 0 && (
        <Panel className="mx-15 mb-12 px-12">
          {notes.map(({ text, isBad, end, onClick }, place) => (
            <Entry
              key={place}
              label={<span className={isBad ? 'font-medium text-amber' : 'text-ink'}>{text}</span>}
              value={
                <CountdownText end={end} format={hoursClock} icon over="" className="whitespace-nowrap text-13 text-amber" />
              }
              onClick={onClick}
            />
          ))}
        </Panel>
      )}
    </>
  )
}
