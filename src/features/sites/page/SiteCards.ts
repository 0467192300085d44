import { when } from 'mobx'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { makeState } from '~/device/makeState'
import { CardPage } from '~/features/cards/CardPage'
import { recommendationsOf } from '~/features/recommended/RecommendedGoods'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'

export interface SiteCardPageArgs {
  page_id: string
  site_id: string
  showRecommended?: boolean
}

export const siteScene = { kind: 'siteRecommend' } as const

export class SiteCards {
  readonly cards: CardPage
  goods?: PagedQuery<RecommendGoodsItem>
  readonly dispose = watchBlocks((isBlocked) => this.goods?.remove(isBlocked))

  constructor({ page_id, site_id, showRecommended }: SiteCardPageArgs) {
    this.cards = new CardPage({ page_id, sendsTabsAbove: true })
    makeState(this)
    when(
      () => Boolean(showRecommended) && this.cards.hasLoaded && !this.cards.isLoading,
      () => {
        this.goods = recommendationsOf(site_id, siteScene)
      },
    )
  }

  async refresh() {
    await Promise.all([this.cards.refresh(), this.goods?.refresh()])
  }
}
