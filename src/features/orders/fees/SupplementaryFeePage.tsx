import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { expressGetExpressAdditionalFeeList } from '~/api/orders/owedFees'
import type { LayerProps } from '~/navigation/opener'
import type { SupplementaryFeeArgs } from '../openers'
import { OwedFeesPage } from './OwedFeesPage'

export default observer(function SupplementaryFeePage({ parcel_sn, isStillDue }: LayerProps<SupplementaryFeeArgs>) {
  return (
    <OwedFeesPage
      title="我的订单"
      read={() => expressGetExpressAdditionalFeeList({ parcel_sn })}
      from={{ page: '补交费用', sn: parcel_sn }}
      showsStatus
      notice={isStillDue ? notice : undefined}
    />
  )
})

const notice = (count: ReactNode) => (
  <p className="text-14 leading-22">
    您当前有其他订单的待补缴费用，共计 {count} 笔，需要和该订单合并支付。如有疑问请联系在线客服。
  </p>
)
