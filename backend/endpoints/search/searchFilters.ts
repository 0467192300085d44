import type { FilterOption, SearchFilterFieldType } from '../../../src/api/search/filters.ts'
import type { SearchCategoryNode } from '../../../src/api/search/places.ts'
import { type searchGetFilterData, wearers } from '../../../src/api/search/siteBrands.ts'
import { filterLists, type getConfig, type getFilterData, type getFilters } from '../../../src/api/search/siteFilters.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { brandsOf } from '../../catalogue/generators/brands.ts'
import { goodsOfSite } from '../../catalogue/goods.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { type Category, categories, categoriesOfSite } from '../../catalogue/search/categories.ts'
import { colourOptions, conditions, createUsefulnessCheck, type FilterName } from '../../catalogue/search/filters.ts'
import { findSite, sites } from '../../catalogue/sites.ts'
import type { Endpoints, FieldsOf, JsonOf } from '../../endpoint.ts'
import { colours } from '../../pictures/colours.ts'
import { drawingUrl } from '../../pictures/urls.ts'

type Option = JsonOf<FilterOption>

interface Field {
  type: SearchFilterFieldType
  name: FilterName
  label: string
  [more: string]: unknown
}

const categoryOption = ({ id, name, nameZh, children }: Category): Option => ({
  value: String(id),
  label: nameZh,
  sub_label: name,
  has_child: children.length ? 1 : undefined,
  children: children.length ? children.map(categoryOption) : undefined,
})

const letterOf = (name: string) => (/^[a-z]/i.test(name) ? name.charAt(0).toUpperCase() : '#')
const brandOption = ({ id, name, nameZh }: ReturnType<typeof brandsOf>[number]) => ({
  value: id,
  label: nameZh === name ? name : `${name} ${nameZh}`,
  block: letterOf(name),
  tags: Object.values(wearers).filter((tag) => randomFrom(`${id} ${tag}`).next() < 0.6),
})

const sellTypes: Option[] = [
  { value: 'AUCTION', label: '竞拍' },
  { value: 'NORMAL', label: '一口价' },
]
const priceUnits = {
  sub_name: 'price_type' satisfies FilterName,
  list: [
    { type: 1, sub_label: '现价' },
    { type: 2, sub_label: '一口价' },
  ],
}

function fieldsOf(siteId: string): Field[] {
  const isAuction = siteId === siteIds.yahooAuctions
  const narrows = createUsefulnessCheck(siteId)
  const offered = (name: FilterName, options: Option[]) => ({
    name,
    options: options.filter(({ value }) => narrows(name, String(value))),
  })
  const goods = goodsOfSite(siteId)
  const fields: (Field | false | undefined)[] = [
    isAuction && { type: 'radio', ...offered('sell_type', sellTypes), label: '出售方式', line_count: 3 },
    findSite(siteId)?.isSecondHand && { type: 'checkbox', ...offered('state', conditions), label: '商品状态' },
    {
      type: 'range',
      name: 'price',
      label: '价格',
      placeholder: ['输入最低价', '输入最高价'],
      ...(isAuction && { options: priceUnits }),
    },
    {
      type: 'cascader',
      name: 'category',
      label: '分类',
      multiple: 1,
      show_select_all: 1,
      full_path: 1,
      options: categoriesOfSite(siteId).map(categoryOption),
    },
    brandsOf(goods).length > 0 && {
      type: 'select',
      name: 'brand',
      label: '品牌',
      multiple: 1,
      show_search: 1,
      vo_need_sort: true,
      url: `https://mapi.mall.test/Search/getFilterData?site_id=${siteId}&type=brand`,
    },
    goods.some(({ colour }) => colour) && {
      type: 'color',
      name: 'color',
      label: '颜色',
      multiple: 1,
      options: colourOptions.map(({ name, ...option }) => ({ ...option, color: colours[name][1] })),
    },
    { type: 'switch', name: 'with_sold_out', label: '包含无货商品', value: 0 },
    { type: 'input', name: 'without', label: '排除关键词', placeholder: ['例如：故障品'] },
  ]
  return fields.filter((field): field is Field => Boolean(field))
}

/** With the field names that older operations use. */
const plainCategories = (siteId: string) => categoriesOfSite(siteId).map(({ id, nameZh }) => ({ cat_id: id, cat_name: nameZh }))

/** Data for the three sites whose filters the app makes itself. */
const filterData: Record<string, object> = {
  [siteIds.amazon]: {
    category_list: plainCategories(siteIds.amazon),
    is_official_shop: { 1: '官方自营', 0: '第三方卖家' },
    price_type: { sale: '限时优惠' },
  },
  [siteIds.mercari]: {
    price: {},
    fresh_status: Object.fromEntries(conditions.map(({ value, label }) => [value, label])),
    color: colourOptions.map(({ name, value, label, sub_label }) => ({
      id: value,
      name_zh: label,
      name: sub_label,
      rgb: colours[name][1],
    })),
    selling_status: {},
    authenticate: {},
  },
  [siteIds.rakuten]: { price: {}, category_list: plainCategories(siteIds.rakuten) },
}

const rawCategory = ({ id, name, nameZh, children }: Category): object => ({
  cat_id: id,
  cat_name: name,
  cat_name_zh: nameZh,
  children: children.map(rawCategory),
})

const rawBrands = (siteId: string) => [
  {
    brands: brandsOf(goodsOfSite(siteId)).map(({ id, name, nameZh }) => [id, name, nameZh === name ? name : `${name} ${nameZh}`]),
  },
]

/** Named as on the filter sheet, so that the sheet shows it as chosen. */
type QuickFilter = [label: string, name: FilterName, value: string]
const quickFilters = (siteId: string): QuickFilter[] => [
  // Only 雅虎日拍 has enough auctions for this filter.
  ...(siteId === siteIds.yahooAuctions ? [['一口价', 'sell_type', 'NORMAL'] satisfies QuickFilter] : []),
  ['全新', siteId === siteIds.mercari ? 'fresh_status' : 'state', conditions[0]?.value ?? ''],
  ['免日本运费', 'free_shipping', '1'],
  ['有折扣', 'discount', '1'],
]

const subscription = { new_goods_subscribe: { score: 10 } }

export const searchFilters: Endpoints = {
  '/Search/getFilters': ({ site_id = '' }: FieldsOf<typeof getFilters>) => ({ fields: fieldsOf(site_id), ...subscription }),
  '/NewGoodsSubscribe/getSearchFilters': ({ site_id = '' }: FieldsOf<typeof getFilterData>) => ({
    ...filterData[site_id],
    ...subscription,
  }),
  '/Search/getConfig': ({ site_id = '', type }: FieldsOf<typeof getConfig>) =>
    type === filterLists.categories ? categoriesOfSite(site_id).map(rawCategory) : rawBrands(site_id),
  '/Search/getFilterData': ({ site_id = '' }: FieldsOf<typeof searchGetFilterData>) =>
    brandsOf(goodsOfSite(site_id)).map(brandOption),

  '/showFilters': ({ site_id = '' }: { site_id?: string }) => {
    const narrows = createUsefulnessCheck(site_id)
    const offered = quickFilters(site_id).filter(([, name, value]) => narrows(name, value))
    return Object.fromEntries(offered.map(([label, name, value]) => [label, { [`filter[${name}]`]: value }]))
  },
  '/sites': () =>
    [...new Set(sites.map(({ group }) => group))].map((name) => ({
      name,
      sites: sites.filter(({ group }) => group === name).map(({ id }) => ({ site_id: id, small: drawingUrl(`site-${id}`) })),
    })),
  '/categories': () => JSON.stringify({ code: 0, msg: '', data: categories.map(categoryRecord) }),
}

const categoryRecord = ({ id, nameZh, children }: Category): JsonOf<SearchCategoryNode> => ({
  cat_id: String(id),
  name_zh: nameZh,
  children: children.map(categoryRecord),
})
