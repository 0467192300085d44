import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import { observer } from 'mobx-react-lite'
import { type ChargeRow, chargeRows } from '~/api/orders/chargeRow'
import { Bill, BillStage } from '~/ui/layout/facts/Bill'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Section } from '~/ui/layout/Section'
import { Skeleton } from '~/ui/state/skeletons'
import { yenText } from '~/ui/text/price/amounts'
import type { Checkout } from '../Checkout'

export const Costs = observer(function Costs({ checkout }: { checkout: Checkout }) {
  const { preview, pricing } = checkout
  const { charge_details } = preview ?? { charge_details: sample }
  if (!charge_details.length) return null
  const acts = { coupon: checkout.chooseCoupon, centPurchase: checkout.kind.isOrderedNow ? checkout.chooseTogether : undefined }
  const rows = charge_details.map((row, index) => (
    <ChargeFact key={index} row={withTogether(row, checkout)} scene={checkout.args.scene} acts={acts} />
  ))
  return (
    <Section className="overflow-clip">
      <Bill>
        <BillStage picture={bags} title="订单信息" isDue>
          {preview ? (
            <div className={`transition-opacity ${pricing.isCurrent ? '' : 'opacity-50'}`}>{rows}</div>
          ) : (
            <Skeleton>{rows}</Skeleton>
          )}
        </BillStage>
      </Bill>
    </Section>
  )
})

const sample = chargeRows(Array(5).fill({ title: '商品总价', text: { value: '12,800日元' } }))

function withTogether(row: ChargeRow, { preview, isTogether, kind }: Checkout): ChargeRow {
  const fees = preview?.detail.together_detail
  if (row.text?.action !== 'centPurchase' || !fees || !kind.isOrderedNow) return row
  const value = `共${fees.together_cnt ?? ''}件，可节省<wbr><span style="color:#137c4a">${yenText(fees.together_diff_fee_jp)}</span>`
  return { ...row, text: { ...row.text, value }, is_check_style: true, is_check: isTogether }
}
