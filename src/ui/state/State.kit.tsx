import type { ReactNode } from 'react'
import { delay } from '~/device/clock'
import { UserFacingError } from '~/device/UserFacingError'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { EmptyAddressView, EmptySearchResultView, EmptyStateView, goShopping } from './EmptyStateView'
import { FailureView } from './FailureView'
import { GoodsFetchingLoader } from './GoodsFetchingLoader'
import { Query } from './Query'
import { QueryView } from './QueryView'
import { GridSkeleton, ListSkeleton, RowsSkeleton } from './skeletons'

const Frame = ({ children }: { children: ReactNode }) => (
  <div className="-mx-15 -mb-15 flex min-h-400 flex-col bg-ground">{children}</div>
)

let requestCount = 0
const query = new Query(async () => {
  await delay(1500)
  if (requestCount++ % 4 < 2) throw new UserFacingError('网络请求失败[statusCode: 502]。')
  return '到了'
})

const scenes = [
  ['order', '啊哦，你还没有订单~'],
  ['coupon', '没有可用的优惠券~'],
  ['subscription', '没有生效的订阅'],
] as const

export default {
  'EmptyStateView: the cart': (
    <Frame>
      <EmptyStateView picture="error_empty_cart" text="emmm…购物袋空空荡荡" action={goShopping} />
    </Frame>
  ),
  'EmptyStateView: scenes of lists': (
    <>
      {scenes.map(([name, text]) => (
        <Frame key={name}>
          <EmptyStateView picture={`error_empty_${name}`} text={text} />
        </Frame>
      ))}
      <Frame>
        <EmptyStateView picture="favourites" text="您的收藏夹空空如也，逛逛吧~" action={goShopping} />
      </Frame>
      <Frame>
        <EmptyStateView picture="history" text="还没有浏览记录" />
      </Frame>
      <Frame>
        <EmptyStateView picture="messages" text={'(。・ˍ・。)\n这里没有相关消息哦~'} />
      </Frame>
      <Frame>
        <EmptyStateView picture="blocked" text="暂无已屏蔽商品" />
      </Frame>
      <Frame>
        <EmptyStateView picture="gone" text="商品不存在" detail="pid:m31984756120" />
      </Frame>
      <Frame>
        <EmptyStateView text="没有更多说明的空列表" />
      </Frame>
    </>
  ),
  EmptyAddressView: (
    <Frame>
      <EmptyAddressView />
    </Frame>
  ),
  EmptySearchResultView: (
    <Frame>
      <EmptySearchResultView of={{ input: new SearchInputHolder('拖把'), search: () => {} }} />
    </Frame>
  ),
  'FailureView: technical': (
    <Frame>
      <FailureView message="网络请求失败[statusCode: 502]。" onRetry={() => delay(2500)} />
    </Frame>
  ),
  'FailureView: a message from the back end': (
    <Frame>
      <FailureView message="系统维护中，请稍后再来" onRetry={() => delay(2500)} />
    </Frame>
  ),
  'QueryView: fails twice': (
    <Frame>
      <QueryView query={query} skeleton={<RowsSkeleton count={5} />}>
        {(text) => text}
      </QueryView>
    </Frame>
  ),
  GoodsFetchingLoader: <GoodsFetchingLoader showElapsed />,
  GridSkeleton: <GridSkeleton count={2} className="" />,
  ListSkeleton: <ListSkeleton count={3} className="-mx-15" />,
  RowsSkeleton: <RowsSkeleton count={4} className="-mx-15" />,
}
