import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import type { CartGoods, CartShop } from '~/api/checkout/cart'
import { userStore } from '~/stores/user/user'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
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
    return filteredCart.keyword ? <p className="py-80 text-center text-14 text-slate">没有匹配的商品</p> : <EmptyCart />
  return <ItemGrid items={rowsOf(shops)} renderItem={renderItem} columns={1} gap={0} inset={0} />
})

const rowsOf = (shops: CartShop[]) => shops.flatMap((shop) => [shop, ...shop.list])
