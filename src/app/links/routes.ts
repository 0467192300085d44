import { openMyPointsPage } from '~/features/account/openers'
import { openMonopolyPage } from '~/features/activities/openers'
import * as aftersales from '~/features/aftersales/openers'
import { openMyCouponsPage } from '~/features/coupons/openers'
import { openTaxCertificationPage } from '~/features/customs/openers'
import { openBrowsingHistoryPage } from '~/features/favourites/openers'
import * as goods from '~/features/goods/openers'
import { openMembershipPage } from '~/features/membership/openers'
import * as orders from '~/features/orders/openers'
import { openPaymentCheckPage } from '~/features/payment/openers'
import * as posts from '~/features/posts/openers'
import { openGoodsOffersPage } from '~/features/search/openers'
import { openSellerPage } from '~/features/sellers/openers'
import { openShopListPage } from '~/features/sites/openers'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { switchToTab } from '~/navigation/tabs'
import * as actions from './actions'
import * as pages from './pages'
import { acts, opens, opensForm, opensOtherApp, type Route } from './route'

/**
 * All paths of in-app links, with what each opens and the values that it takes (`?`: may be missing). Add a line for each page
 * that links should reach.
 */
export const routes: Record<string, Route> = {
  '/main': opens(() => switchToTab('home')),
  '/cart': opens(() => switchToTab('cart')),
  '/card': opens(pages.openCards, 'page_id'),
  '/http': opens(pages.openWeb, 'url'),

  '/search': opens(pages.search, 'site_id?', 'tab?', 'keyword?', 'keywords?', 'sort?', 'filter?', 'search?'),
  '/search_new': opens(pages.searchAllSites, 'keywords?', 'sort?', 'filter?', 'search?'),
  '/search_pic': opens(pages.searchByPicture, 'site_id?', 'sort?', 'filter?'),

  '/site': opens(pages.openSite, 'site_id', 'page_id?', 'query?'),
  '/site_brand': opens(pages.openBrands, 'site_id?'),
  '/shop_list': opens(openShopListPage, 'site_id'),
  '/seller': opens(openSellerPage, 'seller_id', 'site_id?', 'keywords?'),

  '/goods_detail': opens(pages.openGoods, 'pid', 'site_id?'),
  '/goods_used_list': opens(openGoodsOffersPage, 'site_id', 'url'),
  '/goods_rel_seller': opens(goods.openRelatedSellerGoodsPage, 'pid?', 'origin_pid?', 'site_id?'),
  '/goodsPool': opens(goods.openGoodsPoolPage, 'source_id?', 'page_id?'),
  '/express_prediction': opens(pages.openFreightEstimate, 'pid'),
  '/tariffs': opens(pages.openTariffs, 'order_sns?'),

  '/order_list': opens(pages.openOrderList, 'stat?'),
  '/order_detail': opens(pages.openOrder, 'order_sn', 'pay_express_fee?'),
  '/order/additional-fee': opens(pages.openAdditionalFee, 'order_sn?', 'parcel_sn?'),
  '/order/vas-detail-list': opens(aftersales.openValueAddServiceDetailPage, 'order_sn'),
  '/my/auction': opens(pages.openMyAuctions, 'status?'),
  '/coupon_bundle_order_list': opens(orders.openCouponBundleOrderListPage),
  '/freebuy/order': opens(pages.openFreePurchases, 'status?', 'type?'),
  '/site/freebuy': opensForm(pages.openFreePurchaseLink, 'link?'),

  '/warehouse_video': opens(orders.openWarehouseVideoPage, 'order_sn'),
  '/warehouse_video_list': opens(orders.openInboundPhotosPage, 'order_sn'),
  '/unboxing_photos': opens(pages.openUnboxingPhotos, 'order_sn', 'order_goods_id', 'service_type?'),
  '/outgoing_image': opens(aftersales.openOutgoingPhotosPage, 'order_sn'),
  '/split_order/apply': opensForm(aftersales.openSplitOrderApplyPage, 'order_sn'),
  '/split_order/average': opensForm(aftersales.openSplitOrderAveragePage, 'order_sn'),
  '/split_order/task': opens(aftersales.openSplitOrderTaskPage, 'order_sn'),
  '/discard': opensForm(aftersales.openDiscardApplyPage, 'order_sn'),
  '/reweigh': opensForm(aftersales.openReweighPage, 'order_sn'),
  '/reweigh_detail': opens(aftersales.openReweighDetailPage, 'value_add_sn'),
  '/tax_certification': opens(openTaxCertificationPage),

  '/share/mine': opens(pages.openMyPosts, 'type?'),
  '/share/write': opensForm(posts.openOrderReviewComposerPage, 'order_sn'),
  '/share/detail': opens(posts.openShareOrderPostPage, 'post_id'),
  '/share/goods': opens(goods.openGoodsReviewPage, 'pid', 'site_id?'),
  '/share/search': opens((_, link) => posts.openAllShareOrdersPage({}, link)),
  '/share_explain': opens(posts.openOffsiteShareIntroPage, 'from?'),
  '/share_product': opensForm(posts.openShareSubmitPage, 'from?'),

  '/new_goods': opens(openNewGoodsPage),
  '/favourites': opens(pages.openFavourites, 'tab?'),
  '/browsing_history': opens(openBrowsingHistoryPage),
  '/prizes': opens(pages.openPrizes, 'status?'),

  '/message_list': opens(pages.openMessages, 'type?'),
  '/message_detail': opens(pages.openMessage, 'message_id', 'title?'),
  '/points_list': opens(openMyPointsPage),
  '/coupon_list': opens(openMyCouponsPage),
  '/vip_detail': opens(openMembershipPage),
  '/sign': opens((_, link) => openMonopolyPage({}, link)),

  '/check_pay': acts(openPaymentCheckPage, 'order_sn', 'pay_type'),
  '/pay': acts(actions.pay),
  '/click': acts(actions.click, 'method', 'params?'),
  '/copy': acts(actions.copy, 'text?'),
  '/customer_service': opensOtherApp(actions.customerService, 'info?'),
  '/activity': opens(actions.openActivity, 'path?', 'name?', 'params?'),
  '/custom': opens(actions.openCustomActivity, 'path?', 'params?'),
  '/jump_to_mp': opensOtherApp(actions.openOtherMiniProgram, 'path?', 'app_key?'),
  '/live': opensOtherApp(actions.openLive, 'live_id'),
  '/share_list': opensOtherApp(() => actions.openMiniProgram('/pages/order/showProduct/myShow/myShow')),
  '/activity_prize_list': opensOtherApp(() => actions.openMiniProgram('/pages/prize-list/list/list')),
  '/share_invite': opensOtherApp(() => actions.invite('/pages/invite/SharePage/explain/explain')),
  '/invite': opensOtherApp(() => actions.invite('/pages/invite/invite')),
}
