import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { BackButton } from '~/ui/layout/TitleBar'
import { SearchField } from '~/ui/search/SearchField'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { OfflineStrip } from '~/ui/state/OfflineStrip'
import { CartBar } from './bar/CartBar'
import type { Cart } from './Cart'
import { CartScroller } from './CartScroller'
import { ShopGoods } from './rows/ShopGoods'
import { ShownCart } from './ShownCart'

export default observer(function CartSearchPage({ cart }: Opened<{ cart: Cart }>) {
  const shown = usePageState(() => new ShownCart(cart))
  const [input] = useState(() => new SearchInputHolder())
  return (
    <div className="flex min-h-0 flex-1 flex-col bg-ground">
      <header className="flex shrink-0 items-center bg-white pt-[env(safe-area-inset-top)] pr-15 pb-4">
        <BackButton />
        <SearchField
          input={input}
          onSearch={shown.search}
          onClear={() => {
            input.blur()
            shown.search('')
          }}
          hint="搜索购物车商品名、店铺、站点名"
          button={false}
        />
      </header>
      <OfflineStrip />
      <CartScroller cart={cart} read={cart.load}>
        <ShopGoods shown={shown} />
      </CartScroller>
      <CartBar shown={shown} />
    </div>
  )
})
