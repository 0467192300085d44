import type { SearchResultItem } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'

/** Some goods lead to the shop that has them, unless `link` says where else to go. */
export const openFoundGoods = (
  goods: SearchResultItem,
  scene?: UserActionScene,
  link = goods.jump_rel_shop_action || goods.action,
) => openActionLink(link || `vo://mall/goods_detail?pid=${goods.pid}`, { scene, goods })
