import { Gavel } from 'lucide-react'
import type { CSSProperties } from 'react'
import { DisplayPrice } from '~/ui/text/price/DisplayPrice'
import { isPrice } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { twoUnits } from '~/ui/text/time/timeLeft'
import type { GoodsPictureProps } from './GoodsPicture'
import { auctionDealOf, dealOf, discountFromOrigin, priceOf, type ShownGoods } from './goodsMarks'

const sizes = {
  normal: { size: 18, second: 14, unitSize: 12, label: 'text-12' },
  small: { size: 16, second: 13, unitSize: 12, label: 'text-12' },
}

const linesByKind = { one: OnePrice, newAndUsed: NewAndUsedPrices, auction: AuctionPrices, auctionInOne: AuctionPrice }

/** The prices to show: one, those of a new and a used item, all facts of an auction, or its current price alone. */
export type PriceLines = keyof typeof linesByKind

export interface GoodsPricesProps extends Pick<GoodsPictureProps, 'dealsAt' | 'showsSuperDeals'> {
  goods: ShownGoods
  lines?: PriceLines
  size?: keyof typeof sizes
}

export function GoodsPrices({ lines = 'one', size = 'normal', goods, ...dealOptions }: GoodsPricesProps) {
  // The current price of an auction is a bid, which must not look like a fixed price.
  const kind = goods.auction && lines !== 'auction' ? 'auctionInOne' : lines
  const Lines = linesByKind[kind]
  return <Lines goods={goods} fontSizes={sizes[size]} deal={dealBeside(goods, kind, dealOptions)} />
}

function dealBeside(goods: ShownGoods, kind: PriceLines, { dealsAt, showsSuperDeals }: Omit<GoodsPricesProps, 'goods'>) {
  if (dealsAt === 'picture') return ''
  if (showsSuperDeals) return kind === 'one' ? discountFromOrigin(goods) : ''
  return kind === 'auction' ? auctionDealOf(goods) : dealOf(goods)
}

interface LinesProps {
  goods: ShownGoods
  fontSizes: (typeof sizes)['normal']
  deal: string
}

const Line = ({ children }: { children: React.ReactNode }) => (
  <div className="flex flex-wrap items-center gap-x-6 leading-22">{children}</div>
)

interface PriceProps extends Pick<LinesProps, 'fontSizes'> {
  label: string
  jpy?: string
  rmb?: string
  main?: boolean
  children?: React.ReactNode
}

/** Lets a price shrink a little to fit beside its label. */
const besideLabel = (label: string) => ({ '--price-width': `(100cqw - ${label.length + 0.7} * var(--text-12))` }) as CSSProperties

const Price = ({ label, jpy, rmb, main, fontSizes, children }: PriceProps) => (
  <p className="flex min-h-22 flex-wrap items-baseline justify-between gap-x-6">
    <span className={`text-slate ${fontSizes.label}`}>{label}</span>
    <span className="ml-auto" style={besideLabel(label)}>
      <DisplayPrice
        jpy={jpy}
        rmb={rmb}
        size={main ? fontSizes.size : fontSizes.second}
        unitSize={fontSizes.unitSize}
        tone={main ? 'red' : isPrice(jpy) ? 'ink' : 'grey'}
      />
      {children}
    </span>
  </p>
)

/** Adds 起 ("from") to the price of goods that are sold in several qualities, since better ones cost more. */
const Suffix = ({ goods }: Pick<LinesProps, 'goods'>) => (goods.quality ? <span className="text-13 text-slate">起</span> : null)

function OnePrice({ goods, fontSizes, deal }: LinesProps) {
  const price = priceOf(goods)
  return (
    <Line>
      <DisplayPrice {...fontSizes} {...price} placeholder={isPrice(price.jpy) ? undefined : '暂无价格'} />
      <Suffix goods={goods} />
      {deal && <Tag tone="good">{deal}</Tag>}
    </Line>
  )
}

function NewAndUsedPrices({ goods, fontSizes }: LinesProps) {
  const isNew = isPrice(goods.price_jp)
  return (
    <>
      <Price
        label={goods.is_pre_sale ? '预约' : '新品'}
        jpy={goods.price_jp}
        rmb={goods.price_rmb}
        fontSizes={fontSizes}
        main={isNew}
      >
        <Suffix goods={goods} />
      </Price>
      <Price label="二手" jpy={goods.old_price_jp} rmb={goods.old_price_rmb} fontSizes={fontSizes} main={!isNew} />
    </>
  )
}

function AuctionPrices({ goods: { auction }, fontSizes, deal }: LinesProps) {
  return (
    <>
      <Price label="现价" jpy={auction?.current_price_jp} rmb={auction?.current_price_rmb} fontSizes={fontSizes} main />
      <Price label="一口价" jpy={auction?.buy_now_price_jp} rmb={auction?.buy_now_price_rmb} fontSizes={fontSizes} />
      {deal && <Tag tone="good">{deal}</Tag>}
      <div className="mt-2 flex flex-wrap items-center justify-between gap-x-4 whitespace-nowrap text-12 text-slate leading-20">
        <span className="flex items-center gap-3">
          <Gavel size={12} aria-label="出价" />
          {auction?.auction_count ?? 0}次
        </span>
        <CountdownText end={auction?.auction_end_time} format={twoUnits} icon />
      </div>
    </>
  )
}

function AuctionPrice({ goods: { auction }, fontSizes }: LinesProps) {
  const isBidOn = isPrice(auction?.current_price_jp)
  const [jpy, rmb] = isBidOn
    ? [auction?.current_price_jp, auction?.current_price_rmb]
    : [auction?.buy_now_price_jp, auction?.buy_now_price_rmb]
  const label = isBidOn ? '现价' : '一口价'
  return (
    <p className="flex flex-wrap items-baseline gap-x-4 leading-22" style={besideLabel(label)}>
      {isPrice(jpy) && <span className={`text-slate ${fontSizes.label}`}>{label}</span>}
      <DisplayPrice {...fontSizes} jpy={jpy} rmb={rmb} />
    </p>
  )
}
