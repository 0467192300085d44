import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Activity } from 'react'
import { openOrderDetailPage } from '~/features/orders/openers'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { type FreePurchaseListTab, freePurchaseListTabs, openFreePurchaseLinkPage } from '../openers'
import { Applications } from './Applications'
import { FreePurchaseList } from './FreePurchaseList'
import type { Wishes } from './Wishes'
import { WishesView } from './WishesView'

const tabs: { value: FreePurchaseListTab; label: string }[] = [
  { value: 'pendingSubmit', label: '待提交' },
  { value: 'pendingReview', label: '待审核' },
  { value: 'pendingPay', label: '待付款' },
  { value: 'refunding', label: '审核失败' },
]

export default observer(function FreePurchaseListPage({ tab, layer }: LayerProps<{ tab: FreePurchaseListTab }>) {
  const lists = usePageState(() => new FreePurchaseList(tab, layer))
  usePreload(openOrderDetailPage.load)
  useLink(`vo://mall/freebuy/order?status=${freePurchaseListTabs[lists.tab]}`)
  const { wishes, applications } = lists
  const showsWishes = lists.tab === 'pendingSubmit'
  return (
    <Page background="bg-ground">
      <TitleBar title="小柚娘悦拾购" actions={showsWishes && <WishTools wishes={wishes} />}>
        <Tabs options={tabs} value={lists.tab} onChange={lists.chooseTab} ariaLabel="状态" fullWidth />
      </TitleBar>
      {/* The wishes stay in the page while another tab shows, so that its unfolded fees stay unfolded. */}
      <Activity mode={showsWishes ? 'visible' : 'hidden'}>
        <WishesView wishes={wishes} />
      </Activity>
      {!showsWishes && applications && <Applications key={lists.tab} list={applications} tab={lists.tab} />}
    </Page>
  )
})

const WishTools = observer(function WishTools({ wishes }: { wishes: Wishes }) {
  return (
    <>
      {wishes.goods.length > 0 && (
        <TitleBarButton onClick={wishes.toggleEditing}>{wishes.isEditing ? '完成' : '编辑'}</TitleBarButton>
      )}
      <TitleBarButton ariaLabel="添加商品" onClick={() => void openFreePurchaseLinkPage()}>
        <Plus size={22} strokeWidth={1.75} />
      </TitleBarButton>
    </>
  )
})
