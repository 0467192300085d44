import type { PayAmountDetail } from '~/api/checkout/cart'
import { Fact } from '~/ui/layout/facts/Fact'
import { isNonZeroNumber } from '~/ui/text/format'
import { yenText } from '~/ui/text/price/amounts'

/** What the sum of the ticked goods is made of. */
export const FeeBreakdown = ({ detail }: { detail: PayAmountDetail }) => {
  const saved = detail.together_show === 1 && detail.together_detail.together_diff_fee_jp
  return (
    <section aria-label="明细">
      <div className="bg-butter px-15 py-12">
        <Fact label="商品总价" value={yenText(detail.pre_tax_price_jp || 0)} />
        <Fact label="日本国内运费" value={yenText(detail.shipping_fee_jp)} />
        <Fact label="手续费" value={yenText(detail.service_fee_jp || 0)} />
        <Fee label="骏河屋通贩手续费" yen={detail.trafficker_fee_jp} />
        <Fee label="开箱拍照服务费" yen={detail.picture_fee_jp} />
        <Fee label="活动优惠" yen={detail.discount_fee_jp} isSaved />
        <Fee label="优惠券" yen={detail.coupon_service_fee_jp} isSaved />
        <Fee label="集中代购省运费" yen={String(saved || '')} isSaved />
        <Fact label="当前汇率" value={`1日元=${detail.exchange_rate}人民币`} />
      </div>
      <p className="bg-mist py-7 text-center text-12 text-slate">国际运费将在订单到达东京仓库称重后收取</p>
    </section>
  )
}

/** Only where there is any. */
const Fee = ({ label, yen, isSaved }: { label: string; yen: string; isSaved?: boolean }) =>
  isNonZeroNumber(yen) && <Fact label={label} value={`${isSaved ? '-' : ''}${yenText(yen)}`} good={isSaved} />
