import { History } from 'lucide-react'
import { reaction, runInAction } from 'mobx'
import { type PictureBox, SearchByPicture } from '~/api/search/byPicture'
import type { SearchResultItem } from '~/api/search/goods'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { noteSearched, takeSearched } from '~/features/freebuy/searched'
import { readFilterValues } from '~/features/refinement/filterValues'
import { type Refined, Refinement } from '~/features/refinement/Refinement'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { showFreeGoodsDialog } from '~/features/sites/openers'
import { isWebAddress } from '~/features/web/openers'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { searchSite } from '~/stores/search/searchSite'
import { usualSort } from '~/stores/search/siteOptions'
import { cropImage, pickPhotoFromCameraOrAlbum } from '~/ui/photo/openers'
import { downloadPicture } from '~/ui/photo/savePicture'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Loaded } from '~/ui/state/Loaded'
import { findLinkedGoods, openLinkedGoods } from '../linkedGoods'
import { type SearchInputArgs, showPictureHistorySheet } from '../openers'
import { openFoundGoods } from '../results/openFoundGoods'
import { PictureResults } from './PictureResults'
import { SearchedPicture } from './SearchedPicture'
import { sitesByPicture } from './sites'
import { cutOut, type Thing } from './things'

function logSort(sort = '') {
  console.debug(`[Search] pic listener option ${sort}`)
  if (!sort) console.debug('[Search] pic listener option is empty')
}

/** Looks for goods like those on a picture: like all of it, or like one of the things that were found on it. */
export class PictureSearch {
  /** What the user adds in words. */
  readonly words = new SearchInputHolder()
  /** The site that is searched, or `picture` for all that can be. */
  place: string
  refinement: Refinement
  picture?: SearchedPicture
  things: Thing[] = []
  /** The one that is looked for. */
  chosen?: Thing
  results?: PictureResults
  /** Brings the picture that came along as an address. */
  download?: Loaded<true>
  private isLeft = false
  private readonly stopLogging: () => void
  /** What the page was opened for. Another picture is the user's own matter. */
  private purpose: SearchInputArgs
  private readonly search = new SearchByPicture()

  constructor(
    args: SearchInputArgs,
    private readonly leave: () => void,
  ) {
    this.purpose = args
    this.place = sitesByPicture().find(({ id }) => id === args.site_id)?.id ?? 'picture'
    this.refinement = this.refine({ sort: args.sort, filters: readFilterValues(args.filter) })
    makeState(this)
    this.stopLogging = reaction(() => this.refinement.sort, logSort)
  }

  /** The searched site, or `all`. */
  get siteId() {
    return this.place === 'picture' ? 'all' : this.place
  }

  /** All sites that are searched. */
  get siteIds() {
    return this.place === 'picture' ? sitesByPicture().map(({ id }) => id) : [this.place]
  }

  get title() {
    return this.purpose.title || '已识别图片搜索相似商品'
  }

  get waitingText() {
    return this.purpose.waitingText || '图片努力分析中...'
  }

  /** Starts with the picture that came along, or asks for one. */
  async begin() {
    const { pictureUrl } = this.purpose
    if (!pictureUrl) return this.chooseFirst()
    if (!(await this.maySearch())) return
    this.download = new Loaded(async () => {
      const photo = await downloadPicture(pictureUrl)
      // The user may have taken another one meanwhile.
      if (!this.picture && !this.isLeft) this.use(new SearchedPicture(photo))
      return true as const
    })
  }

  /** Asks for another picture, and for the part of it that matters. */
  choose() {
    return this.pick({})
  }

  async cropAgain() {
    if (await this.maySearch()) await this.crop(this.picture?.source, this.purpose)
  }

  /** Looks for one of the things on the picture, or for all of it again. */
  lookFor(thing?: Thing) {
    this.chosen = thing
    this.run()
  }

  /** What the search key does, and the button beside the field. */
  submit() {
    this.words.blur()
    if (this.picture) return this.run()
    return this.download ? this.download.refresh() : this.chooseFirst()
  }

  /** Searches somewhere else from now on. */
  searchIn(place: string) {
    if (place !== 'picture') searchSite.choose(place)
    this.place = place
    this.refinement = this.refine()
    this.run()
  }

  /** Opens a found goods, wherever it is sold. */
  async open(goods: SearchResultItem) {
    const { results, purpose, place } = this
    const { action } = goods
    const sceneOf = (value?: string) => purpose.scene ?? { kind: 'searchPhoto' as const, value }
    results?.report('img_search_click', action)
    if (goods.free_buy) return this.offerLink(goods)
    if (!isWebAddress(action)) return openFoundGoods(goods, sceneOf(results?.keyword), action)
    const known = await findLinkedGoods(action, 'url分析中...')
    if (!known) return
    noteSearched()
    // Goods of other shops are counted by the site that was searched, and 0 stands for all.
    void openLinkedGoods(known, sceneOf(place === 'picture' ? '0' : place))
  }

  dispose() {
    this.isLeft = true
    this.stopLogging()
    this.results?.end()
    this.search.close()
    this.picture?.letGo()
    // What is applied for from now on has not begun with this picture.
    takeSearched()
  }

  /** The page was opened for this picture, so its goods are counted for what led here. */
  private chooseFirst() {
    return this.pick({ scene: this.purpose.scene })
  }

  /** Asked before each picture, since a session may end while the page is open. Whoever has to sign in and doesn't leaves the page. */
  private async maySearch() {
    const isAllowed = await ensureLoginForBrowsingScene('search')
    if (!isAllowed) this.leave()
    return isAllowed
  }

  private async pick(purpose: SearchInputArgs) {
    if (!(await this.maySearch())) return
    const history = { label: '搜索图片历史', icon: History, act: () => this.chooseFormer(purpose) }
    await this.crop(await pickPhotoFromCameraOrAlbum({ extraItems: [history] }), purpose)
  }

  private async crop(source: File | undefined, purpose: SearchInputArgs) {
    const photo = source && (await cropImage({ photo: source }))
    if (!photo) return
    this.purpose = purpose
    this.use(new SearchedPicture(photo, source))
  }

  private async chooseFormer(purpose: SearchInputArgs) {
    const key = await showPictureHistorySheet()
    const kept = key && (await pictureHistory.read(key))
    if (!kept) return
    // The history may delete its file while the picture is in use, so the search goes on with a copy.
    const photo = new File([await kept.arrayBuffer()], kept.name, kept)
    this.purpose = purpose
    this.use(new SearchedPicture(photo, photo, key))
  }

  private use(picture: SearchedPicture) {
    this.picture?.letGo()
    this.picture = picture
    this.things = []
    this.chosen = undefined
    this.run()
  }

  private run() {
    const { picture, siteIds, siteId, refinement } = this
    if (!picture) return
    const query = {
      box: this.chosen?.box,
      words: this.words.text.trim(),
      siteIds,
      filters: refinement.filters.values,
    }
    this.results?.end()
    const findSort = async (searchAgain: () => unknown) => refinement.sort ?? usualSort(siteId, searchAgain, refinement.inRow)
    this.results = new PictureResults(this.search, picture, query, findSort, (boxes) => this.show(picture, boxes))
  }

  /** What was found on the whole picture stays while one thing of it is looked for. */
  private async show(picture: SearchedPicture, boxes: PictureBox[]) {
    if (this.chosen || this.things.length === boxes.length) return
    try {
      const things = await cutOut(picture.photo, boxes)
      runInAction(() => {
        if (picture === this.picture && !this.chosen) this.things = things
      })
    } catch (error) {
      writeUserLog('[Pic]', error)
    }
  }

  private refine(refined?: Refined) {
    // What all sites find together can be sorted, and not narrowed.
    const siteId = this.place === 'picture' ? '' : this.place
    const refinement: Refinement = new Refinement(siteId, () => refinement === this.refinement && this.run(), {
      ...refined,
      inRow: true,
    })
    return refinement
  }

  /** The service buys this one only for those who bring its link. */
  private async offerLink(goods: SearchResultItem) {
    if (!(await showFreeGoodsDialog({ goods }))) return
    noteSearched()
    this.results?.report('free_buy', goods.action)
  }
}
