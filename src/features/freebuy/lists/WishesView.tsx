import { observer } from 'mobx-react-lite'
import { type Wish, type WishShop, wishShop } from '~/api/freebuy/freePurchase'
import { GoodsFee } from '~/ui/goods/GoodsFee'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { CountEditor } from '~/ui/input/CountEditor'
import { Section } from '~/ui/layout/Section'
import { RemovableRow } from '~/ui/list/RemovableRow'
import { Scroller } from '~/ui/list/Scroller'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { PendingView } from '~/ui/state/PendingView'
import { sampleLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { openFreePurchaseLinkPage } from '../openers'
import { WishBar } from './WishBar'
import type { Wishes } from './Wishes'

interface WishesProps {
  wishes: Wishes
}

export const WishesView = observer(function WishesView({ wishes }: WishesProps) {
  const { list, failure, goods } = wishes
  useAutoRefresh(wishes.request, wishes.load)
  if (!list)
    return (
      <PendingView failure={failure} onRetry={wishes.load}>
        <Skeleton>
          <Shop shop={sample} wishes={wishes} />
          <Shop shop={sample} wishes={wishes} />
          <WishBar wishes={wishes} />
        </Skeleton>
      </PendingView>
    )
  if (!goods.length)
    return (
      <EmptyStateView
        picture="error_empty_order"
        text="啊哦，你还没有提交过商品~"
        action={{ text: '添加商品', act: () => openFreePurchaseLinkPage() }}
      />
    )
  return (
    <>
      <Scroller list={wishes} onRefresh={wishes.load}>
        {list.list.map((shop) => (
          <Shop key={shop.info.id} shop={shop} wishes={wishes} />
        ))}
      </Scroller>
      <WishBar wishes={wishes} />
    </>
  )
})

const sampleGoods = { ...sampleLine, goods_price_jp: '12800', goods_price_rmb: '617', settle_service_fee_jp: '780' }
const sample = wishShop({
  info: { name: '店铺名称' },
  list: ['1', '2', '3'].map((id) => ({ id, pname: sampleLine.pname, goods: sampleGoods })),
})

const Shop = ({ shop: { info, list }, wishes }: WishesProps & { shop: WishShop }) => (
  <Section className="overflow-clip">
    <header className="px-15 pt-8">
      <TickBox ticks={wishes} items={list}>
        <h2 className="truncate font-semibold text-16">{info.name}</h2>
      </TickBox>
    </header>
    {list.map((wish) => (
      <WishRow key={wish.id} wish={wish} site_id={info.site_id} wishes={wishes} />
    ))}
  </Section>
)

interface WishRowProps extends WishesProps {
  wish: Wish
  site_id: string
}

const WishRow = observer(function WishRow({ wish, site_id, wishes }: WishRowProps) {
  const { pname, goods } = wish
  return (
    <RemovableRow className="border-line [&+&]:border-t" onRemove={() => wishes.removeOne(wish)}>
      <OrderGoodsLineCard
        goods={goods}
        name={pname}
        className="items-start! px-15 pt-12 pb-4"
        onClick={() => wishes.describe(wish, site_id)}
        start={
          <div className="grid h-84 place-items-center">
            <TickBox ticks={wishes} items={[wish]} ariaLabel={pname} />
          </div>
        }
        price={goods.goods_price_jp}
        yuan={goods.goods_price_rmb}
        count={<CountEditor count={wishes.countOf(wish)} onChange={(count) => wishes.setCount(wish, count)} />}
        foot={<GoodsFee yen={goods.settle_service_fee_jp} yuan={goods.settle_service_fee_rmb} />}
      />
    </RemovableRow>
  )
})
