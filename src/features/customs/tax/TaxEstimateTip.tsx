import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Order } from '~/api/orders/order'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { Tappable } from '~/ui/input/Tappable'
import { yenText } from '~/ui/text/price/amounts'
import './turnsOnce.css'

export default observer(function TaxEstimateTip({ order, close }: LayerProps<{ order: Order }, boolean>) {
  const { pay_shipping_fee, parcel_tax_fee_jp = 0 } = order.parcel_info ?? {}
  return (
    <Tappable className="turns-once w-[min(100vw-30px,330px)]" onClick={() => close(false)}>
      <header className="torn-across-0 flex flex-col items-center rounded-t-16 bg-white px-20 pt-24 pb-20">
        <img src={plane} alt="" className="size-72" />
        <h2 className="mt-12 flex items-center gap-6 font-semibold text-16">
          <Check className="rounded-full bg-green p-3 text-white" size={20} strokeWidth={3} aria-hidden />
          支付成功
        </h2>
        <p className="mt-4 font-digit font-semibold text-30 leading-36">
          {pay_shipping_fee || 0}
          <small className="ml-2 font-sans text-16">元</small>
        </p>
      </header>
      <div className="torn-across-0 rounded-b-16 bg-white [--line:0px]!">
        <div className="mx-12 border-line border-t-2 border-dotted px-8 py-18 text-14 leading-21">
          <p>
            本次订单将由澄岫市集代理清关，翔澜通代理清关预计纳税金额
            <b className="font-semibold">{yenText(parcel_tax_fee_jp)}</b>
          </p>
          <p className="mt-8 text-green">如海关实际缴纳低于预缴金额时可申请差额退款。</p>
        </div>
        <DialogButtons cancelText="我知道了" confirmText="查看纳税报告" onAnswer={close} />
      </div>
    </Tappable>
  )
})
