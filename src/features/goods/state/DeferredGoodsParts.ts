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
import { shopPlaces } from '~/api/goods/codes'
import type { GoodsShippingFee } from '~/api/goods/fees'
import { postGetThirdCommentList, postGetThirdGoodsAskList } from '~/api/goods/remarks'
import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { idle } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'
import type { GoodsDetailPageState } from './GoodsDetailPageState'

type AwaitedPart = 'options' | 'seller' | 'comments' | 'questions' | 'shippingFee'

/** The flags in `async_fetch` that say that reviews or questions from the goods' site aren't in this reply. */
const flags = { comments: 'comment_third', questions: 'ask_third' } as const

/** Whether there is a listing that may suit the user better, but the reply doesn't say which. */
const awaitsOther = ({ to_another }: Partial<NonNullable<GoodsModel['async_fetch']>>) => to_another?.flag && !to_another.action

/** The parts that the page lays over a reply. */
type LateParts = Partial<Pick<GoodsModel, 'spu_info' | 'shop_in_jp' | 'ask_third'>> &
  Partial<Pick<NonNullable<GoodsModel['async_fetch']>, 'authenticate_info' | 'to_another'>> &
  Partial<Pick<NonNullable<GoodsModel['comment']>, 'comment_third'>>

/** Whether there are reviews of the goods, in the app or on its site. */
const hasWords = (comment: GoodsModel['comment']) =>
  Boolean(comment?.comment_self?.list.length || comment?.comment_third?.list.length)

/**
 * Parts of an item that the back end leaves out of its first reply, since they take longer. The page asks for each of them,
 * and does without those that fail.
 */
export class DeferredGoodsParts {
  seller?: SellerInfo
  /** The user's unpaid order for which a sold-out item is held. */
  unpaidOrder?: string
  private late: LateParts = {}
  /** The shop's last answer to what it charges for sending the goods. */
  private toldFee?: GoodsShippingFee
  /** The parts that are loading, and for which the page keeps room. Lists from the goods' site may take long. */
  readonly awaited = observable.set<AwaitedPart>()
  /** The ids of the goods whose seller can be asked for a lower price. Variants of one item are asked about at the same time. */
  private readonly negotiable = observable.set<string>()
  /** The id of the goods to which these parts belong. */
  private pid = ''

  constructor(private readonly page: GoodsDetailPageState) {
    makeState(this)
  }

  /**
   * What the shop charges for sending the goods on the page. If the page has changed to another variant, nothing until the
   * shop has answered for that one.
   */
  get shippingFee() {
    return this.pid === this.page.goods?.pid ? this.toldFee : undefined
  }

  /** Whether the user can ask the seller for a lower price. */
  get supportsCheaper() {
    return this.negotiable.has(this.page.goods?.pid ?? '')
  }

  /** Whether reviews or questions may still come. Before the page has asked for them, the goods' own flags tell. */
  awaits(part: keyof typeof flags) {
    const { pid, async_fetch } = this.page.goods ?? {}
    return this.pid === pid ? this.awaited.has(part) : Boolean(async_fetch?.[flags[part]])
  }

  /**
   * Finds out whether the seller bargains. It does so while the item is loading, so that the button for it
   * appears together with the others.
   */
  async askWhetherNegotiable(pid: string) {
    // Lets the request for the goods itself go first.
    await idle()
    const isNegotiable = await goodsCheckGoodsSupportCheaper({ pid }).catch(() => false)
    runInAction(() => (isNegotiable ? this.negotiable.add(pid) : this.negotiable.delete(pid)))
  }

  /** Lays over a reply the parts that came late for its goods. They stay over a newer reply until they have been loaded again. */
  laidOver(reply: GoodsModel): GoodsModel {
    const { async_fetch: has, comment, shop_in_jp } = reply
    const isLoaded = this.pid === reply.pid
    const late = isLoaded ? this.late : {}
    // While the questions still have to be asked for, an empty list doesn't mean that there are none.
    const ask_third = has?.ask_third && !reply.ask_third?.list.length ? undefined : reply.ask_third
    return {
      ...reply,
      ask_third: !has?.ask_third && ask_third?.list.length ? ask_third : (late.ask_third ?? ask_third),
      comment: late.comment_third ? { comment_self: comment?.comment_self, comment_third: late.comment_third } : comment,
      spu_info: (has?.spu && late.spu_info) || reply.spu_info,
      shop_in_jp: (shop_in_jp?.in_jp === shopPlaces.unasked && late.shop_in_jp) || shop_in_jp,
      shipping_fee_jp: isLoaded && has?.store_shipping_fee ? (this.toldFee?.shipping_fee_jp ?? '') : reply.shipping_fee_jp,
      async_fetch: has && {
        ...has,
        authenticate_info: (has.authenticate && late.authenticate_info) || has.authenticate_info,
        to_another: (awaitsOther(has) && late.to_another) || has.to_another,
      },
    }
  }

  /** Asks for all parts that the reply for an item lacks. If the new goods has the same seller as the last one, the seller stays. */
  load(goods: GoodsModel) {
    const { pid, origin_pid, site_id, seller_id, async_fetch, shop_in_jp } = goods
    const isNew = this.pid !== pid
    if (isNew) this.forget(seller_id)
    this.pid = pid
    const add = (part: LateParts) => (this.late = { ...this.late, ...part })
    const has = async_fetch ?? ({} as Partial<NonNullable<typeof async_fetch>>)

    if (has.seller)
      this.fetch(
        () => goodsGetSeller(seller_id),
        (seller) => (this.seller = seller && sellerOf(site_id, seller)),
        'seller',
      )
    if (has.spu)
      this.fetch(
        () => goodsGetSpu({ pid }),
        (spu_info) => add({ spu_info }),
        'options',
      )
    if (has.authenticate)
      this.fetch(
        () => goodsGetAuthenticate({ pid }),
        (authenticate_info) => add({ authenticate_info }),
      )
    if (awaitsOther(has))
      this.fetch(
        () => goodsGetToAnother({ pid }),
        (to_another) => add({ to_another }),
      )
    if (goods.stock === 0 && userStore.isLoggedIn)
      this.fetch(
        async () => (await import('~/features/orders/findUnpaidOrder')).findUnpaidOrder([pid]),
        (order) => (this.unpaidOrder = order?.order_sn),
      )
    // If the page has reviews already, they aren't asked for again when the item is read again.
    if (has.comment_third && (isNew || !hasWords(this.page.goods?.comment)))
      this.fetch(
        () => postGetThirdCommentList({ pid, page: 1, last_id: '', from: 'goods_detail' }),
        (comment_third) => add({ comment_third }),
        'comments',
      )
    if (has.ask_third)
      this.fetch(
        () => postGetThirdGoodsAskList({ pid, page: 1, from: 'goods_detail', is_force: false }),
        (ask_third) => add({ ask_third }),
        'questions',
      )
    if (shop_in_jp?.in_jp === shopPlaces.unasked)
      this.fetch(
        () => goodsGetShopInJp({ pid }),
        (found) => add({ shop_in_jp: found }),
      )
    // Until the shop answers, the page shows the freight that the reply itself has.
    this.toldFee = undefined
    if (has.store_shipping_fee)
      this.fetch(
        () => goodsGetRelShopShippingFee({ pid, origin_pid, site_id }),
        (fee) => (this.toldFee = fee),
        'shippingFee',
      )
  }

  private forget(sellerId: string) {
    if (this.seller?.org_seller_id !== sellerId && this.seller?.id !== sellerId) this.seller = undefined
    this.unpaidOrder = undefined
    this.late = {}
    this.awaited.clear()
  }

  /**
   * Loads one part. If the page shows another item by then, the answer is dropped; if the request fails, the page does without the part.
   */
  private async fetch<T>(ask: () => Promise<T>, take: (answer: T) => void, awaited?: AwaitedPart) {
    const { pid } = this
    if (awaited) this.awaited.add(awaited)
    try {
      const answer = await ask()
      if (pid === this.pid && pid === this.page.goods?.pid) runInAction(() => take(answer))
    } catch (error) {
      writeUserLog('a part of the goods is missing', error)
    }
    if (awaited && pid === this.pid) runInAction(() => this.awaited.delete(awaited))
  }
}
