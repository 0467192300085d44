import type { PayAmountDetail } from '~/api/checkout/cart'
import type { Fee } from '~/ui/layout/facts/FeeBreakdown'

/** What the sum of the ticked goods is made of. */
export const feesOf = (detail: PayAmountDetail): Fee[] => [
  { label: '商品总价', yen: detail.pre_tax_price_jp, isSure: true },
  { label: '日本国内运费', yen: detail.shipping_fee_jp, isSure: true },
  { label: '手续费', yen: detail.service_fee_jp, isSure: true },
  { label: '骏河屋通贩手续费', yen: detail.trafficker_fee_jp },
  { label: '增值服务费', yen: detail.picture_fee_jp },
  { label: '活动优惠', yen: detail.discount_fee_jp, isSaved: true },
  { label: '优惠券', yen: detail.coupon_service_fee_jp, isSaved: true },
  {
    label: '集中代购省运费',
    yen: detail.together_show === 1 ? detail.together_detail.together_diff_fee_jp : 0,
    isSaved: true,
  },
]
