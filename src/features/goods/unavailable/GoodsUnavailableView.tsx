import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Button } from '~/ui/input/Button'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import type { GoodsUnavailableReason } from '../state/GoodsLoading'

interface GoodsUnavailableViewProps {
  reason?: GoodsUnavailableReason
  message?: string
  /** Loads the item again, or applies for its release, depending on the reason. */
  onAct: () => unknown
  onBack: () => unknown
  children?: ReactNode
}

export function GoodsUnavailableView({ reason = 'goodsBusy', message, onAct, onBack, children }: GoodsUnavailableViewProps) {
  switch (reason) {
    case 'goodsBusy':
      return (
        <FailureView message={message} onRetry={onAct}>
          {children}
        </FailureView>
      )
    case 'unSupport':
      return (
        <EmptyStateView picture="error_apply_goods" text={message || '该商品暂不支持购买'} action={{ text: '返回', act: onBack }}>
          {children}
        </EmptyStateView>
      )
    default:
      return (
        <SensitiveGoodsNotice
          message={reason === 'shield18' ? message : ''}
          onBack={onBack}
          onApply={reason === 'shield' && onAct}
        >
          {children}
        </SensitiveGoodsNotice>
      )
  }
}

interface SensitiveGoodsNoticeProps {
  message?: string
  onBack: () => unknown
  /** Applies for the item's release; `false` if that isn't possible. */
  onApply: (() => unknown) | false
  children?: ReactNode
}

/** Only some users may apply for the item's release, which may become known only later. */
const SensitiveGoodsNotice = observer(function SensitiveGoodsNotice(props: SensitiveGoodsNoticeProps) {
  const { message, onBack, onApply, children } = props
  const mayApply = onApply && remoteConfig.config?.user_info?.apply_priv
  return (
    <EmptyStateView
      text={`（。・＿・。）\n${message || '因可能含敏感信息，此商品暂不支持购买'}`}
      hint={mayApply ? '如果您确认此商品为正常商品，且符合国内运输规定，可在下方申请解除限制。' : undefined}
    >
      <div className="mt-24 flex flex-wrap justify-center gap-12">
        <Button variant={mayApply ? 'secondary' : 'primary'} className="min-w-135" onClick={onBack}>
          返回
        </Button>
        {mayApply && (
          <Button className="min-w-135" onClick={onApply}>
            申请解除限制
          </Button>
        )}
      </div>
      {children}
    </EmptyStateView>
  )
})
