import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { type Subscription, subscription, subscriptionStatus } from '~/api/lists/subscriptions'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Section } from '~/ui/layout/Section'
import { Scroller } from '~/ui/list/Scroller'
import { QueryView } from '~/ui/state/QueryView'
import { Tag } from '~/ui/text/tags/Tag'
import { VipBadge } from '~/ui/vip/VipBadge'
import { openSubscriptionPage } from '../openers'
import type { NewGoods } from './NewGoods'

interface SubscriptionListProps {
  newGoods: NewGoods
  empty: ReactNode
}

export const SubscriptionList = ({ newGoods: { subscriptions, quota, loadSubscriptions }, empty }: SubscriptionListProps) => (
  <Scroller list={subscriptions} onRefresh={loadSubscriptions}>
    <Quota quota={quota} />
    <QueryView query={subscriptions} sample={sample}>
      {(list) =>
        list.length ? (
          <Section className="px-15">
            {list.map((subscription) => (
              <SubscriptionRow key={subscription.id} subscription={subscription} />
            ))}
          </Section>
        ) : (
          empty
        )
      }
    </QueryView>
  </Scroller>
)

const sample = [1, 2, 3, 4, 5].map((id) => subscription({ id, seller_id: id, seller_name: '卖家名称', total: 100 }))

/** Users who aren't members have no level. */
const Quota = observer(function Quota({ quota }: Pick<NewGoods, 'quota'>) {
  const { cnt = 0, user_vip_level = 0 } = quota.value ?? {}
  if (user_vip_level <= 0) return null
  return (
    <header className="-mb-8 flex min-h-44 items-center justify-between gap-12 px-15 text-14">
      <span className="flex items-center gap-6">
        当前会员等级
        <VipBadge level={user_vip_level} />
      </span>
      <span>可订阅{cnt}条</span>
    </header>
  )
})

const SubscriptionRow = observer(function SubscriptionRow({ subscription }: { subscription: Subscription }) {
  const { site_id, seller_id, seller_name, params, total, status } = subscription
  const isStopped = status === subscriptionStatus.stopped
  return (
    <button
      className="flex w-full items-center gap-12 border-line py-15 text-left not-first:border-t active:opacity-60"
      onClick={() => openSubscriptionPage({ subscription })}
    >
      <span className="min-w-0 flex-1">
        <small className="block text-12 text-slate">{seller_id ? '店铺订阅' : '搜索订阅'}</small>
        <b className="block truncate font-semibold text-16">{seller_id ? seller_name : params?.post?.query}</b>
        <small className="mt-4 block text-12 text-slate">
          {remoteConfig.siteDetail(site_id)?.cnName} · 累计检索商品 {total}
        </small>
      </span>
      <Tag tone={isStopped ? 'plain' : 'good'}>{isStopped ? '已关闭' : '订阅中'}</Tag>
      <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
    </button>
  )
})
