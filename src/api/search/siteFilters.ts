import { membersOf } from '../client/parseResponse'
import {
  type CodeIn,
  defaultsUnlessSent,
  jsonToObject,
  jsonToString,
  listOf,
  orEmpty,
  record,
  requiredOrEmpty,
} from '../client/read'
import { get } from '../client/request'
import { siteIds } from '../sellers/siteIds'
import { readSearchFilterConfig, type SearchFilterConfig } from './filters'

type Json = Record<string, unknown>

/** The filters that the app itself makes, by their names at the back end. */
export type MadeFilter =
  | 'price'
  | 'category'
  | 'brand'
  | 'color'
  | 'fresh_status'
  | 'sell_type'
  | 'item_types'
  | 'selling_status'
  | 'price_type'
  | 'is_official_shop'
  | 'discount'
  | 'authenticate'
type Made = Json & { name: MadeFilter }

type Site = { site_id: string }
const getFilters = get<Site, unknown>(
  '/Search/getFilters',
  requiredOrEmpty((json) => json),
)
const getFilterData = get<Site, Json>(
  '/NewGoodsSubscribe/getSearchFilters',
  defaultsUnlessSent((json) => json as Json),
)
export const filterLists = { categories: '1', brands: '2' } as const
const getConfig = get<Site & { type: CodeIn<typeof filterLists> }, unknown>('/Search/getConfig', (json) => json)

/** For three sites, the back end sends only categories, brands and the like, from which the app makes the filters. */
export async function searchGetFilters(siteId: string): Promise<SearchFilterConfig> {
  const site = { site_id: siteId }
  const make = fieldsOf[siteId]
  if (!make) return readSearchFilterConfig(await getFilters(site), siteId)
  const data = await getFilterData(site)
  const fields = (await make(data)).filter(Boolean)
  return readSearchFilterConfig({ fields, new_goods_subscribe: data.new_goods_subscribe }, siteId)
}

const options = (members: unknown) =>
  membersOf(jsonToObject(members) ?? {}).map(([value, label]) => ({ value, label: jsonToString(label) }))

const radio = (name: MadeFilter, label: string, choices: Json[], more = {}) =>
  choices.length > 0 && { type: 'radio', name, label, options: choices, ...more }

const isThere = (value: unknown) => value !== undefined && value !== null
const price = (data: Json): Made | false => isThere(data.price) && { type: 'range', name: 'price', label: '价格区间' }

const plainCategories = listOf(record({ cat_id: jsonToString, cat_name: jsonToString }))
const categories = ({ category_list }: Json) =>
  radio(
    'category',
    '全部分类',
    orEmpty(plainCategories)(category_list).map(({ cat_id, cat_name }) => ({ value: cat_id, label: cat_name })),
    { line_count: 6 },
  )

const fieldsOf: Record<string, (data: Json) => (Made | false)[] | Promise<(Made | false)[]>> = {
  [siteIds.amazon]: (data) => [
    categories(data),
    radio('is_official_shop', '是否官方自营', options(data.is_official_shop), { line_count: 6 }),
    radio('price_type', '优惠类型', options(data.price_type), { line_count: 6 }),
  ],
  [siteIds.rakuten]: (data) => [price(data), categories(data)],
  [siteIds.mercari]: async (data) => {
    const [tree, brands] = await Promise.all([
      getConfig({ site_id: siteIds.mercari, type: filterLists.categories }).then(categoryTree),
      getConfig({ site_id: siteIds.mercari, type: filterLists.brands }).then(brandList),
    ])
    const colours = orEmpty(colourList)(data.color)
    const multipleChoice = { multiple: 1, show_select_all: 1 }
    return [
      price(data),
      { type: 'switch', name: 'discount', label: '是否包含优惠商品' },
      radio('fresh_status', '品相成色', options(data.fresh_status)),
      tree.length > 0 && { type: 'cascader', name: 'category', label: '分类', options: tree, ...multipleChoice },
      brands.length > 0 && {
        type: 'select',
        name: 'brand',
        label: '品牌',
        options: brands,
        multiple: 1,
        show_search: 1,
        vo_need_sort: true,
      },
      colours.length > 0 && { type: 'color', name: 'color', label: '颜色', options: colours, multiple: 1 },
      { type: 'cascader', name: 'sell_type', label: '出品方式', options: options({ AUCTION: '拍卖商品', NORMAL: '普通商品' }) },
      {
        type: 'cascader',
        name: 'item_types',
        label: '出品者',
        options: options({ NORMAL: '个人店铺', SHOPS: '煤炉SHOPS' }),
        ...multipleChoice,
      },
      isThere(data.selling_status) && radio('selling_status', '销售状态', options({ 0: '全部', 1: '在售中', 2: '已售出' })),
      isThere(data.authenticate) && radio('authenticate', '安心鉴定', options({ 1: '支持', 2: '不支持' })),
    ]
  },
}

const categoryTree: (json: unknown) => Json[] = listOf((json) => {
  const { cat_id, cat_name_zh, cat_name, children } = json as Json
  const options = orEmpty(categoryTree)(children)
  return { value: cat_id, label: cat_name_zh, sub_label: cat_name, ...(options.length && { has_child: 1, children: options }) }
})

/** Reads the brands of all groups. Each brand is a list: its id, its Japanese name and its Chinese name. */
const brandList = (json: unknown) => listOf((group) => ((group as Json).brands as unknown[][]).map(brandOption))(json).flat()

function brandOption([value, sub_label, label]: unknown[]) {
  const letter = jsonToString(label).charAt(0).toUpperCase()
  return { value, sub_label, label, ...(letter && { block: /[A-Z]/.test(letter) ? letter : '#' }) }
}

const colourList = listOf((json) => {
  const { id, name_zh, name, rgb } = json as Json
  return { value: id, label: name_zh, sub_label: name, color: rgb }
})

export type { getConfig, getFilterData, getFilters }
