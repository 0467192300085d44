import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import type { CartGoods, CartShop } from '~/api/checkout/cart'
import { userStore } from '~/stores/user/user'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import { FailureView } from '~/ui/state/FailureView'
import { Bones } from '~/ui/state/skeletons'
import type { ShownCart } from '../ShownCart'
import { sampleCart } from '../sampleCart'
import { CartGoodsRow } from './CartGoodsRow'
import { EmptyCart } from './EmptyCart'
import { ShopHead } from './ShopHead'

/** The goods in the cart, grouped by shop. */
export const ShopGoods = observer(function ShopGoods({ shown }: { shown: ShownCart }) {
  const { cart, shops } = shown
  const draw = useCallback(
    (item: CartShop | CartGoods) =>
      'info' in item ? (
        <ShopHead key={`shop of ${item.list[0]?.id}`} shop={item} shown={shown} />
      ) : (
        <CartGoodsRow key={item.id} entry={item} shown={shown} />
      ),
    [shown],
  )
  if (!cart.list && userStore.isLoggedIn)
    return cart.failure ? (
      <FailureView message={cart.failure} onRetry={cart.refresh} />
    ) : (
      <Bones>{rowsOf(sampleCart.list).map(draw)}</Bones>
    )
  if (!shops.length) return shown.keyword ? <p className="py-80 text-center text-14 text-slate">没有匹配的商品</p> : <EmptyCart />
  return <ItemGrid items={rowsOf(shops)} draw={draw} columns={1} gap={0} inset={0} />
})

const rowsOf = (shops: CartShop[]) => shops.flatMap((shop) => [shop, ...shop.list])
