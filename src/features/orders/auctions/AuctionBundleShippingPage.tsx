import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { type AuctionOrder, auctionBundleApply, auctionBundleApplyReview, bundledIn } from '~/api/orders/auctions'
import { openCardPage } from '~/features/cards/openers'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { rowLine } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { Notes } from '~/ui/text/Notes'
import type { OrderArgs } from '../openers'
import { openOrderAction } from '../openers'
import { sendOperation } from '../orderActions'
import { AuctionGoods, sampleAuction } from './AuctionGoods'

export default observer(function AuctionBundleShippingPage({ order_sn, close }: LayerProps<OrderArgs>) {
  const bundleQuery = usePageState(() => new Query(() => auctionBundleApplyReview({ order_sn }), 'order'))
  const apply = async (auctions: AuctionOrder[]) => {
    const isSure = await showConfirmDialog({ title: '提示', content: '是否确认申请同捆发货？', confirmText: '确认' })
    const order_sns = auctions.map((auction) => auction.order_sn).join(',')
    if (!isSure || !(await sendOperation({ order_sn }, () => auctionBundleApply({ current_order_sn: order_sn, order_sns }))))
      return
    await showNotice('申请同捆发货成功', { confirmText: '确认' })
    close()
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="可同捆发货的商品" />
      <QueryView query={bundleQuery} fallbackAction={openOrderAction(order_sn)} sample={[sampleAuction, sampleAuction]}>
        {(auctions) => {
          const [auction] = auctions
          // The user may have bundled this auction already: in another window, or by a request whose response was lost.
          const bundle = auction && bundledIn(auction)
          if (bundle) return <EmptyStateView text="已同捆发货" action={openOrderAction(bundle)} />
          if (!auction) return <EmptyStateView text="没有可同捆的商品" action={openOrderAction(order_sn)} />
          return <BundledAuctions auctions={auctions} onApply={() => apply(auctions)} />
        }}
      </QueryView>
    </Page>
  )
})

const BundledAuctions = ({ auctions, onApply }: { auctions: AuctionOrder[]; onApply: () => unknown }) => (
  <>
    <Scroller>
      <Section className="">
        {auctions.map((auction, index) => (
          <div key={auction.order_sn || index} className={rowLine}>
            <AuctionGoods
              auction={auction}
              showsBoth
              onOpen={() => openGoodsDetailPage({ pid: auction.pid, scene: { kind: 'orderAuctionList' } })}
            />
          </div>
        ))}
      </Section>
      <Conditions />
    </Scroller>
    <BottomBar>
      <Button size="large" className="flex-1" disabled={auctions.length < 2} onClick={onApply}>
        {auctions.length < 2 ? '无其他可同捆商品' : '申请同捆发货'}
      </Button>
    </BottomBar>
  </>
)

const Conditions = () => (
  <Section>
    <SectionHeader title="商品在雅虎以下设定相同时可申请同捆发货" />
    <Notes notes={conditions} className="mt-9" />
    <SectionHeader
      title=""
      more="查看同捆服务说明"
      onMore={() => openCardPage({ page_id: cardPages.bundlingGuide })}
      className="mt-8"
    />
  </Section>
)

const conditions = [
  '是否支持雅虎支付服务',
  '是否属于雅虎简单支付的PayPay点数/余额不支持分类',
  '是否属于雅虎简单支付的PayPay信用卡/储蓄卡不支持分类',
  '商品发送地是否相同',
  '日本国内运费负担者是否相同',
  '每次申请同捆订单数量最多20单，超出的订单在其他订单发出后可继续申请同捆',
]
