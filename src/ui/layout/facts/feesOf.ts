import type { PayAmountDetail } from '~/api/checkout/cart'
import type { Fee } from './FeeBreakdown'

type FeeField = Exclude<Extract<keyof PayAmountDetail, `${string}_jp`>, 'pay_amount_jp'>

const fees: Record<FeeField, Omit<Fee, 'yen'>> = {
  pre_tax_price_jp: { label: '商品总价', showsZero: true },
  shipping_fee_jp: { label: '日本国内运费' },
  service_fee_jp: { label: '手续费', showsZero: true },
  trafficker_fee_jp: { label: '骏河屋通贩手续费' },
  picture_fee_jp: { label: '增值服务费' },
  discount_fee_jp: { label: '活动优惠', isSaved: true },
  coupon_service_fee_jp: { label: '优惠券', isSaved: true },
}

interface FeeOrder {
  first?: FeeField[]
  showsZeroShipping?: boolean
}

export function feesOf(detail: PayAmountDetail, { first = [], showsZeroShipping }: FeeOrder = {}): Fee[] {
  const { together_show, together_detail } = detail
  const fields = new Set([...first, ...(Object.keys(fees) as FeeField[])])
  return [
    ...[...fields].map((field) => ({
      ...fees[field],
      yen: detail[field],
      ...(field === 'shipping_fee_jp' && { showsZero: showsZeroShipping }),
    })),
    {
      label: '集中代购省运费',
      yen: together_show ? Math.max(0, together_detail.together_diff_fee_jp) : 0,
      isSaved: true,
    },
  ]
}
