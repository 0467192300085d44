import type { SearchResultItem } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'

export const openFoundGoods = (goods: SearchResultItem, scene?: UserActionScene) =>
  openActionLink(goods.jump_rel_shop_action || goods.action || `vo://mall/goods_detail?pid=${goods.pid}`, { scene, goods })
