import { when } from 'mobx'
import type { ImageAd } from '~/api/content/imageAds'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import {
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
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Query } from '~/ui/state/Query'

const flatSites = [siteIds.magi, siteIds.site24]

export class SiteGoods {
  readonly categories: Query<SiteCategory[]>
  category?: SiteCategory
  /** The subcategories of the chosen category, if it has any. */
  kinds?: Query<SiteSubCategory[]>
  kind?: SiteSubCategory
  /** Undefined if the category has no subcategories, unless the site has none at all. */
  list?: PagedQuery<GoodsListItem>
  /** Undefined until the site's advertisements are loaded, or fail to load. */
  adverts?: ImageAd[]
  /** Searches the chosen category. Shows once the user has pulled the list down. */
  readonly input = new SearchInputHolder()
  showsInput = false

  constructor(
    readonly site_id: string,
    /** Whether the page still has to tell the user that they can search a category. */
    public hintsAtInput = false,
  ) {
    this.categories = new Query(() => {
      void this.loadAdverts()
      return siteGetAllCat({ site_id })
    })
    makeState(this)
    when(
      () => Boolean(this.categories.value),
      () => this.showCategory(this.categories.value?.[0]),
    )
  }

  /** Whether the site's categories have no subcategories. */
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

  search() {
    const { site_id, category, kind } = this
    const { cat_id = '' } = kind ?? category ?? {}
    const params = { site_id, sub_cat_id: cat_id, rel_cat_ids: kind?.rel_cat_ids ?? [], words: this.input.text.trim() }
    this.list = new PagedQuery(
      (cursor?: number) => siteGetGoods(params, cursor),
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
    const kinds = new Query(() => siteGetSubCat({ site_id: this.site_id, cat_id: category.cat_id }))
    this.kinds = kinds
    when(
      () => Boolean(kinds.value),
      () => {
        // The user may have chosen another category meanwhile.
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
