import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { showNotice } from '~/ui/feedback/notice'
import type { Checkout } from '../Checkout'

/** The key for giving back the money of the whole order. */
const wholeOrder = '1'

/** What is to happen with the rest when something of a shop is sold out. */
export class OutOfStock {
  private chosen?: string

  constructor(private readonly checkout: Checkout) {
    makeState(this)
  }

  /** The ways to go on, by their keys. There are none where each shop has only one piece. */
  get ways(): [key: string, name: string][] {
    const { preview, kind } = this.checkout
    const pieces = new Map<string, number>()
    for (const { goods, buy_count } of preview?.goods_list ?? []) {
      const shop = goods?.shop_id ?? ''
      pieces.set(shop, (pieces.get(shop) ?? 0) + buy_count)
    }
    const isAsked = !kind.isBid && [...pieces.values()].some((count) => count > 1)
    return isAsked ? [...(preview?.out_of_stock_handling_method ?? [])] : []
  }

  /** Several goods of this site have a buyer each, who can only leave out what is gone. */
  get hasSeveralBuyers() {
    const goods = this.checkout.isOrderedNow ? (this.checkout.preview?.goods_list ?? []) : []
    return goods.filter(({ site_id }) => site_id === siteIds.mercari).length > 1
  }

  /** The user chooses by himself, and may take that back. */
  get hasNoProposal() {
    return this.checkout.kind.isReviewed === true
  }

  isPossible(key: string) {
    return !(this.hasSeveralBuyers && ['1', '3'].includes(key))
  }

  get key() {
    const isThere = this.ways.some(([key]) => key === this.chosen && this.isPossible(key))
    if (isThere || this.hasNoProposal) return isThere ? this.chosen : undefined
    return this.ways.find(([key]) => this.isPossible(key))?.[0]
  }

  /** The user still has to choose. Where no way is possible, nobody asks him to. */
  get isMissing() {
    return !this.key && this.ways.some(([key]) => this.isPossible(key))
  }

  get isWholeOrder() {
    return this.key === wholeOrder
  }

  choose(key: string) {
    if (key === wholeOrder && this.checkout.isTogether) return void showNotice('选择整单退款时不可使用集中代购服务')
    if (!this.isPossible(key)) return
    this.chosen = this.hasNoProposal && key === this.chosen ? undefined : key
  }
}
