import { Gavel } from 'lucide-react'
import { DisplayPrice } from '~/ui/text/price/DisplayPrice'
import { isPrice } from '~/ui/text/price/PriceText'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { twoUnits } from '~/ui/text/time/timeLeft'
import { dealOf, type ShownGoods } from './goodsMarks'

const sizes = {
  normal: { size: 18, unitSize: 13, prefixSize: 13, tag: 'px-3 text-11' },
  small: { size: 13, unitSize: 10, prefixSize: 10, tag: 'px-2 text-10' },
}

const lines = { one: OnePrice, newAndUsed: NewAndUsedPrices, auction: AuctionPrices, auctionInOne: AuctionPrice }

/**
 * What the price area of a goods tells: one price, the price of a new and of a used one, all about its auction, or the auction's
 * price of the moment in one line.
 */
export type PriceLines = keyof typeof lines

export interface GoodsPricesProps {
  goods: ShownGoods
  lines?: PriceLines
  size?: keyof typeof sizes
  /** `false` leaves the bargain to the picture. */
  showsDeal?: boolean
}

/** The prices of a goods, in the currency that the user chose. */
export function GoodsPrices({ lines: kind = 'one', size = 'normal', showsDeal = true, goods }: GoodsPricesProps) {
  const Lines = lines[kind]
  return <Lines goods={goods} look={sizes[size]} deal={showsDeal ? dealOf(goods) : ''} />
}

interface LinesProps {
  goods: ShownGoods
  look: (typeof sizes)['normal']
  deal: string
}

const Line = ({ children }: { children: React.ReactNode }) => (
  <div className="flex flex-wrap items-center gap-x-3 leading-22">{children}</div>
)

interface PriceTagProps extends Pick<LinesProps, 'look'> {
  text: string
  color?: string
}

const PriceTag = ({ text, look, color = 'bg-red' }: PriceTagProps) =>
  text && <span className={`rounded-3 font-medium text-white leading-16 ${look.tag} ${color}`}>{text}</span>

function OnePrice({ goods, look, deal }: LinesProps) {
  return (
    <Line>
      <DisplayPrice
        {...look}
        jpy={isPrice(goods.price_jp) ? goods.price_jp : goods.old_price_jp}
        rmb={isPrice(goods.price_rmb) ? goods.price_rmb : goods.old_price_rmb}
        placeholder="暂无价格"
      />
      {goods.quality && <span className="text-13 text-slate">起</span>}
      <PriceTag text={deal} look={look} />
    </Line>
  )
}

function NewAndUsedPrices({ goods, look }: LinesProps) {
  const isPreSale = goods.is_pre_sale === 1
  return (
    <>
      <Line>
        <DisplayPrice
          {...look}
          jpy={goods.price_jp}
          rmb={goods.price_rmb}
          prefix={isPreSale ? '预约' : '新品'}
          prefixTone={isPreSale ? 'green' : 'grey'}
        />
      </Line>
      <Line>
        <DisplayPrice {...look} jpy={goods.old_price_jp} rmb={goods.old_price_rmb} prefix="二手" tone="grape" />
      </Line>
    </>
  )
}

function AuctionPrices({ goods: { auction }, look, deal }: LinesProps) {
  return (
    <>
      <Line>
        <DisplayPrice {...look} jpy={auction?.current_price_jp} rmb={auction?.current_price_rmb} prefix="现价" />
        <PriceTag text={deal} look={look} />
      </Line>
      <Line>
        <DisplayPrice {...look} jpy={auction?.buy_now_price_jp} rmb={auction?.buy_now_price_rmb} prefix="一口价" tone="grape" />
      </Line>
      <div className="flex flex-wrap items-center gap-x-3 whitespace-nowrap text-12 text-slate leading-22">
        <Gavel size={13} strokeWidth={1.75} aria-label="出价" />
        {auction?.auction_count ?? 0}次
        <CountdownText end={auction?.auction_end_time} format={twoUnits} icon className="ml-auto" />
      </div>
    </>
  )
}

function AuctionPrice({ goods: { auction }, look }: LinesProps) {
  const isBidOn = isPrice(auction?.current_price_jp)
  return (
    <Line>
      <DisplayPrice
        {...look}
        jpy={isBidOn ? auction?.current_price_jp : auction?.buy_now_price_jp}
        rmb={isBidOn ? auction?.current_price_rmb : auction?.buy_now_price_rmb}
      />
      {isBidOn ? (
        <PriceTag text="现价" look={look} />
      ) : (
        isPrice(auction?.buy_now_price_jp) && <PriceTag text="一口价" look={look} color="bg-grape" />
      )}
    </Line>
  )
}
