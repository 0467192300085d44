import { Search } from 'lucide-react'
import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { tabs } from '~/navigation/tabs'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { AutoRotatingBanner } from '~/ui/carousel/AutoRotatingBanner'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { CartBar } from './bar/CartBar'
import { Cart } from './Cart'
import { CartScroller } from './CartScroller'
import { ClearanceLink } from './ClearanceLink'
import { FilteredCart } from './FilteredCart'
import { openCartSearchPage } from './openers'
import { CartRecommendations } from './rows/CartRecommendations'
import { InvalidGoods } from './rows/InvalidGoods'
import { ShopGoods } from './rows/ShopGoods'

export default observer(function CartPage() {
  return <CartOfUser />
})

export const CartTab = () => <CartOfUser isTab />

const CartOfUser = observer(function CartOfUser({ isTab }: { isTab?: boolean }) {
  return <WholeCart key={userStore.currentUserId} isTab={isTab} />
})

const WholeCart = observer(function WholeCart({ isTab }: { isTab?: boolean }) {
  const filteredCart = usePageState(() => new FilteredCart(new Cart()))
  const { cart } = filteredCart
  return (
    <div className="relative isolate flex min-h-0 flex-1 flex-col bg-ground">
      <SkinHeader part="cart">
        <i className="absolute inset-x-0 top-0 -z-1 h-[calc(env(safe-area-inset-top)+44px)] bg-white" />
      </SkinHeader>
      <TitleBar
        title="购物袋"
        background=""
        onBack={isTab ? null : undefined}
        leading={
          <TitleBarButton ariaLabel="搜索购物袋" onClick={() => runIfLoggedIn(() => openCartSearchPage({ cart }))}>
            <Search size={22} strokeWidth={1.75} />
          </TitleBarButton>
        }
        actions={<EditButton filteredCart={filteredCart} />}
      />
      <CartScroller cart={cart} read={cart.refresh}>
        <Adverts filteredCart={filteredCart} />
        <ShopGoods filteredCart={filteredCart} />
        <InvalidGoods filteredCart={filteredCart} />
        <CartRecommendations cart={cart} />
      </CartScroller>
      <CartBar filteredCart={filteredCart} isTab={isTab} />
    </div>
  )
})

const EditButton = observer(function EditButton({ filteredCart }: { filteredCart: FilteredCart }) {
  if (!filteredCart.goods.length) return null
  const toggle = () => {
    filteredCart.toggleEditing()
    // No advert appears while the user ticks items to delete.
    if (filteredCart.isEditing) holdPopupsUntil(when(() => !filteredCart.isEditing || tabs.current !== 'cart'))
    void sendUserActionEvent({ ns: 'cart', mt: 'edit', tai: filteredCart.isEditing ? '1' : '0' })
  }
  return <TitleBarButton onClick={toggle}>{filteredCart.isEditing ? '完成' : '编辑'}</TitleBarButton>
})

const Adverts = observer(function Adverts({ filteredCart }: { filteredCart: FilteredCart }) {
  const { list, failure } = filteredCart.cart
  return (
    // When the cart is scrolled, only the advert stays. The skin's picture goes on behind it.
    <div className="sticky -top-40 isolate z-5 -mb-8 shrink-0 overflow-clip bg-ground pb-8">
      <div className="absolute inset-x-0 -top-[calc(env(safe-area-inset-top)+44px)] -z-1">
        <SkinHeader part="cart" />
      </div>
      <ClearanceLink />
      <ReservedSpace name="cart" defaultHeight="21cqw" isLoading={!list && !failure && userStore.isLoggedIn}>
        {filteredCart.shops.length > 0 && <AutoRotatingBanner items={list?.top_ad ?? []} className="mx-15 mt-15" />}
      </ReservedSpace>
    </div>
  )
})
