import camera from '@lobehub/fluent-emoji-3d/assets/1f4f8.webp'
import { observer } from 'mobx-react-lite'
import { balanceDeduction, paymentMethodOptions } from '~/api/payment/pay'
import { BalanceRows } from '~/features/payment/BalanceRows'
import { Button } from '~/ui/input/Button'
import { PaymentMethods } from '~/ui/input/choices/PaymentMethods'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { yenText } from '~/ui/text/price/amounts'
import type { Checkout } from '../Checkout'
import type { InspectionOffer } from '../options/InspectionOffer'

export const Payment = observer(function Payment({ checkout }: { checkout: Checkout }) {
  const { methods, method, inspection, preview, pricing } = checkout
  const { user_balance_info: balance } = preview?.detail ?? { user_balance_info: sampleBalance }
  const balanceRows = balance && (
    <BalanceRows
      balance={balance}
      isExplained
      isUsed={pricing.options.use_balance_deduct}
      onUse={checkout.chooseBalance}
      onCharged={pricing.refresh}
    />
  )
  return (
    <Section className="pt-15 pb-6">
      <SectionHeader title="支付方式" className="px-15" />
      {preview ? (
        <PaymentMethods options={methods} chosen={method} onChange={checkout.chooseMethod} />
      ) : (
        <Skeleton children={<PaymentMethods options={sampleMethods} onChange={checkout.chooseMethod} />} />
      )}
      <Inspection offer={inspection} />
      {balance?.show_user_balance && (
        <div className="border-line border-t pt-15">
          <SectionHeader title="我的余额" className="px-15" />
          {preview ? balanceRows : <Skeleton>{balanceRows}</Skeleton>}
        </div>
      )}
    </Section>
  )
})

const sampleBalance = balanceDeduction({ show_user_balance: 1, total_amount: 12800, can_deduct_jp: 1280 })
const sampleMethods = paymentMethodOptions(['1', '2', '3'].map((pay_id) => ({ pay_id, title: '微信支付', icon: blankPicture })))

const Inspection = observer(function Inspection({ offer }: { offer: InspectionOffer }) {
  const { currentOffer, isAdded } = offer
  if (!currentOffer) return null
  const { goods_list, total_original_price_jp: originalPrice, total_discount_jp: discount } = currentOffer
  return (
    <div className="flex items-center gap-10 border-line border-t px-15 py-12">
      <img src={camera} alt="" className="size-36 self-start rounded-full bg-mist p-6" />
      <div className="min-w-0 flex-1">
        <h3 className="font-medium text-14">{isAdded ? '已添加入库检查，远离卖家风险！' : '新人首单入库检查9折优惠'}</h3>
        <p className="mt-2 text-12 text-slate leading-17">
          {`您有${goods_list.length}个商品${isAdded ? '已' : '未'}选择入库检查服务首单可享9折，共${yenText(originalPrice - discount)} `}
          <del>原价{yenText(originalPrice)}</del>
          <br />
          增加服务<span className="text-green">共优惠{yenText(discount)}</span>
        </p>
      </div>
      <Button variant="secondary" size="small" onClick={isAdded ? offer.undo : offer.add}>
        {isAdded ? '还原' : '一键添加'}
      </Button>
    </div>
  )
})
