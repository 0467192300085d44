import { whenMissing } from '~/api/checkout/checkout'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { showNotice } from '~/ui/feedback/notice'
import type { CheckoutKind } from '../kinds'
import { isTogether, type Pricing } from '../Pricing'

/** Two ways also refund items that aren't sold out. */
const refundingMore = [whenMissing.refundAll, '3']

/** The choice of what happens with the other items of a shop if one of them is sold out. */
export class OutOfStock {
  private chosen?: string

  constructor(
    private readonly kind: CheckoutKind,
    private readonly pricing: Pricing,
  ) {
    makeState(this)
  }

  /** Empty if each shop has only one piece in the order. */
  get choices(): [key: string, name: string][] {
    const preview = this.pricing.value
    const pieces = new Map<string, number>()
    for (const { goods, buy_count } of preview?.goods_list ?? []) {
      const shop = goods?.shop_id ?? ''
      pieces.set(shop, (pieces.get(shop) ?? 0) + buy_count)
    }
    const isAsked = !this.kind.isBid && [...pieces.values()].some((count) => count > 1)
    return isAsked ? [...(preview?.out_of_stock_handling_method ?? [])] : []
  }

  /** Whether several items are bought separately, as on this site. Missing items can then only be left out. */
  get hasSeveralBuyers() {
    const goods = this.kind.isOrderedNow ? (this.pricing.value?.goods_list ?? []) : []
    return goods.filter(({ site_id }) => site_id === siteIds.mercari).length > 1
  }

  /** Whether the user has to choose themselves. They can also undo their choice. */
  get hasNoProposal() {
    return this.kind.isReviewed === true
  }

  isPossible(key: string) {
    return !(this.hasSeveralBuyers && refundingMore.includes(key))
  }

  get key() {
    const isThere = this.choices.some(([key]) => key === this.chosen && this.isPossible(key))
    if (isThere || this.hasNoProposal) return isThere ? this.chosen : undefined
    return this.choices.find(([key]) => this.isPossible(key))?.[0]
  }

  get isChoiceMissing() {
    return !this.key && this.choices.some(([key]) => this.isPossible(key))
  }

  get isWholeOrder() {
    return this.key === whenMissing.refundAll
  }

  choose(key: string) {
    if (key === whenMissing.refundAll && isTogether(this.pricing)) return void showNotice('选择整单退款时不可使用集中代购服务')
    if (!this.isPossible(key)) return
    this.chosen = this.hasNoProposal && key === this.chosen ? undefined : key
  }
}
