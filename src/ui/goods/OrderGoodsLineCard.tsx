import type { ReactNode } from 'react'
import type { NoticeTagButton } from '~/api/lists/goodsListItem'
import { Entry, Panel } from '~/ui/layout/Section'
import { ExpandableText, type ExpandableTextProps } from '~/ui/text/ExpandableText'
import { PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { hoursClock } from '~/ui/text/time/timeLeft'
import { GoodsRow, type GoodsRowProps } from './GoodsRow'
import { GoodsTags } from './GoodsTags'
import type { ShownGoods } from './goodsMarks'

/** A line about something that the warehouse did with an item, or could do. */
export interface WarehouseNote {
  text: ReactNode
  /** Whether the note is about a problem. */
  isBad?: boolean
  /** The deadline for the user's answer, in seconds since 1970. */
  end?: number
  onClick?: () => unknown
}

interface OrderGoodsLineCardProps extends Omit<GoodsRowProps, 'goods'> {
  /** The card also shows the item's variant and tags. */
  goods?: ShownGoods
  /** Expands the variants of all items with one tap. */
  variants?: ExpandableTextProps['together']
  /** Shown before the item's own tags. */
  firstTag?: ReactNode
  /** Called with the button that was tapped in a tag's notice. */
  onTagButton?: (button: NoticeTagButton) => void
  /** The unit price in yen. */
  price?: string
  /** The price in yuan, beside the yen, or below them if space is short. */
  yuan?: string
  /** The quantity, or a control that changes it. */
  count: number | ReactNode
  /** When the seller will ship the pre-ordered item. */
  presale?: string
  /** Shown above the price, such as the services chosen for the item. */
  children?: ReactNode
  /** Tags for what became of the item, such as "discarded". Shown below the price. */
  losses?: ReactNode
  /** An important notice, as wide as the panel with the `notes`. */
  notice?: ReactNode
  /** A line below the item, such as for fees and services. */
  foot?: ReactNode
  /** Lines below the item. Each may open something. */
  notes?: WarehouseNote[]
}

/** An item in the cart, the checkout or an order. */
export const OrderGoodsLineCard = (props: OrderGoodsLineCardProps) => {
  const { goods = {}, variants, firstTag, onTagButton, price, yuan, count, presale, children, ...rest } = props
  const { losses, notice, foot, notes = [], ...row } = rest
  return (
    <>
      <GoodsRow goods={goods} {...row}>
        {goods.spu_str && (
          <ExpandableText lines={2} together={variants} className="text-12 text-slate leading-17" text={goods.spu_str} />
        )}
        <GoodsTags goods={goods} first={firstTag} onButton={onTagButton} />
        {presale && <p className="text-12 text-amber leading-17">预售出荷时间: {presale}</p>}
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
