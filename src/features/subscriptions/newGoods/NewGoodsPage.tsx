import { CheckCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { openSearchResultsPage } from '~/features/search/openers'
import { useLink, usePageState } from '~/navigation/LayersView'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FoundGoodsView } from './FoundGoodsView'
import { NewGoods, type NewGoodsTab } from './NewGoods'
import { SubscriptionList } from './SubscriptionList'

const tabs: { value: NewGoodsTab; label: string }[] = [
  { value: 'unseen', label: '未查看商品' },
  { value: 'seen', label: '已查看商品' },
  { value: 'subscriptions', label: '订阅配置' },
]

export default observer(function NewGoodsPage() {
  const newGoods = usePageState(() => new NewGoods())
  const { tab, chooseTab, unseen } = newGoods
  useLink('vo://mall/new_goods')
  return (
    <Page background="bg-ground">
      <TitleBar
        title="新品订阅"
        actions={
          tab === 'unseen' &&
          Boolean(unseen.days.value?.length) && (
            <TitleBarButton ariaLabel="全部标为已查看" onClick={unseen.markAllSeen}>
              <CheckCheck size={22} strokeWidth={1.75} />
            </TitleBarButton>
          )
        }
      >
        <Tabs fullWidth options={tabs} value={tab} onChange={chooseTab} ariaLabel="新品订阅" />
      </TitleBar>
      {tab === 'subscriptions' ? (
        <SubscriptionList
          newGoods={newGoods}
          empty={<NoSubscriptions text="没有生效的订阅" sites="mercari、rakuma、雅虎日拍。~" />}
        />
      ) : (
        <FoundGoodsView
          key={tab}
          goodsByDay={newGoods[tab]}
          empty={<NoSubscriptions text="现在没有检查到新的商品" sites="mercari、rakuma、雅虎日拍。" />}
        />
      )}
    </Page>
  )
})

const NoSubscriptions = ({ text, sites }: { text: string; sites: string }) => (
  <EmptyStateView
    picture="error_empty_subscription"
    text={text}
    hint={`您可以在各站点搜索结果或卖家店铺添加新的订阅，\n仅支持${sites}`}
    action={{ text: '前往搜索商品', act: () => openSearchResultsPage({ scope: siteIds.mercari }) }}
  />
)
