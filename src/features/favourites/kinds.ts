import {
  collectGetListType1,
  collectGetListType2,
  collectGetListType3,
  type FavouriteAuction,
  type FavouriteGoods,
  type FavouriteShop,
  type FavouriteType,
  favouriteTypes,
} from '~/api/lists/collect'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userActionSceneName } from '~/stores/statistics'
import { followedSellers } from '~/stores/user/followedSellers'

interface ListParams {
  page: number
  filter: string
  keyword?: string
}

export interface Kind<Entry> {
  type: FavouriteType
  hint: string
  /** The questions before one favourite is removed, or many. */
  questions: Record<'one' | 'many', string>
  idOf: (entry: Entry) => string
  /** The parts of this kind, such as sites. One of them shows at a time. If there are none, there are no favourites to show. */
  parts?: () => { value: string; label: string }[]
  partsName?: string
  /** The user can only tick favourites of one part, so ticking ends when they go to another. */
  choosesInOnePart?: boolean
  canFilter?: (filter: string, part: string) => boolean
  read: (params: ListParams, part: string) => Promise<Entry[]>
  onRemoved?: (id: string) => void
}

export const goodsScene = { kind: 'collectGoods' } as const

export const goodsKind: Kind<FavouriteGoods> = {
  type: favouriteTypes.goods,
  hint: '搜索收藏夹',
  questions: { one: '确定要删除该商品吗？', many: '确定要删除选中的商品吗？' },
  idOf: ({ goods }) => goods?.pid ?? '',
  read: (params) => collectGetListType1(params, { pay_src: userActionSceneName(goodsScene) }),
}

const sureToDelete = { one: '确认要删除吗？', many: '确认要删除吗？' }

const running = '1'

export const auctionKind: Kind<FavouriteAuction> = {
  type: favouriteTypes.auction,
  hint: '搜索收藏的竞拍',
  questions: sureToDelete,
  idOf: ({ goods }) => goods?.pid ?? '',
  partsName: '状态',
  parts: () => [
    { value: running, label: '竞拍中' },
    { value: '0', label: '已结束' },
  ],
  canFilter: (filter, status) => status === running || !filter.includes('left_time'),
  read: (params, status) => collectGetListType3({ ...params, status: status === running ? 1 : 0 }),
}

export const shopKind: Kind<FavouriteShop> = {
  type: favouriteTypes.shop,
  hint: '搜索收藏的店铺',
  questions: sureToDelete,
  idOf: ({ seller_info }) => seller_info?.id ?? '',
  partsName: '站点',
  parts: () => {
    const { config, shownSiteIds } = remoteConfig
    const sites = config?.site_config?.detail.filter(({ id }) => shownSiteIds.includes(Number(id))) ?? []
    return sites.map(({ id, cnName }) => ({ value: id, label: cnName }))
  },
  choosesInOnePart: true,
  read: (params, site_id) => collectGetListType2({ ...params, site_id }),
  onRemoved: (id) => followedSellers.change(id, false),
}
