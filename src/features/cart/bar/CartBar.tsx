import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { PayAmountDetail } from '~/api/checkout/cart'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { cartCount } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import { FeeBreakdown, FeesButton } from '~/ui/layout/facts/FeeBreakdown'
import { feesOf } from '~/ui/layout/facts/feesOf'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { Skeleton } from '~/ui/state/skeletons'
import { isNonZeroNumber } from '~/ui/text/format'
import { yenText, yuanEstimateText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import type { Cart } from '../Cart'
import { checkOutCart } from '../checkOutCart'
import type { FilteredCart } from '../FilteredCart'
import { sampleCart } from '../sampleCart'

interface CartBarProps {
  filteredCart: FilteredCart
  isTab?: boolean
}

export const CartBar = observer(function CartBar(props: CartBarProps) {
  const { cart, goods } = props.filteredCart
  if (!cart.list && !cart.failure && userStore.isLoggedIn && cartCount.value)
    return (
      <div className="shrink-0">
        <Skeleton>
          <Bar detail={sampleCart.detail} {...props} />
        </Skeleton>
      </div>
    )
  return goods.length > 0 && <Bar detail={cart.list?.detail} {...props} />
})

const Bar = observer(function Bar({ filteredCart, detail, isTab }: CartBarProps & { detail?: PayAmountDetail }) {
  const { cart, goods, isEditing } = filteredCart
  const [showsFees, setShowsFees] = useState(false)
  if (!detail) return null
  return (
    <footer
      className={`@container relative z-10 shrink-0 overflow-clip rounded-t-16 bg-white shadow-bar ${isTab ? '' : 'pb-[env(safe-area-inset-bottom)]'}`}
    >
      {!isEditing && (
        <TickedTotals cart={cart}>
          {showsFees ? (
            <FeeBreakdown
              fees={feesOf(detail, { showsZeroShipping: true })}
              rate={detail.exchange_rate}
              note="国际运费将在订单到达东京仓库称重后收取"
            />
          ) : (
            <CouponLine detail={detail} />
          )}
        </TickedTotals>
      )}
      <div className="flex min-h-60 flex-wrap items-center gap-x-12 gap-y-6 px-15 py-9">
        <span data-section="all" className={`flex items-center gap-12 font-semibold text-14 ${isEditing ? 'flex-1' : ''}`}>
          <TickBox ticks={cart} items={goods} ariaLabel="全选" />
          {isEditing && '全选'}
        </span>
        {isEditing ? (
          <RemoveButton filteredCart={filteredCart} />
        ) : (
          <>
            <div className={`min-w-min flex-1 ${splits}`}>
              <TickedTotals cart={cart} className="flex-1">
                <p className="flex items-baseline gap-x-4 whitespace-nowrap">
                  <b className="font-semibold text-14">合计</b>
                  <PriceText isSum amount={detail.pay_amount_jp} size={20} />
                </p>
              </TickedTotals>
              <div className="order-1 text-12 text-slate">
                <TickedTotals cart={cart}>{yuanEstimateText(detail.pay_amount || '-')}</TickedTotals>
                <TextButton hasArrow className="whitespace-nowrap" onClick={() => openOwnWebPage('/Tools/calculator')}>
                  运费税率查询
                </TextButton>
              </div>
            </div>
            <div className={`ml-auto flex items-center gap-12 ${splits}`}>
              <FeesButton isOpen={showsFees} onChange={setShowsFees} />
              <SettleButton filteredCart={filteredCart} />
            </div>
          </>
        )}
      </div>
    </footer>
  )
})

/** With large text, the smaller texts are beside the main button instead of above it. */
const splits = '@max-[19em]:contents'

interface TickedTotalsProps {
  cart: Cart
  className?: string
  children: ReactNode
}

const TickedTotals = observer(function TickedTotals({ cart, className = '', children }: TickedTotalsProps) {
  return (
    <div
      className={`${className} ${cart.isSummedUp ? '' : 'opacity-30'}`}
      aria-live="polite"
      aria-atomic
      aria-busy={!cart.isSummedUp}
    >
      {children}
    </div>
  )
})

const CouponLine = ({ detail: { coupon_service_fee_jp } }: { detail: PayAmountDetail }) =>
  isNonZeroNumber(coupon_service_fee_jp) && (
    <p className="bg-butter px-15 py-7 text-13">
      预计可用优惠券金额：<b className="font-medium text-green">{yenText(coupon_service_fee_jp)}</b>
    </p>
  )

const SettleButton = observer(function SettleButton({ filteredCart }: { filteredCart: FilteredCart }) {
  // Ticked items that a search hides are settled, too.
  const isIdle = computed(() => !filteredCart.cart.goods.some(filteredCart.cart.isTicked)).get()
  return (
    <Button
      size="large"
      className="order-2 ml-auto"
      issue={isIdle && ['all', '请选择要结算的商品']}
      onClick={() => checkOutCart(filteredCart)}
    >
      结算
    </Button>
  )
})

const RemoveButton = observer(function RemoveButton({ filteredCart }: { filteredCart: FilteredCart }) {
  const isIdle = computed(() => !filteredCart.ticked.length).get()
  return (
    <Button variant="danger" issue={isIdle && ['all', '请选择要删除的商品']} onClick={filteredCart.removeTicked}>
      删除
    </Button>
  )
})
