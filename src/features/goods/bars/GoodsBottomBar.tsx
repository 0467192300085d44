import { HandCoins, Headset, Heart, ShoppingBag, Store } from 'lucide-react'
import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { openCartPage } from '~/features/cart/openers'
import { openActionLink } from '~/navigation/links'
import { sendUserActionEvent } from '~/stores/statistics'
import { cartCount } from '~/stores/user/counts'
import { withLoading } from '~/ui/feedback/feedback'
import { BarTool, BottomBar } from '~/ui/layout/BottomBar'
import { bargain } from '../purchase/purchase'
import { isAuction, isForSale, obstacleWithShipping } from '../rules/buying'
import type { SectionProps } from '../sections/SectionProps'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { AuctionButtons, BuyButtons } from './buttons'
import { askCustomerService } from './customerService'
import { GoodsNotices } from './notices/GoodsNotices'
import { ObstacleBar } from './ObstacleBar'

export const GoodsBottomBar = observer(function GoodsBottomBar({ page, goods }: SectionProps) {
  const notices = <GoodsNotices page={page} goods={goods} />
  if (!isForSale(goods)) return page.hasNotices ? <BottomBar className="pl-9">{notices}</BottomBar> : null
  const obstacle = obstacleWithShipping(goods, page.parts.shippingFee)
  const Buttons = isAuction(goods) ? AuctionButtons : BuyButtons
  return (
    <BottomBar className="gap-x-6! pl-9">
      {notices}
      <FavouriteTool page={page} goods={goods} />
      {isAuction(goods) ? <ShopTool page={page} /> : <CartTool pid={goods.pid} />}
      <div ref={page.sectionRefs.customerService}>
        <BarTool icon={<Headset />} onClick={() => askCustomerService(goods, page)}>
          客服
        </BarTool>
      </div>
      {page.parts.supportsCheaper && !isAuction(goods) && (
        <div ref={page.sectionRefs.bargain}>
          <BarTool icon={<HandCoins />} onClick={() => bargain(page)}>
            还价
          </BarTool>
        </div>
      )}
      {/* With large text the buttons get a row of their own. */}
      <div className="ml-3 flex min-w-164 flex-1 basis-[min-content] gap-6" aria-live="polite">
        {obstacle ? <ObstacleBar obstacle={obstacle} page={page} /> : <Buttons goods={goods} page={page} />}
      </div>
    </BottomBar>
  )
})

/** Items of live shows can't be added. */
const FavouriteTool = observer(function FavouriteTool({ page: { favourite }, goods }: SectionProps) {
  const icon = <Heart className={favourite.isGoodsFavourite ? 'fill-red text-red' : undefined} />
  return (
    <BarTool
      icon={icon}
      onClick={favourite.toggleGoods}
      pressed={favourite.isGoodsFavourite}
      disabled={goods.site_id === siteIds.live}
    >
      收藏
    </BarTool>
  )
})

const CartTool = observer(function CartTool({ pid }: { pid: string }) {
  const open = () => {
    void sendUserActionEvent({ ns: 'goods', mt: 'cart_btn', ext: pid })
    void openCartPage()
  }
  return (
    <BarTool icon={<ShoppingBag />} count={cartCount.value} onClick={open}>
      购物袋
    </BarTool>
  )
})

const ShopTool = observer(function ShopTool({ page }: { page: GoodsDetailPageState }) {
  const { seller, loadingParts } = page.parts
  return (
    <BarTool icon={<Store />} onClick={() => openShop(page)} disabled={!seller?.action && !loadingParts.has('seller')}>
      店铺
    </BarTool>
  )
})

export async function openShop({ parts, scene }: GoodsDetailPageState) {
  if (parts.loadingParts.has('seller')) await withLoading(() => when(() => !parts.loadingParts.has('seller')))
  if (parts.seller?.action) void openActionLink(parts.seller.action, { scene })
}
