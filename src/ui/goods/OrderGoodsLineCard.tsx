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

export interface WarehouseNote {
  text: ReactNode
  isBad?: boolean
  /** The deadline for the user's answer, in seconds since 1970. */
  end?: number
  onClick?: () => unknown
}

interface OrderGoodsLineCardProps extends Omit<GoodsRowProps, 'goods'> {
  goods?: ShownGoods
  /** Expands the variants of all items with one tap. */
  sharedExpansion?: ExpandableTextProps['sharedState']
  firstTag?: ReactNode
  onTagButton?: (button: NoticeTagButton) => void
  /** The unit price in yen. */
  price?: string
  yuan?: string
  /** The quantity, or a control that changes it. */
  count: number | ReactNode
  /** When the seller will ship the pre-ordered item. */
  presale?: string
  children?: ReactNode
  /** Tags for what became of the item, such as "discarded". Shown below the price. */
  losses?: ReactNode
  notice?: ReactNode
  foot?: ReactNode
  notes?: WarehouseNote[]
}

export const OrderGoodsLineCard = (props: OrderGoodsLineCardProps) => {
  const { goods = {}, sharedExpansion, firstTag, onTagButton, price, yuan, count, presale, children, ...rest } = props
  const { losses, notice, foot, notes = [], ...row } = rest
  return (
    <>
      <GoodsRow goods={goods} {...row}>
        {goods.spu_str && (
          <ExpandableText
            lines={2}
            sharedState={sharedExpansion}
            className="text-12 text-slate leading-17"
            text={goods.spu_str}
          />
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
        <div className={`flex flex-wrap items-baseline justify-between gap-x-12 pr-15 pb-12 ${row.start ? 'pl-47' : 'pl-15'}`}>
          {foot}
        </div>
      )}
      {notice && <div className="px-15 pb-12">{notice}</div>}
      {notes.length > 0 && (
        <Panel className="mx-15 mb-12 px-12">
          {notes.map(({ text, isBad, end, onClick }, index) => (
            <Entry
              key={index}
              label={<span className={isBad ? 'font-medium text-amber' : 'text-ink'}>{text}</span>}
              value={
                <CountdownText end={end} format={hoursClock} icon endedText="" className="whitespace-nowrap text-13 text-amber" />
              }
              onClick={onClick}
            />
          ))}
        </Panel>
      )}
    </>
  )
}
