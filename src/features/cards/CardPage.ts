import { makeAutoObservable, observableRef } from 'mobx'
import { type CardPageInfo, pageGetCardPageList } from '~/api/pages'
import { messageOf } from '~/ui/feedback/feedback'
import type { Card } from './card'
import { parseCardList } from './registry'

/** What a page of cards shows. */
export class CardPage {
  cards: readonly Card[] = []
  info?: CardPageInfo
  isLoading = false
  failure = ''

  constructor(private readonly page_id: string) {
    makeAutoObservable(this, { cards: observableRef, info: observableRef }, { autoBind: true })
    this.refresh()
  }

  async refresh() {
    this.isLoading = true
    this.failure = ''
    try {
      const { card_list, page_info } = await pageGetCardPageList({ page_id: this.page_id })
      this.cards = await parseCardList(card_list)
      this.info = page_info
    } catch (error) {
      this.failure = messageOf(error)
    } finally {
      this.isLoading = false
    }
  }
}
