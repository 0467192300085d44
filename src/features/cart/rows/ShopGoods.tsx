import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import type { CartGoods, CartShop } from '~/api/checkout/cart'
import { userStore } from '~/stores/user/user'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import { EmptySearchResultView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import { Skeleton } from '~/ui/state/skeletons'
import type { FilteredCart } from '../FilteredCart'
import { sampleCart } from '../sampleCart'
import { CartGoodsRow } from './CartGoodsRow'
import { EmptyCart } from './EmptyCart'
import { ShopHeader } from './ShopHeader'

export const ShopGoods = observer(function ShopGoods({ filteredCart }: { filteredCart: FilteredCart }) {
  const { cart, shops } = filteredCart
  const renderItem = useCallback(
    (item: CartShop | CartGoods) =>
      'info' in item ? (
        <ShopHeader key={`shop of ${item.list[0]?.id}`} shop={item} filteredCart={filteredCart} />
      ) : (
        <CartGoodsRow key={item.id} entry={item} filteredCart={filteredCart} />
      ),
    [filteredCart],
  )
  if (!cart.list && userStore.isLoggedIn)
    return cart.failure ? (
      <FailureView message={cart.failure} onRetry={cart.refresh} />
    ) : (
      <Skeleton>{rowsOf(sampleCart.list).map(renderItem)}</Skeleton>
    )
  if (!shops.length)
    return filteredCart.keyword ? <EmptySearchResultView of={filteredCart} text="没有匹配的商品" /> : <EmptyCart />
  return <ItemGrid items={rowsOf(shops)} renderItem={renderItem} columns={1} gap={0} inset={0} />
})

const rowsOf = (shops: CartShop[]) => shops.flatMap((shop) => [shop, ...shop.list])
