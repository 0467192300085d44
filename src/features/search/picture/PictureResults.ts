import { WithdrawnError } from '~/api/road/sockets'
import type { PictureBox, PictureQuery, PictureResultPage, SearchByPicture } from '~/api/search/byPicture'
import { idOfResult, type SearchResultItem } from '~/api/search/goods'
import { makeState } from '~/device/makeState'
import { sendStatRecord } from '~/stores/statistics'
import { Paged } from '~/ui/list/paging/Paged'
import type { SearchedPicture } from './SearchedPicture'

/** Tells the lines apart that searches leave in the log. */
const newTaskName = () => crypto.randomUUID().slice(0, 8)

/** What one search by a picture finds, page after page. */
export class PictureResults {
  list: Paged<SearchResultItem>
  /** What the back end sees on the picture, in words. */
  keyword = ''
  isImproper = false
  private sort = ''
  private isOver = false

  constructor(
    private readonly search: SearchByPicture,
    private readonly picture: SearchedPicture,
    private readonly query: Omit<PictureQuery, 'picture' | 'sort'>,
    /** A site may have yet to say what it sorts by. Where it does so late, the search is repeated. */
    private readonly findSort: (searchAgain: () => unknown) => Promise<string>,
    /** Hears of the things on the picture. */
    private readonly onSeen: (boxes: PictureBox[]) => void,
  ) {
    makeState(this)
    this.list = this.open()
  }

  /** Tells the statistics what came of the picture, and where it led. */
  report(mt: 'img_search' | 'img_search_fail' | 'img_search_click' | 'free_buy', link = '') {
    sendStatRecord({ ns: 'search', mt, ext: this.keyword, tai: this.picture.key, ent: link })
  }

  /** Another search takes its place, and is not to be disturbed by what this one would still ask. */
  end() {
    this.isOver = true
  }

  private open() {
    return new Paged(this.read, idOfResult)
  }

  private async read(next?: PictureResultPage['next']) {
    const page = next ? await this.ask(next) : await this.askFirst()
    if (!next) {
      this.isImproper = page.verdict === 'improper'
      this.onSeen(page.boxes)
    }
    return { items: page.list, next: page.hasMore ? page.next : undefined }
  }

  private async askFirst() {
    const task = newTaskName()
    console.debug(`[Pic] do search taskId = ${task}`)
    try {
      return await this.find()
    } finally {
      console.debug(`[Pic] do search end taskId = ${task}`)
    }
  }

  private sortAgain() {
    if (!this.isOver) this.list = this.open()
  }

  private async find() {
    const { picture } = this
    const sort = this.findSort(this.sortAgain)
    if (!picture.key) await picture.send()
    picture.remember()
    this.sort = await sort
    let page = await this.ask()
    // A back end that has forgotten the picture finds nothing, whatever it says of it.
    if (!page.list.length && page.verdict !== 'improper' && !picture.isFresh) {
      await picture.send()
      picture.remember()
      page = await this.ask()
    }
    return page
  }

  private async ask(next?: PictureResultPage['next']) {
    if (this.isOver) throw new WithdrawnError()
    const page = await this.search.read({ ...this.query, sort: this.sort, picture: this.picture.key }, next)
    this.keyword = page.next.meaning.keyword
    this.report(page.verdict === 'known' ? 'img_search' : 'img_search_fail')
    return page
  }
}
