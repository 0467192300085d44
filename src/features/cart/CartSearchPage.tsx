import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { BackButton } from '~/ui/layout/TitleBar'
import { SearchField } from '~/ui/search/SearchField'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import { CartBar } from './bar/CartBar'
import type { Cart } from './Cart'
import { CartScroller } from './CartScroller'
import { FilteredCart } from './FilteredCart'
import { ShopGoods } from './rows/ShopGoods'

export default observer(function CartSearchPage({ cart }: LayerProps<{ cart: Cart }>) {
  const filteredCart = usePageState(() => new FilteredCart(cart))
  const { input, search } = filteredCart
  return (
    <div className="flex min-h-0 flex-1 flex-col bg-ground">
      <header className="flex shrink-0 items-center bg-white pt-[env(safe-area-inset-top)] pr-15 pb-4">
        <BackButton />
        <SearchField
          input={input}
          onSearch={search}
          onClear={() => {
            input.blur()
            search('')
          }}
          hint="搜索购物车商品名、店铺、站点名"
          button={false}
        />
      </header>
      <OfflineBanner />
      <CartScroller cart={cart} read={cart.load}>
        <ShopGoods filteredCart={filteredCart} />
      </CartScroller>
      <CartBar filteredCart={filteredCart} />
    </div>
  )
})
