import { serviceOptions } from '~/api/checkout/serviceKinds'
import type { GoodsModel, PurchaseActionKind } from '~/api/goods'
import { buyModels } from '~/api/lists/codes'
import { SharedPreferenceKey } from '~/device/preferences'
import { addToCart } from '~/features/cart/addToCart'
import { openCheckoutPage } from '~/features/checkout/openers'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { shownOnce } from '~/stores/storage/StoredUserValue'
import { withLoading } from '~/ui/feedback/feedback'
import { preload } from '~/ui/state/hooks/usePreload'
import { type AuctionBidMode, showBargainSheet, startBidFlow } from '../openers'
import { isBoughtAtOnce, meetsCategoryCheckLevel, obstacleWithShipping } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { explainFee } from './explanations'
import { PurchaseFlow } from './PurchaseFlow'

const freightCollectNotice = shownOnce(SharedPreferenceKey.freightCollectNotice)

export const buy = (page: GoodsDetailPageState) => (page.goods && isBoughtAtOnce(page.goods) ? buyNow(page) : addItemToCart(page))

export const addItemToCart = (page: GoodsDetailPageState) =>
  page.startPurchase(async () => {
    const flow = await createFlow(page, 'add_cart')
    if (!flow || !(await flow.run())) return
    const { pid, site_id, origin_pid } = flow.goods
    report('add_cart', flow)
    const { orderOptions: options } = page.sellerOptions
    const cartEntry = { pid, site_id, origin_pid, count: flow.quantity, options, services: flow.services }
    if (!(await addToCart(cartEntry, page.scene))) page.loading.catchUp()
  })

export const buyNow = (page: GoodsDetailPageState) =>
  page.startPurchase(async () => {
    if (explainFreightOnce(page.goods)) return
    const flow = await createFlow(page, 'buy_now')
    if (!flow) return
    preload(openCheckoutPage.load)
    if (!(await flow.run())) return
    // Statistics count all users who want to buy, even if the freight of a large item then deters them.
    report('buy_now', flow)
    if (!(await flow.confirmLargeFreight())) return
    const { pid, pimg, tags, tags_v2, final_price_jp: price_jp, buy_model } = flow.goods
    await openCheckoutPage({
      purchase: {
        kind: 'buyNow',
        pid,
        buy_count: flow.quantity,
        skipsNotices: buy_model === buyModels.atOnce,
        user_options: page.sellerOptions.orderOptions,
        vas_options: flow.services && serviceOptions(flow.services),
      },
      scene: page.scene,
      goodsPreview: [{ pid, pname: page.translation.title, pimg, tags, tags_v2, price_jp, buy_count: flow.quantity }],
    })
    // The user may have bought the last piece.
    page.loading.catchUp()
  })

export const bargain = (page: GoodsDetailPageState) =>
  page.startPurchase(async () => {
    const flow = await createFlow(page, 'bargain')
    if (!flow) return
    const { goods, askForServices } = flow
    await showBargainSheet({ goods, scene: page.scene, askForServices, isBuyable: () => mayBuy(page, goods) })
  })

export const bid = (page: GoodsDetailPageState) => openAuction(page, 'bidding')
export const buyAuctionNow = (page: GoodsDetailPageState) => openAuction(page, 'buyNowPrice')

const openAuction = (page: GoodsDetailPageState, mode: AuctionBidMode) =>
  page.startPurchase(async () => {
    const flow = await createFlow(page, 'auction')
    if (!flow || explainFreightOnce(page.goods)) return
    const { goods, askForServices } = flow
    const { scene, parts, loading } = page
    const shippingFee = () => parts.shippingFee
    if (await startBidFlow({ mode, goods, scene, askForServices, shippingFee })) loading.catchUp()
  })

/**
 * Lets the user sign in, and loads the item for them. Returns nothing if they can't buy it, unless they can still choose another
 * variant or bargain.
 */
async function createFlow(page: GoodsDetailPageState, purpose: PurchaseActionKind) {
  if (!(await ensureLoggedInAsync())) return undefined
  const goods = await withLoading(page.loading.waitForGoods)
  if (!goods) return undefined
  const flow = new PurchaseFlow(page, goods, purpose)
  const canStillChoose = flow.asksForVariant || purpose === 'bargain'
  return canStillChoose || mayBuy(page, goods) ? flow : undefined
}

const mayBuy = ({ parts }: GoodsDetailPageState, goods: GoodsModel) => !obstacleWithShipping(goods, parts.shippingFee)

/** Some members pay the freight on delivery. Explains that once to each of them, instead of starting their first purchase. */
function explainFreightOnce(goods?: GoodsModel) {
  const { key } = goods?.introduce.find((row) => row.key?.text.includes('手续费')) ?? {}
  if (!goods || freightCollectNotice.value || !key?.dialog_content || !meetsCategoryCheckLevel(goods)) return false
  freightCollectNotice.set(true)
  void explainFee(key, '')
  return true
}

function report(mt: 'add_cart' | 'buy_now', { goods: { pid, origin_pid } }: PurchaseFlow) {
  if (pid && origin_pid) void sendUserActionEvent({ ns: 'goods', mt, ext: pid, ivt: origin_pid })
}
