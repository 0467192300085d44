import type { ReactNode } from 'react'
import { EmptyAddressView, EmptySearchResultView, EmptyStateView, goShopping } from './EmptyStateView'
import { FailureView } from './FailureView'
import { CompactGoodsFetchingLoader, GoodsFetchingLoader } from './GoodsFetchingLoader'
import { GridSkeleton, ListSkeleton, RowsSkeleton } from './skeletons'

const Room = ({ children }: { children: ReactNode }) => <div className="h-480 rounded-9 ring-1 ring-line">{children}</div>

export default {
  'an empty cart': (
    <Room>
      <EmptyStateView picture="assets/error/error_empty_cart.png" text="emmm…购物袋空空荡荡" action={goShopping} />
    </Room>
  ),
  'only words': (
    <Room>
      <EmptyStateView text={'（。・＿・。）\n暂无晒单'} />
    </Room>
  ),
  'no address': <EmptyAddressView />,
  'nothing found': <EmptySearchResultView />,
  'failed without a word': <FailureView onRetry={() => {}} />,
  'failed with a message': (
    <FailureView message="商品信息获取失败" onRetry={() => new Promise((done) => setTimeout(done, 1500))} />
  ),
  'goods are fetched': (
    <>
      <GoodsFetchingLoader showElapsed />
      <CompactGoodsFetchingLoader />
    </>
  ),
  'a grid loads': <GridSkeleton count={2} />,
  'a list loads': <ListSkeleton count={3} />,
  'rows load': <RowsSkeleton count={4} />,
}
