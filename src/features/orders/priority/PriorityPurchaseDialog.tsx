import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { VipBadge } from '~/ui/vip/VipBadge'
import { priorityQuota } from './priorityQuota'

export default observer(function PriorityPurchaseDialog({ close }: LayerProps<object, boolean>) {
  const { user_vip_level, remaining_priority = 0 } = priorityQuota.value ?? {}
  const canApply = remaining_priority > 0
  useEffect(() => void priorityQuota.refresh().catch(() => {}), [])
  return (
    <>
      <div className="px-20 pt-24 pb-20">
        <dl className="grid grid-cols-[1fr_auto] items-center gap-y-8 rounded-12 bg-mist p-12 text-14">
          <dt>您的当前会员等级：</dt>
          <dd className="flex items-center gap-6 justify-self-end font-semibold">
            <VipBadge level={user_vip_level} />
            LV{user_vip_level}
          </dd>
          <dt>本月剩余优先代购次数：</dt>
          <dd className="justify-self-end font-semibold">{priorityQuota.value?.remaining_priority}次</dd>
        </dl>
        <p className="mt-12 text-14 text-slate leading-21">申请VIP优先代购后，该订单将加入优先处理队列，为您快速处理代购订单</p>
      </div>
      <DialogButtons
        cancelText={canApply ? '取消' : null}
        confirmText={canApply ? '申请优先代购' : '好的'}
        onAnswer={(wants) => close(canApply && wants)}
      />
    </>
  )
})
