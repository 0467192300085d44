import type { SearchResultItem } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'

/** Some results open the page of the shop that sells them instead, unless `link` says otherwise. */
export const openFoundGoods = (
  goods: SearchResultItem,
  scene?: UserActionScene,
  link = goods.jump_rel_shop_action || goods.action,
) => openActionLink(link || `vo://mall/goods_detail?pid=${goods.pid}`, { scene, goods })
