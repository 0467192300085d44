import { type Family, Refusal } from '../../family.ts'
import { remembered, type Shopper } from '../../market.ts'

interface RequestedGoods {
  id: string
  origin_purl: string
  pname: string
  pimg: string
  spu_str: string
  goods_price_jp: string
  buy_count: number
}

/** What a shopper wants from shops that the service buys from only on request. */
export const requestedGoodsOf = remembered((_: Shopper): RequestedGoods[] => [])

export const freePurchase: Family = {
  '/FreePurchase/buyNow': (fields, { user }) => {
    const { origin_purl = '', pname = '', pimg = '', spu_str = '', goods_price_jp = '', buy_count } = fields
    if (!URL.canParse(origin_purl)) throw new Refusal(1, '商品链接有误')
    if (!(Number(buy_count) > 0)) throw new Refusal(1, '购买数量有误')
    const requested = requestedGoodsOf(user)
    const id = String(requested.length + 1)
    const goods = { id, origin_purl, pname, pimg, spu_str, goods_price_jp, buy_count: Number(buy_count) }
    requested.unshift(goods)
    return goods
  },
}
