import { expect, test } from 'vitest'
import { coinOfferDetail, coinOffers, coinTasks } from '~/api/activities/coinMarket'
import { splitSingleSplitDetail } from '~/api/aftersales/split'
import { cartRefreshCart } from '~/api/checkout/cart'
import { orderRecheckCreditSecond } from '~/api/checkout/checkout'
import { aiTranslateNames } from '~/api/content/translate'
import { freePurchaseGetList, freePurchaseModifyBuyCountById } from '~/api/freebuy/freePurchase'
import { translateGetGoodsOptionsZh } from '~/api/goods'
import { pageGetIndexRecommedList } from '~/api/goods/recommended'
import { newGoodsSubscribeReopen, newGoodsSubscribeStop } from '~/api/lists/subscriptions'
import { auctionSyncBidInfo } from '~/api/orders/auctions'
import { orderGetDetailV2, orderGetWarehouseVideoUrl } from '~/api/orders/operations'
import { expressGetExpressAdditionalFeeList, expressGetExpressDiffPriceDetail } from '~/api/orders/owedFees'
import { payCancelPayValueAddServicePic } from '~/api/payment/pay'
import { freePurchaseRealOrderCheck } from '~/api/payment/paymentSheet'
import { postGetKeywordByWord, tagTypes } from '~/api/posts/posts'
import { activityClick } from '~/api/rewards/activity'
import { couponGetBundleOrderList } from '~/api/rewards/couponPacks'
import { searchApplyCreate } from '~/api/search/apply'
import { aiSearchGetCategories } from '~/api/search/places'
import { searchGetAllHotWords, searchGetHotWords } from '~/api/search/words'
import { translateGetSellerDetailZh } from '~/api/sellers/sellers'
import { expressRealTimeClassify } from '~/api/shipping/choice'
import { expressGetGoodsQrCode } from '~/api/shipping/goodsQrCode'
import { goods } from './catalogue/goods.ts'
import type { Shopper } from './market.ts'
import { subscriptionsOf } from './people/lists/subscriptions.ts'
import { isReadyToPack } from './people/orders/order.ts'
import { openPayment } from './people/payments.ts'
import { signInMember, startMockBackEnd } from './testing.ts'

test('the app can read the responses that no test of a page asks for', async () => {
  const market = startMockBackEnd()
  const { all } = await signInMember(market)
  const shopper = market.shoppers.get('13800001111') as Shopper
  const [{ pid, seller }] = goods as [(typeof goods)[0]]
  const stored = all.find((order) => isReadyToPack(order) && order.items.length > 1 && !order.madeBy)
  const order_sn = stored?.sn ?? ''
  const [offer] = await coinOffers({})
  const wish = (await freePurchaseGetList()).list[0]?.list[0]
  const [subscription] = subscriptionsOf(shopper).all
  const subscribe_id = subscription?.id ?? ''
  market.faults = [{ path: '/Order/getDetailV2', kind: 'error', times: 2 }]
  const responses = {
    order: await orderGetDetailV2({ order_sn }),
    declared: await expressRealTimeClassify({ order_sn }),
    video: await orderGetWarehouseVideoUrl({ order_sn }),
    part: await splitSingleSplitDetail({ order_sn, order_goods_id: stored?.items[0]?.id ?? '' }),
    owed: await expressGetExpressDiffPriceDetail({ order_sn }),
    owedForParcel: await expressGetExpressAdditionalFeeList({ parcel_sn: '' }),
    due: await freePurchaseRealOrderCheck({ order_sn: all.find(({ stage }) => stage === 'unpaid')?.sn ?? '', pay_id: '' }),
    speed: await orderRecheckCreditSecond({ scene: 'buy_now', pid, buy_count: 1, fragile_risk_confirmed: false }),
    options: await translateGetGoodsOptionsZh({ pid }),
    code: await expressGetGoodsQrCode({ pid }),
    seller: await translateGetSellerDetailZh({ seller_id: seller.id }),
    names: await aiTranslateNames(['茶碗']),
    recommended: await pageGetIndexRecommedList({ page: 1, count: 20 }),
    categories: await aiSearchGetCategories({}),
    words: await searchGetHotWords({ site_id: '3' }),
    allWords: (await searchGetAllHotWords({})).all,
    tags: await postGetKeywordByWord({ word: '', type: tagTypes.topic }),
    packs: await couponGetBundleOrderList(1),
    prize: await coinOfferDetail({ prize_id: offer?.id ?? '' }),
    tasks: await coinTasks({}),
    reminder: await activityClick({ method: 'remind', data: 'rush' }),
  }
  for (const [name, response] of Object.entries(responses))
    expect([name, response]).not.toEqual([name, expect.toBeOneOf([undefined, '', []])])

  await auctionSyncBidInfo({ order_sn })
  await cartRefreshCart({})
  await searchApplyCreate({ note: '收藏', org_keyword: '刀', trans_keyword: '刀' })
  await newGoodsSubscribeStop({ subscribe_id })
  await newGoodsSubscribeReopen({ subscribe_id })
  await freePurchaseModifyBuyCountById({ id: wish?.id ?? '', type: 'incr', buy_count: 1 })
  expect((await freePurchaseGetList()).list[0]?.list[0]?.buy_count).toBe((wish?.buy_count ?? 0) + 1)
  const { id, payment } = openPayment(market, shopper, { title: '照片', amount: 1, onPaid: () => {} })
  await payCancelPayValueAddServicePic({ out_trade_id: id })
  expect(payment.state).toBe('cancelled')
})
