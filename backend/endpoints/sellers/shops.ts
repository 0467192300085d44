import type * as api from '../../../src/api/sellers/shops.ts'
import { brandsOf } from '../../catalogue/generators/brands.ts'
import { type Goods, onSaleBy } from '../../catalogue/goods.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { goodsRecord, sellerRecord } from '../../catalogue/records.ts'
import { type Category, categories, isInCategory } from '../../catalogue/search/categories.ts'
import { findSeller, sellersOf } from '../../catalogue/sellers.ts'
import { type Endpoints, type FieldsOf, type JsonOf, type ResponseOf, refuse } from '../../endpoint.ts'
import { sellerRecordFor } from '../../people/forShopper.ts'
import { search } from '../../people/search.ts'

const sellerOrRefuse = (id?: string) => findSeller(id) ?? refuse(404, '店铺不存在或已关闭')

const categoryRecords = (list: typeof categories, held: Goods[]) =>
  list
    .map(
      ({ id, nameZh, children }): JsonOf<api.ShopCategory> => ({
        cat_id: String(id),
        cat_name: nameZh,
        goods_cnt: String(held.filter((goods) => isInCategory(goods, id)).length),
        has_child: children.length > 0,
      }),
    )
    .filter(({ goods_cnt }) => goods_cnt !== '0')

const bestSellers = (held: Goods[]) => held.toSorted((a, b) => b.sales - a.sales).slice(0, 10)

const topGoodsRecord = (goods: Goods): JsonOf<api.ShopTopGoods> => {
  const { action, pimg, pname, discount, price_jp, price_rmb, site_id } = goodsRecord(goods)
  return {
    action,
    pimg,
    pname,
    discount,
    price_jp,
    price_rmb,
    site_id,
    review_ave: (4 + (goods.likes % 10) / 10).toFixed(1),
    review_num: goods.sales,
  }
}

function shopsByKind(siteId: string) {
  const kinds = new Map<string, ReturnType<typeof sellerRecord>[]>()
  for (const seller of sellersOf(siteId).filter(({ isBusiness }) => isBusiness)) {
    const held = onSaleBy(seller.id)
    const countIn = ({ id }: Category) => held.filter((goods) => isInCategory(goods, id)).length
    const [kind] = categories.filter(countIn).toSorted((a, b) => countIn(b) - countIn(a))
    if (kind) kinds.set(kind.nameZh, [...(kinds.get(kind.nameZh) ?? []), sellerRecord(seller)])
  }
  return kinds
}

export const shops: Endpoints = {
  '/Seller/indexV1': ({ seller_id }: FieldsOf<typeof api.sellerIndexV1>, { visitor }): ResponseOf<typeof api.sellerIndexV1> => {
    const seller = findSeller(seller_id)
    if (!seller) return {}
    const held = onSaleBy(seller.id)
    return {
      info: sellerRecordFor(visitor, seller),
      brand_list: brandsOf(held).map(
        ({ id, name, nameZh }): JsonOf<api.ShopBrand> => ({ brand_id: id, name: nameZh, name_en: name }),
      ),
      first_category: categoryRecords(categories, held),
      goods_list: pageOf(search({ words: '', siteIds: [], sellerId: seller.id }).goods, 1).list.map((goods) =>
        goodsRecord(goods),
      ),
      top_goods_list: bestSellers(held).map(topGoodsRecord),
      translate: '',
    }
  },
  '/Seller/getCatChild': ({
    cat_id,
    seller_id,
  }: FieldsOf<typeof api.sellerGetCatChild>): ResponseOf<typeof api.sellerGetCatChild> =>
    categoryRecords(categories.find(({ id }) => String(id) === cat_id)?.children ?? [], onSaleBy(seller_id)),
  '/Seller/searchGoods': (fields: FieldsOf<typeof api.sellerSearchGoods>): ResponseOf<typeof api.sellerSearchGoods> => {
    const { keyword = '', seller_id, sort, page, translate } = fields
    const seller = sellerOrRefuse(seller_id)
    const { 'filter[brands]': brand, 'filter[stock]': stock, ...others } = fields
    const params = { ...others, 'filter[brand]': brand, 'filter[with_sold_out]': String(Number(stock === 'no')) }
    const criteria = { words: keyword, siteIds: [], sellerId: seller.id, sort, params, translate: translate === '1' }
    const { goods, translated, similar } = search(criteria)
    const { list, hasMore } = pageOf(similar ? [] : goods, page)
    return {
      list: list.map((item) => goodsRecord(item)),
      has_next: hasMore,
      translate: translated,
      org_page_id: `${seller.id}-${page}`,
    }
  },
  '/Seller/getShopList': ({
    site_id = '',
  }: FieldsOf<typeof api.sellerGetShopList>): { list: Record<string, ResponseOf<typeof api.sellerGetShopList>[string]> } => ({
    list: Object.fromEntries(shopsByKind(site_id)),
  }),
}
