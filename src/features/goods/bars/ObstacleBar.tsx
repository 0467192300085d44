import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openBalancePage } from '~/features/balance/openers'
import { openMembershipPage } from '~/features/membership/openers'
import { openOrderDetailPage } from '~/features/orders/openers'
import { yenText } from '~/ui/text/price/amounts'
import type { PurchaseObstacle } from '../rules/buying'
import { findSimilar } from '../sections/price/findSimilar'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

interface ObstacleBarProps {
  obstacle: PurchaseObstacle
  page: GoodsDetailPageState
  /** Called before the page leads to similar items, for example to close a sheet above it. */
  onLeave?: () => void
}

export const ObstacleBar = observer(function ObstacleBar({ obstacle, page, onLeave }: ObstacleBarProps) {
  /** Opens the page where the user gets what they lack, such as more balance, then reloads the item. */
  const mend = (open: () => Promise<unknown>) => () => open().then(page.loading.catchUp)
  const { unpaidOrder: order_sn, mayBeHeld } = page.parts
  if (mayBeHeld && obstacle.kind === 'similar') return <Reason>加载中...</Reason>
  if (order_sn && obstacle.kind === 'similar')
    return (
      <ActionButton onClick={mend(() => openOrderDetailPage({ order_sn }))} more="去支付">
        已为您保留
      </ActionButton>
    )
  switch (obstacle.kind) {
    case 'reason':
      return <Reason>{obstacle.text}</Reason>
    case 'price':
      return page.loading.hasGivenUp ? (
        <ActionButton onClick={page.loading.retry} more="重新加载">
          原站价格暂时查不到
        </ActionButton>
      ) : (
        <Reason>加载中...</Reason>
      )
    case 'level':
      return (
        <ActionButton onClick={mend(openMembershipPage)} more="查看我的等级">
          会员等级<b className="text-yellow">LV{obstacle.needed}</b>以上可购买到付商品
        </ActionButton>
      )
    case 'balance':
      return (
        <ActionButton onClick={mend(openBalancePage)} more="去充值">
          储值大于{yenText(obstacle.needed)}可买
        </ActionButton>
      )
    case 'similar':
      return (
        <ActionButton
          onClick={() => {
            onLeave?.()
            scrollToSimilar(page)
          }}
          more="查看更多相似商品"
        >
          {obstacle.text}
        </ActionButton>
      )
  }
})

function scrollToSimilar(page: GoodsDetailPageState) {
  const { recommended } = page.moreGoods
  void (recommended && !recommended.isEmpty ? page.sectionRefs.scrollTo('recommended') : findSimilar(page))
}

export const Reason = ({ children }: { children: ReactNode }) => (
  <p className="flex min-h-42 flex-1 items-center justify-center rounded-full bg-ink/6 px-12 text-center text-14 text-slate">
    {children}
  </p>
)

const ActionButton = ({ onClick, more, children }: { onClick: () => unknown; more?: string; children: ReactNode }) => (
  <button
    className="flex min-h-42 flex-1 flex-col items-center justify-center rounded-[21px] bg-ink px-9 py-4 font-medium text-13 text-white leading-17 active:opacity-70"
    onClick={() => onClick()}
  >
    <span className="text-balance">{children}</span>
    {more && (
      <small className="flex items-center font-normal text-12 text-white/80 leading-16">
        {more}
        <ChevronRight size={12} aria-hidden />
      </small>
    )}
  </button>
)
