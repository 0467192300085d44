import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import { Check } from 'lucide-react'
import type { Order } from '~/api/orders/order'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { WholeAmounts } from '~/ui/text/price/WholeAmounts'
import { ProgressSteps } from './ProgressSteps'
import { LatestUpdate, RefundWait } from './StatusHeader'

function PaidAmount({ order: { pay_amount_jp, balance_deduct_jp } }: { order: Order }) {
  const [byApp, byBalance] = [parseAmount(pay_amount_jp), parseAmount(balance_deduct_jp)]
  return (
    <>
      <p className="mt-4">
        <PriceText isSum amount={String(byApp || byBalance)} size={24} />
      </p>
      {byBalance > 0 && <p className="mt-2 text-13 text-slate">{byApp ? `另用余额抵扣${yenText(byBalance)}` : '已用余额支付'}</p>}
    </>
  )
}

export const PaymentSuccess = ({ order }: { order: Order }) => (
  <section className="bg-linear-to-b from-mint to-white px-15 pt-24 pb-12 text-center">
    <span className="relative inline-block animate-[grow_500ms_ease-out,fade-in_500ms_ease-out] motion-reduce:animate-none">
      <img src={bags} alt="" className="size-84 rounded-full bg-white p-16 shadow-soft" />
      <i className="absolute -right-3 -bottom-1 grid size-30 place-items-center rounded-full bg-green text-white ring-3 ring-white">
        <Check size={18} strokeWidth={3} aria-hidden />
      </i>
    </span>
    <h2 className="mt-12 font-semibold text-24 leading-32">支付成功！</h2>
    <PaidAmount order={order} />
    {order.top_tips_desc && (
      <p className="phrased mt-8 font-medium text-14 text-amber leading-20">
        <WholeAmounts text={order.top_tips_desc} />
      </p>
    )}
    <div className="mt-18 border-green/15 border-t pt-12 [&>p]:justify-center [&>p]:font-medium [&>p]:text-15 [&_time]:font-normal">
      <LatestUpdate order={order} />
      <RefundWait order={order} />
      <ProgressSteps order={order} />
    </div>
  </section>
)
