import type { GoodsTag } from '../../src/api/goodsListItem.ts'
import { domesticShipping } from './detail/fees.ts'
import type { Goods } from './goods.ts'

type Tag = Partial<GoodsTag>

const outlined = (text: string, colour: string): Tag => ({ text, bg_color: '#FFFFFF', fg_color: colour, border_color: colour })

/** The small labels of a goods, the most telling first. */
export function tagsOf(goods: Goods): Tag[] {
  const { presaleTime, condition, seller, stock, isNew, siteId } = goods
  const tags = [
    presaleTime && outlined('预售', '#7700D9'),
    isNew ? outlined('全新', '#32BD7A') : outlined(condition.nameZh, '#6E6E6E'),
    !domesticShipping(goods) && outlined('免日本运费', '#EA4141'),
    seller.isBusiness && outlined('专业卖家', '#01489F'),
    stock === 1 && siteId !== '13' && outlined('仅此一件', '#C77400'),
  ]
  return tags.filter((tag): tag is Tag => Boolean(tag))
}
