import { when } from 'mobx'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import {
  type ImageAd,
  type SiteCategory,
  type SiteSubCategory,
  siteGetAllCat,
  siteGetGoods,
  siteGetSitePopAd,
  siteGetSubCat,
} from '~/api/sellers/sites'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { sendUserActionEvent, type UserActionScene } from '~/stores/statistics'
import { Paged } from '~/ui/list/paging/Paged'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Loaded } from '~/ui/state/Loaded'

const flatSites = [siteIds.magi, siteIds.site24]

/** What a site has on sale, one category at a time. */
export class SiteGoods {
  readonly categories: Loaded<SiteCategory[]>
  category?: SiteCategory
  /** The categories below the chosen one, if the site has any there. */
  kinds?: Loaded<SiteSubCategory[]>
  kind?: SiteSubCategory
  /** The goods of what is chosen. There are none for a category with nothing below it. */
  list?: Paged<GoodsListItem>
  /** Unknown until the site has answered, or failed to. */
  adverts?: ImageAd[]
  /** Searches within what is chosen, once the user has pulled the field out. */
  readonly input = new SearchInputHolder()
  showsInput = false

  constructor(
    readonly site_id: string,
    /** The page points at the input until the user has been told of it. */
    public hintsAtInput = false,
  ) {
    this.categories = new Loaded(() => {
      void this.loadAdverts()
      return siteGetAllCat({ site_id })
    })
    makeState(this)
    when(
      () => Boolean(this.categories.value),
      () => this.showCategory(this.categories.value?.[0]),
    )
  }

  /** The site has one level of categories. */
  get isFlat() {
    return flatSites.includes(this.site_id)
  }

  chooseCategory(category: SiteCategory) {
    if (category.cat_id === this.category?.cat_id) return
    void sendUserActionEvent({ ns: 'site', mt: 'cat', ent: this.site_id, ext: category.cat_id })
    this.showCategory(category)
  }

  chooseKind(kind?: SiteSubCategory) {
    this.kind = kind
    this.search()
  }

  /** Reads the goods that fit what is typed, or all of them. */
  search() {
    const { site_id, category, kind } = this
    const { cat_id = '' } = kind ?? category ?? {}
    const wanted = { site_id, sub_cat_id: cat_id, rel_cat_ids: kind?.rel_cat_ids ?? [], words: this.input.text.trim() }
    this.list = new Paged(
      (mark?: number) => siteGetGoods(wanted, mark),
      ({ pid }) => pid,
    )
  }

  showInput() {
    this.showsInput = true
    this.endHint()
  }

  endHint() {
    this.hintsAtInput = false
  }

  /** Where a goods was opened. */
  get scene(): UserActionScene {
    return { kind: 'siteGoods', value: [this.site_id, this.category?.cat_id || '0', this.kind?.cat_id || '0'].join(':') }
  }

  private showCategory(category?: SiteCategory) {
    this.category = category
    this.kind = undefined
    this.list = undefined
    this.kinds = undefined
    if (!category) return
    if (this.isFlat) return this.search()
    const kinds = new Loaded(() => siteGetSubCat({ site_id: this.site_id, cat_id: category.cat_id }))
    this.kinds = kinds
    when(
      () => Boolean(kinds.value),
      () => {
        // The user may have gone on to another category.
        if (kinds === this.kinds && kinds.value?.length) this.chooseKind(kinds.value[0])
      },
    )
  }

  private async loadAdverts() {
    try {
      this.adverts = await siteGetSitePopAd({ site_id: this.site_id })
    } catch (error) {
      writeUserLog('[Sites] adverts', error)
      this.adverts ??= []
    }
  }
}
