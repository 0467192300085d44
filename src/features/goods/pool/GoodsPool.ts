import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { goodsPoolSearch } from '~/api/lists/goodsPool'
import { sortOptionsOfPool } from '~/api/search/sortOptions'
import { makeState } from '~/device/makeState'
import { openWeChatMiniProgramWithUser } from '~/features/otherApps/weChat'
import { openActionLink } from '~/navigation/links'
import { sendStatRecord } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { type GoodsPoolArgs, openGoodsDetailPage } from '../openers'

export class GoodsPool {
  readonly input = new SearchInputHolder()
  keyword = ''
  readonly sortOptions = sortOptionsOfPool
  currentSort = sortOptionsOfPool.default
  goods: PagedQuery<GoodsListItem>

  constructor(private readonly args: GoodsPoolArgs) {
    makeState(this)
    this.goods = this.createList()
  }

  search(keyword: string) {
    this.keyword = keyword
    this.goods = this.createList()
  }

  sortBy(sort: string) {
    this.currentSort = sort
    this.goods = this.createList()
  }

  private createList() {
    const { keyword, currentSort: sort, args } = this
    return new PagedQuery<GoodsListItem>(
      async (page = 1) => {
        const items = await goodsPoolSearch({ source_id: args.source_id ?? '', keyword, sort, page })
        return { items, next: items.length ? page + 1 : undefined }
      },
      ({ pid }) => pid,
    )
  }

  open(goods: GoodsListItem) {
    const { pid, site_id, action, jump_rel_shop_action } = goods
    const scene = { kind: 'searchSingle', value: this.keyword } as const
    if (Number(site_id))
      void sendStatRecord({ ns: 'search', ext: this.keyword, tan: '', tai: site_id, ent: 0, mt: 'goods', pos: pid, act: '' })
    const link = jump_rel_shop_action || action
    void (link ? openActionLink(link, { scene, goods }) : openGoodsDetailPage({ pid, site_id, scene, preview: goods }))
  }

  /** Shares the service's mini-program, opened at the same items, as an invitation by the user. */
  share() {
    const { source_id = '', page_id = '' } = this.args
    const { userIdOrZero } = userStore
    const channel = `cps_fenxiao_${userIdOrZero}_001`
    const query = new URLSearchParams({ source_id, page_id, inviter_id: userIdOrZero, where_from: channel, ch: channel })
    return openWeChatMiniProgramWithUser(`/pages/activity/goodsPool/goodsPool?${query}`)
  }
}
