import { ChevronRight, ChevronUp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { PayAmountDetail } from '~/api/cart'
import { buildMobileWebHostUrl } from '~/api/hosts'
import { openWebPage } from '~/features/web/openers'
import { sendUserActionEvent } from '~/stores/statistics'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { isNonZeroNumber } from '~/ui/text/format'
import { yenText, yuanText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import type { ShownCart } from '../ShownCart'
import { settle } from '../settle'
import { FeeBreakdown } from './FeeBreakdown'

interface CartBarProps {
  shown: ShownCart
  /** Stands over the bar of the tabs, not at the edge of the screen. */
  isTab?: boolean
}

/** What the ticked goods cost, and the way to the checkout. While the cart is edited, the way to throw them out. */
export const CartBar = observer(function CartBar({ shown, isTab }: CartBarProps) {
  const { cart, shops, goods, isEditing } = shown
  const [showsFees, setShowsFees] = useState(false)
  const detail = cart.list?.detail
  if (!detail || !shops.length) return null
  const ticked = shown.tickedOf(goods)
  const toggleFees = () => {
    void sendUserActionEvent({ ns: 'cart', mt: 'show_detail' })
    setShowsFees(!showsFees)
  }
  return (
    <footer
      className={`relative z-10 shrink-0 overflow-clip rounded-t-16 bg-white shadow-bar ${isTab ? '' : 'pb-[env(safe-area-inset-bottom)]'}`}
    >
      {showsFees ? <FeeBreakdown detail={detail} isOld={!cart.isSummedUp} /> : <CouponLine detail={detail} />}
      <div className="flex min-h-60 items-center gap-12 px-15 py-9">
        <CheckBox
          checked={ticked === 'all'}
          mixed={ticked === 'some'}
          onChange={(isTicked) => cart.tick(goods, isTicked)}
          name="全选"
        />
        {isEditing ? (
          <>
            <span className="flex-1 font-semibold text-14">全选</span>
            <Button look="danger" disabled={ticked === 'none'} onClick={shown.removeTicked}>
              删除
            </Button>
          </>
        ) : (
          <>
            <Total detail={detail} isOld={!cart.isSummedUp} />
            <button
              className="relative flex shrink-0 items-center gap-2 text-13 text-slate before:absolute before:-inset-10 active:opacity-60"
              aria-expanded={showsFees}
              onClick={toggleFees}
            >
              明细
              <ChevronUp size={14} className={`transition-transform ${showsFees ? 'rotate-180' : ''}`} aria-hidden />
            </button>
            <Button size="large" onClick={() => settle(shown)}>
              结算
            </Button>
          </>
        )}
      </div>
    </footer>
  )
})

const CouponLine = ({ detail: { coupon_service_fee_jp } }: { detail: PayAmountDetail }) =>
  isNonZeroNumber(coupon_service_fee_jp) && (
    <p className="bg-butter px-15 py-7 text-13">
      预计可用优惠券金额：<b className="font-medium text-green">{yenText(coupon_service_fee_jp)}</b>
    </p>
  )

/** Pales while the goods that it belongs to are being changed. */
const Total = ({ detail, isOld }: { detail: PayAmountDetail; isOld: boolean }) => (
  <div className="min-w-0 flex-1">
    <div className={isOld ? 'opacity-30' : ''} aria-busy={isOld}>
      <p className="flex flex-wrap items-baseline gap-x-4">
        <b className="font-semibold text-14">合计</b>
        <PriceText amount={detail.pay_amount_jp} size={20} tone="ink" />
      </p>
      <p className="text-12 text-slate">{yuanText(detail.pay_amount || '--')}</p>
    </div>
    <button
      className="relative flex items-center text-12 text-slate before:absolute before:-inset-x-10 before:-inset-y-6 active:opacity-60"
      onClick={() => openWebPage({ url: `${buildMobileWebHostUrl()}/Tools/calculator` })}
    >
      运费税率查询
      <ChevronRight size={14} strokeWidth={1.5} aria-hidden />
    </button>
  </div>
)
