import type { GoodsModel, RelatedGoods } from '~/api/goods'
import { buyModels } from '~/api/lists/codes'
import { siteIds } from '~/api/sellers/siteIds'
import { appendQueryParamsToUrl } from '~/ui/text/url'

interface RelatedList {
  title: string
  /** Missing until loaded. */
  goods?: RelatedGoods[]
}

const seenToo = '浏览此商品的顾客也同时浏览'
const related = '相关商品'

function titleFor({ site_id, buy_model }: Pick<GoodsModel, 'site_id' | 'buy_model'>) {
  if (site_id === siteIds.live) return '其它同场商品'
  if (site_id === siteIds.zozotown || site_id === siteIds.site20) return related
  if (buy_model === buyModels.atOnce) return '购买此商品时 其他用户通常一起购买'
  return site_id === siteIds.booth ? '店铺上新商品' : seenToo
}

/** One site has two lists, whose links tell the back end which of them the user tapped. */
export function relatedLists(goods: Pick<GoodsModel, 'site_id' | 'buy_model'>, all?: RelatedGoods[]): RelatedList[] {
  const kind = (pos: string, pay_src: string) =>
    all
      ?.filter(({ others }) => others.pos === pos)
      .map((item) => ({ ...item, action: appendQueryParamsToUrl(item.action, { pay_src }) }))
  const lists =
    goods.site_id === siteIds.usagi
      ? [
          { title: related, goods: kind('recommend', 'goods:relation') },
          { title: seenToo, goods: kind('related', 'goods:related') },
        ]
      : [{ title: titleFor(goods), goods: all }]
  return lists.filter(({ goods }) => !goods || goods.length)
}
