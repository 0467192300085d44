import { WithdrawnError } from '~/api/client/sockets'
import type { PictureBox, PictureQuery, PictureResultPage, SearchByPicture } from '~/api/search/byPicture'
import { idOfResult, type SearchResultItem } from '~/api/search/goods'
import { makeState } from '~/device/makeState'
import { sendStatRecord } from '~/stores/statistics'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import type { SearchedPicture } from './SearchedPicture'

export class PictureResults {
  list: PagedQuery<SearchResultItem>
  /** The back end's description of the picture. */
  keyword = ''
  isImproper = false
  private sort = ''
  private isOver = false

  constructor(
    private readonly search: SearchByPicture,
    private readonly picture: SearchedPicture,
    private readonly query: Omit<PictureQuery, 'picture' | 'sort'>,
    /** Returns how the results are sorted. If a site says so late, it then calls `searchAgain`. */
    private readonly findSort: (searchAgain: () => unknown) => Promise<string>,
    /** Called with the things that the back end has found on the picture. */
    private readonly onSeen: (boxes: PictureBox[]) => void,
  ) {
    makeState(this)
    this.list = this.createList()
  }

  report(mt: 'img_search' | 'img_search_fail' | 'img_search_click' | 'free_buy', link = '') {
    sendStatRecord({ ns: 'search', mt, ext: this.keyword, tai: this.picture.key, ent: link })
  }

  cancel() {
    this.isOver = true
  }

  private createList() {
    return new PagedQuery(this.fetchPage, idOfResult)
  }

  private async fetchPage(next?: PictureResultPage['next']) {
    const page = next ? await this.request(next) : await this.fetchFirst()
    if (!next) {
      this.isImproper = page.verdict === 'improper'
      this.onSeen(page.boxes)
    }
    return { items: page.list, next: page.hasMore ? page.next : undefined }
  }

  private sortAgain() {
    if (!this.isOver) this.list = this.createList()
  }

  private async fetchFirst() {
    const { picture } = this
    const sort = this.findSort(this.sortAgain)
    if (!picture.key) await picture.send()
    picture.remember()
    this.sort = await sort
    console.debug(`[Pic] do search taskId = ${picture.key}`)
    let page = await this.request()
    // If nothing is found, the back end may have forgotten the picture, so it is sent again.
    if (!page.list.length && page.verdict !== 'improper' && !picture.isFresh) {
      await picture.send()
      picture.remember()
      page = await this.request()
    }
    console.debug(`[Pic] do search end taskId = ${picture.key}`)
    return page
  }

  private async request(next?: PictureResultPage['next']) {
    if (this.isOver) throw new WithdrawnError()
    const page = await this.search.fetchPage({ ...this.query, sort: this.sort, picture: this.picture.key }, next)
    this.keyword = page.next.meaning.keyword
    this.report(page.verdict === 'known' ? 'img_search' : 'img_search_fail')
    return page
  }
}
