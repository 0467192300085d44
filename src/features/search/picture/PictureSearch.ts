import { History } from 'lucide-react'
import { runInAction } from 'mobx'
import { isWebUrl } from '~/api/client/isWebUrl'
import { type PictureBox, SearchByPicture } from '~/api/search/byPicture'
import type { SearchResultItem } from '~/api/search/goods'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { readFilterValues } from '~/features/refinement/filterValues'
import { Refinement, type RefinementOptions } from '~/features/refinement/Refinement'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { showFreeGoodsDialog } from '~/features/sites/openers'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { searchSite } from '~/stores/search/searchSite'
import { usualSort } from '~/stores/search/siteOptions'
import { cropImage, pickPhotoFromCameraOrAlbum } from '~/ui/photo/openers'
import { downloadPicture } from '~/ui/photo/savePicture'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Query } from '~/ui/state/Query'
import { markFoundByPicture, takeFoundByPicture } from '../foundByPicture'
import { findLinkedGoods, openLinkedGoods } from '../linkedGoods'
import { type PictureSearchArgs, showPictureHistorySheet } from '../openers'
import { openFoundGoods } from '../results/openFoundGoods'
import { cropObjects, type DetectedObject } from './detectedObjects'
import { PictureResults } from './PictureResults'
import { SearchedPicture } from './SearchedPicture'
import { sitesByPicture } from './sitesByPicture'

export class PictureSearch {
  /** Words that the user adds to the picture. */
  readonly input = new SearchInputHolder()
  /** The site to search, or `picture` for all that can be searched by one. */
  scope: string
  refinement: Refinement
  picture?: SearchedPicture
  objects: DetectedObject[] = []
  /** Without one, the user searches by the whole picture. */
  chosen?: DetectedObject
  results?: PictureResults
  /** Loads the picture for which the page was opened, if that came as a URL. */
  download?: Query<true>
  private isLeft = false
  /** The arguments with which the page was opened. They no longer count for a picture that the user chooses themselves. */
  private purpose: PictureSearchArgs
  private readonly search = new SearchByPicture()

  constructor(
    args: PictureSearchArgs,
    private readonly leave: () => void,
  ) {
    this.purpose = args
    this.scope = sitesByPicture().find(({ id }) => id === args.site_id)?.id ?? 'picture'
    this.refinement = this.resetRefinement({ sort: args.sort, filters: readFilterValues(args.filter) })
    makeState(this)
  }

  get siteId() {
    return this.scope === 'picture' ? 'all' : this.scope
  }

  get siteIds() {
    return this.scope === 'picture' ? sitesByPicture().map(({ id }) => id) : [this.scope]
  }

  get title() {
    return this.purpose.title || '已识别图片搜索相似商品'
  }

  get waitingText() {
    return this.purpose.waitingText || '图片努力分析中...'
  }

  async start() {
    const { pictureUrl } = this.purpose
    if (!pictureUrl) return this.chooseFirst()
    if (!(await this.ensureSignedIn())) return
    this.download = new Query(async () => {
      const photo = await downloadPicture(pictureUrl)
      // The user may have chosen another picture meanwhile.
      if (!this.picture && !this.isLeft) this.setPicture(new SearchedPicture(photo))
      return true as const
    })
  }

  choose() {
    return this.pick({})
  }

  async cropAgain() {
    if (await this.ensureSignedIn()) await this.crop(this.picture?.source, this.purpose)
  }

  searchFor(object?: DetectedObject) {
    this.chosen = object
    this.runSearch()
  }

  submit() {
    this.input.blur()
    if (this.picture) return this.runSearch()
    return this.download ? this.download.refresh() : this.chooseFirst()
  }

  searchIn(scope: string) {
    if (scope !== 'picture') searchSite.choose(scope)
    this.scope = scope
    this.refinement = this.resetRefinement()
    this.runSearch()
  }

  async open(goods: SearchResultItem) {
    const { results, purpose, scope } = this
    const { action } = goods
    const sceneOf = (value?: string) => purpose.scene ?? { kind: 'searchPhoto' as const, value }
    results?.report('img_search_click', action)
    if (goods.free_buy) return this.offerLink(goods)
    if (!isWebUrl(action)) return openFoundGoods(goods, sceneOf(results?.keyword), action)
    const linkedGoods = await findLinkedGoods(action, 'url分析中...')
    if (!linkedGoods) return
    markFoundByPicture()
    // Statistics count goods of shops outside the app for the site that was searched; 0 stands for all.
    void openLinkedGoods(linkedGoods, sceneOf(scope === 'picture' ? '0' : scope))
  }

  dispose() {
    this.isLeft = true
    this.results?.cancel()
    this.search.close()
    this.picture?.dispose()
    // Goods for which the user applies later no longer count as found by a picture.
    takeFoundByPicture()
  }

  /** Statistics count the goods of the first picture for the place from which the page was opened. */
  private chooseFirst() {
    return this.pick({ scene: this.purpose.scene })
  }

  /**
   * If the user has to sign in first and doesn't, the page closes. Called before each picture, since the session can end while
   * the page is open.
   */
  private async ensureSignedIn() {
    const isAllowed = await ensureLoginForBrowsingScene('search')
    if (!isAllowed) this.leave()
    return isAllowed
  }

  private async pick(purpose: PictureSearchArgs) {
    if (!(await this.ensureSignedIn())) return
    const history = { label: '搜索图片历史', icon: History, act: () => this.chooseFromHistory(purpose) }
    await this.crop(await pickPhotoFromCameraOrAlbum({ extraItems: [history] }), purpose)
  }

  private async crop(source: File | undefined, purpose: PictureSearchArgs) {
    const photo = source && (await cropImage({ photo: source }))
    if (!photo) return
    this.purpose = purpose
    this.setPicture(new SearchedPicture(photo, source))
  }

  private async chooseFromHistory(purpose: PictureSearchArgs) {
    const key = await showPictureHistorySheet()
    if (key === '') return this.pick(purpose)
    const storedPhoto = key && (await pictureHistory.read(key))
    if (!storedPhoto) return
    // The search goes on with a copy of the picture, since the history may delete its file meanwhile.
    const photo = new File([await storedPhoto.arrayBuffer()], storedPhoto.name, storedPhoto)
    this.purpose = purpose
    this.setPicture(new SearchedPicture(photo, photo, key))
  }

  private setPicture(picture: SearchedPicture) {
    this.picture?.dispose()
    this.picture = picture
    this.objects = []
    this.chosen = undefined
    this.runSearch()
  }

  private runSearch() {
    const { picture, siteIds, siteId, refinement } = this
    if (!picture) return
    console.debug(`[Search] pic listener option ${refinement.sort || 'is empty'}`)
    const query = {
      box: this.chosen?.box,
      keyword: this.input.text.trim(),
      siteIds,
      filters: refinement.filters.values,
    }
    this.results?.cancel()
    const findSort = async (searchAgain: () => unknown) => refinement.sort ?? usualSort(siteId, searchAgain, refinement.inRow)
    this.results = new PictureResults(this.search, picture, query, findSort, (boxes) => this.show(picture, boxes))
  }

  /** The found things stay while the user searches for one of them. */
  private async show(picture: SearchedPicture, boxes: PictureBox[]) {
    if (this.chosen || this.objects.length === boxes.length) return
    try {
      const objects = await cropObjects(picture.photo, boxes)
      runInAction(() => {
        if (picture === this.picture && !this.chosen) this.objects = objects
      })
    } catch (error) {
      writeUserLog('[Pic]', error)
    }
  }

  private resetRefinement(options?: RefinementOptions) {
    // The results of all sites together can be sorted, but not filtered.
    const siteId = this.scope === 'picture' ? '' : this.scope
    const refinement: Refinement = new Refinement(siteId, () => refinement === this.refinement && this.runSearch(), {
      ...options,
      inRow: true,
    })
    return refinement
  }

  private async offerLink(goods: SearchResultItem) {
    if (!(await showFreeGoodsDialog({ goods }))) return
    markFoundByPicture()
    this.results?.report('free_buy', goods.action)
  }
}
