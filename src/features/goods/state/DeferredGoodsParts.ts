import { observable, runInAction } from 'mobx'
import {
  type GoodsModel,
  goodsCheckGoodsSupportCheaper,
  goodsGetAuthenticate,
  goodsGetRelShopShippingFee,
  goodsGetSeller,
  goodsGetShopInJp,
  goodsGetSpu,
  goodsGetToAnother,
} from '~/api/goods'
import { shopLocations } from '~/api/goods/codes'
import type { GoodsShippingFee } from '~/api/goods/fees'
import { postGetThirdCommentList, postGetThirdGoodsAskList } from '~/api/goods/remarks'
import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { idle } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'

type AwaitedPart = 'options' | 'seller' | 'comments' | 'questions' | 'shippingFee' | 'unpaidOrder'

/** The flags in `async_fetch` for reviews and questions that this response lacks, since they come from the item's site. */
const flags = { comments: 'comment_third', questions: 'ask_third' } as const

/** Whether there is a more suitable listing that the response doesn't name yet. */
const awaitsBetterListing = ({ to_another }: Partial<NonNullable<GoodsModel['async_fetch']>>) =>
  to_another?.flag && !to_another.action

type LateParts = Partial<Pick<GoodsModel, 'spu_info' | 'shop_in_jp' | 'ask_third'>> &
  Partial<Pick<NonNullable<GoodsModel['async_fetch']>, 'authenticate_info' | 'to_another'>> &
  Partial<Pick<NonNullable<GoodsModel['comment']>, 'comment_third'>>

const hasComments = (comment: GoodsModel['comment']) =>
  Boolean(comment?.comment_self?.list.length || comment?.comment_third?.list.length)

/** Parts of an item that the back end leaves out of its first response, since they take longer. Failed ones stay missing. */
export class DeferredGoodsParts {
  seller?: SellerInfo
  /** The user's unpaid order for which a sold-out item is held. Empty if there is none, missing until that is known. */
  unpaidOrder?: string
  private lateParts: LateParts = {}
  private latestFee?: GoodsShippingFee
  /** The parts that are loading, for which the page reserves space. Lists from the item's site may take long. */
  readonly loadingParts = observable.set<AwaitedPart>()
  /** The ids of the items whose seller can be asked for a lower price. Requests for several variants may run at the same time. */
  private readonly negotiable = observable.set<string>()
  private pid = ''

  constructor(private readonly getGoods: () => GoodsModel | undefined) {
    makeState(this)
  }

  private get goods() {
    return this.getGoods()
  }

  /** After a change of variant, the fee is missing until the shop responds. */
  get shippingFee() {
    return this.pid === this.goods?.pid ? this.latestFee : undefined
  }

  get supportsCheaper() {
    return this.negotiable.has(this.goods?.pid ?? '')
  }

  /** Whether reviews or questions may still arrive. Before the page has requested them, the item's own flags tell. */
  isAwaiting(part: keyof typeof flags) {
    const { pid, async_fetch } = this.goods ?? {}
    return this.pid === pid ? this.loadingParts.has(part) : Boolean(async_fetch?.[flags[part]])
  }

  /** Whether a sold-out item may turn out to be held for the user. */
  get mayBeHeld() {
    const { goods } = this
    if (goods?.stock !== 0 || !userStore.isLoggedIn) return false
    return this.pid !== goods.pid || (this.unpaidOrder === undefined && this.loadingParts.has('unpaidOrder'))
  }

  /** This happens while the item is loading, so that all buttons appear together. */
  async checkNegotiable(pid: string) {
    // Lets the request for the item itself go first.
    await idle()
    const isNegotiable = await goodsCheckGoodsSupportCheaper({ pid }).catch(() => false)
    runInAction(() => (isNegotiable ? this.negotiable.add(pid) : this.negotiable.delete(pid)))
  }

  /** Adds the parts that loaded late to a response for the same item. They stay until they have been reloaded. */
  mergeInto(response: GoodsModel): GoodsModel {
    const { async_fetch: has, comment, shop_in_jp } = response
    const isLoaded = this.pid === response.pid
    const parts = isLoaded ? this.lateParts : {}
    // While the questions still have to be requested, an empty list doesn't mean that there are none.
    const ask_third = has?.ask_third && !response.ask_third?.list.length ? undefined : response.ask_third
    return {
      ...response,
      ask_third: !has?.ask_third && ask_third?.list.length ? ask_third : (parts.ask_third ?? ask_third),
      comment: parts.comment_third ? { comment_self: comment?.comment_self, comment_third: parts.comment_third } : comment,
      spu_info: (has?.spu && parts.spu_info) || response.spu_info,
      shop_in_jp: (shop_in_jp?.in_jp === shopLocations.unknown && parts.shop_in_jp) || shop_in_jp,
      shipping_fee_jp: isLoaded && has?.store_shipping_fee ? (this.latestFee?.shipping_fee_jp ?? '') : response.shipping_fee_jp,
      async_fetch: has && {
        ...has,
        authenticate_info: (has.authenticate && parts.authenticate_info) || has.authenticate_info,
        to_another: (awaitsBetterListing(has) && parts.to_another) || has.to_another,
      },
    }
  }

  /** The seller stays if the new item has the same one. */
  load(goods: GoodsModel) {
    const { pid, origin_pid, site_id, seller_id, async_fetch, shop_in_jp } = goods
    const isNew = this.pid !== pid
    if (isNew) this.reset(seller_id)
    this.pid = pid
    const add = (part: LateParts) => (this.lateParts = { ...this.lateParts, ...part })
    const has = async_fetch ?? ({} as Partial<NonNullable<typeof async_fetch>>)

    if (has.seller)
      this.loadPart(
        () => goodsGetSeller(seller_id),
        (seller) => (this.seller = seller && sellerOf(site_id, seller)),
        'seller',
      )
    if (has.spu)
      this.loadPart(
        () => goodsGetSpu({ pid }),
        (spu_info) => add({ spu_info }),
        'options',
      )
    if (has.authenticate)
      this.loadPart(
        () => goodsGetAuthenticate({ pid }),
        (authenticate_info) => add({ authenticate_info }),
      )
    if (awaitsBetterListing(has))
      this.loadPart(
        () => goodsGetToAnother({ pid }),
        (to_another) => add({ to_another }),
      )
    if (goods.stock === 0 && userStore.isLoggedIn)
      this.loadPart(
        async () => (await import('~/features/payment/findUnpaidOrder')).findUnpaidOrder([pid]),
        (order) => (this.unpaidOrder = order?.order_sn ?? ''),
        'unpaidOrder',
      )
    // Reviews that the page already has aren't requested again when the item reloads.
    if (has.comment_third && (isNew || !hasComments(this.goods?.comment)))
      this.loadPart(
        () => postGetThirdCommentList({ pid, page: 1, last_id: '', from: 'goods_detail' }),
        (comment_third) => add({ comment_third }),
        'comments',
      )
    if (has.ask_third)
      this.loadPart(
        () => postGetThirdGoodsAskList({ pid, page: 1, from: 'goods_detail', is_force: false }),
        (ask_third) => add({ ask_third }),
        'questions',
      )
    if (shop_in_jp?.in_jp === shopLocations.unknown)
      this.loadPart(
        () => goodsGetShopInJp({ pid }),
        (found) => add({ shop_in_jp: found }),
      )
    // Until the shop responds, the page shows the freight from the item's response.
    this.latestFee = undefined
    if (has.store_shipping_fee)
      this.loadPart(
        () => goodsGetRelShopShippingFee({ pid, origin_pid, site_id }),
        (fee) => (this.latestFee = fee),
        'shippingFee',
      )
  }

  private reset(sellerId: string) {
    if (this.seller?.org_seller_id !== sellerId && this.seller?.id !== sellerId) this.seller = undefined
    this.unpaidOrder = undefined
    this.lateParts = {}
    this.loadingParts.clear()
  }

  private async loadPart<T>(request: () => Promise<T>, onResponse: (response: T) => void, awaited?: AwaitedPart) {
    const { pid } = this
    if (awaited) this.loadingParts.add(awaited)
    try {
      const response = await request()
      if (pid === this.pid && pid === this.goods?.pid) runInAction(() => onResponse(response))
    } catch (error) {
      writeUserLog('a part of the goods is missing', error)
    }
    if (awaited && pid === this.pid) runInAction(() => this.loadingParts.delete(awaited))
  }
}
