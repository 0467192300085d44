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
import type { GoodsShippingFee } from '~/api/goods/fees'
import { postGetThirdCommentList, postGetThirdGoodsAskList } from '~/api/goods/remarks'
import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { idle } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { GoodsDetailPageState } from './GoodsDetailPageState'

type AwaitedPart = 'options' | 'seller' | 'comments' | 'questions' | 'shippingFee'

/** The flags of `async_fetch` by which a reply says that it lacks the remarks or the questions of the goods' site. */
const flags = { comments: 'comment_third', questions: 'ask_third' } as const

/** Whether the seller is in Japan has to be asked for. */
const unknown = 3

/** Another listing may suit better: which one has to be asked for. */
const awaitsOther = ({ to_another }: Partial<NonNullable<GoodsModel['async_fetch']>>) => to_another?.flag && !to_another.action

/** Whether buyers have said something of the goods, here or on its site. */
const hasWords = (comment: GoodsModel['comment']) =>
  Boolean(comment?.comment_self?.list.length || comment?.comment_third?.list.length)

/** What the reply of a goods leaves out because it takes the back end longer. Each part comes when it is there, or not at all. */
export class DeferredGoodsParts {
  seller?: SellerInfo
  /** What the shop last said that it takes for sending these goods. */
  private toldFee?: GoodsShippingFee
  /** What is on its way and has its place on the page kept. Lists from the goods' site may take long. */
  readonly awaited = observable.set<AwaitedPart>()
  /** The goods whose seller may be asked for a lower price, by their ids: variants of one goods are asked for side by side. */
  private readonly negotiable = observable.set<string>()
  /** The goods whose parts these are. */
  private pid = ''

  constructor(private readonly page: GoodsDetailPageState) {
    makeState(this)
  }

  /** What the shop takes for the goods that shows. Nothing for another colour of it until that has been asked for, too. */
  get shippingFee() {
    return this.pid === this.page.goods?.pid ? this.toldFee : undefined
  }

  /** Whether the seller may be asked for a lower price. */
  get supportsCheaper() {
    return this.negotiable.has(this.page.goods?.pid ?? '')
  }

  /** Whether remarks or questions may still come. The page asks for them only once the goods is complete; until then its flags tell. */
  awaits(part: keyof typeof flags) {
    const { pid, async_fetch } = this.page.goods ?? {}
    return this.pid === pid ? this.awaited.has(part) : Boolean(async_fetch?.[flags[part]])
  }

  /** Asks along with the goods whether its seller bargains, so that the button for it stands with the others. */
  async askWhetherNegotiable(pid: string) {
    // The goods itself is asked for first, and shows.
    await idle()
    const isNegotiable = await goodsCheckGoodsSupportCheaper({ pid }).catch(() => false)
    runInAction(() => (isNegotiable ? this.negotiable.add(pid) : this.negotiable.delete(pid)))
  }

  /** A newer reply for the goods that shows, with what came late for the last one. It stays until it comes again. */
  withLateParts(goods: GoodsModel): GoodsModel {
    const { goods: last } = this.page
    const { async_fetch: has, comment } = goods
    // An empty list doesn't say that there are no questions while they are still to be asked for.
    const ask_third = has?.ask_third && !goods.ask_third?.list.length ? undefined : goods.ask_third
    if (last?.pid !== goods.pid) return { ...goods, ask_third }
    const withWords = {
      ...goods,
      ask_third: has?.ask_third || !ask_third?.list.length ? (last.ask_third ?? ask_third) : ask_third,
      comment: hasWords(last.comment) ? last.comment : comment,
    }
    if (!has) return withWords
    const { authenticate_info, to_another } = last.async_fetch ?? {}
    return {
      ...withWords,
      spu_info: (has.spu && last.spu_info) || goods.spu_info,
      shop_in_jp: (goods.shop_in_jp?.in_jp === unknown && last.shop_in_jp) || goods.shop_in_jp,
      async_fetch: {
        ...has,
        authenticate_info: (has.authenticate && authenticate_info) || has.authenticate_info,
        to_another: (awaitsOther(has) && to_another) || has.to_another,
      },
    }
  }

  /** Another colour of the same seller's goods keeps the seller. */
  load(goods: GoodsModel) {
    const { pid, origin_pid, site_id, seller_id, async_fetch, shop_in_jp } = goods
    const isNew = this.pid !== pid
    if (isNew) this.forget(seller_id)
    this.pid = pid
    const change = (changes: Partial<GoodsModel>) => this.page.loading.change(pid, changes)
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
        (spu_info) => change({ spu_info }),
        'options',
      )
    if (has.authenticate)
      this.fetch(
        () => goodsGetAuthenticate({ pid }),
        (authenticate_info) => this.changeFetched({ authenticate_info }),
      )
    if (awaitsOther(has))
      this.fetch(
        () => goodsGetToAnother({ pid }),
        (to_another) => this.changeFetched({ to_another }),
      )
    // What was said of a goods stays on its page when the goods is read again.
    const shownComment = () => this.page.goods?.comment
    if (has.comment_third && (isNew || !hasWords(shownComment())))
      this.fetch(
        () => postGetThirdCommentList({ pid, page: 1, last_id: '', from: 'goods_detail' }),
        (comment_third) => change({ comment: { comment_self: shownComment()?.comment_self, comment_third } }),
        'comments',
      )
    if (has.ask_third)
      this.fetch(
        () => postGetThirdGoodsAskList({ pid, page: 1, from: 'goods_detail', is_force: false }),
        (ask_third) => change({ ask_third }),
        'questions',
      )
    if (shop_in_jp?.in_jp === unknown)
      this.fetch(
        () => goodsGetShopInJp({ pid }),
        (found) => change({ shop_in_jp: found }),
      )
    // Until the newest answer is there, the page says what the reply itself does.
    this.toldFee = undefined
    if (has.store_shipping_fee) {
      change({ shipping_fee_jp: '' })
      this.fetch(
        () => goodsGetRelShopShippingFee({ pid, origin_pid, site_id }),
        (fee) => {
          this.toldFee = fee
          change({ shipping_fee_jp: fee?.shipping_fee_jp ?? '' })
        },
        'shippingFee',
      )
    }
  }

  private forget(sellerId: string) {
    if (this.seller?.org_seller_id !== sellerId && this.seller?.id !== sellerId) this.seller = undefined
    this.toldFee = undefined
    this.awaited.clear()
  }

  private changeFetched(changes: Partial<NonNullable<GoodsModel['async_fetch']>>) {
    const { async_fetch } = this.page.goods ?? {}
    if (async_fetch) this.page.loading.change(this.pid, { async_fetch: { ...async_fetch, ...changes } })
  }

  /** An answer for a goods that has gone lands nowhere, and a part that fails stays away. */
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
