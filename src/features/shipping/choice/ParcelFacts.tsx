import { type LogisticsChoice, packingStatus } from '~/api/shipping/choice'
import { explainWeight } from '~/features/orders/explainWeight'
import { Fact } from '~/ui/layout/facts/Fact'
import { SectionHeader } from '~/ui/layout/Section'
import { isNonZeroNumber } from '~/ui/text/format'
import { groupDigits } from '~/ui/text/price/amounts'
import type { ShippingRoute } from '../lines/routes'

interface ParcelFactsProps {
  info: LogisticsChoice
  /** The packing chosen for the route may add to the weight. */
  route?: ShippingRoute
  /** Shows the order's weight, even if the price depends on the volume. */
  isMerged?: boolean
  /** In yuan per yen. Merged orders have their own rate. */
  rate?: string
}

export const ParcelFacts = ({ info, route, isMerged, rate = info.express_list[0]?.exchange_rate }: ParcelFactsProps) => {
  const { order_sn, goods_weight, package_weight, pre_package_service } = info
  const countsVolume = info.show_vol_weight
  return (
    <section className="mx-15 border-line border-t py-12">
      <SectionHeader title="订单信息" />
      <div className="mt-4">
        <Fact small label="订单编号" value={order_sn} />
        <Fact small label="结算汇率" value={rate} />
        {(isMerged || !countsVolume) && (
          <Fact
            small
            label="订单重量"
            value={`${groupDigits(route?.order_weight || goods_weight)}g`}
            help={() => explainWeight(pre_package_service?.status === packingStatus.packed)}
          />
        )}
        {isNonZeroNumber(package_weight) && <Fact small label="包材重量" value={`${groupDigits(package_weight)}g`} />}
        {countsVolume && (
          <>
            <Fact small label="实际重量" value={`${info.weight || 0}kg`} />
            <Fact small label="体积重量" value={`${info.vol_weight || 0}kg`} />
            <Fact small label="包裹体积" value={`${info.volume || 0}m³`} />
          </>
        )}
      </div>
    </section>
  )
}
