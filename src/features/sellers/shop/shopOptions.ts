import { type FilterOption, filterField, filterOptions } from '~/api/search/filters'
import { clickOption, sortOptionsOfPool } from '~/api/search/sortOptions'
import { type ShopBrand, type ShopCategory, type ShopIndex, sellerGetCatChild } from '~/api/sellers/shops'
import type { ListOptions } from '~/stores/search/siteOptions'
import { letterOf, sortByLetter } from '~/ui/list/letters/letters'

const categoryOption = ({ cat_id, cat_name, goods_cnt, has_child, children }: ShopCategory): object => ({
  value: cat_id,
  label: cat_name,
  sub_label: `${goods_cnt || 0}件`,
  has_child,
  // Options below a category are loaded by its id, unless they came with it.
  url: has_child ? cat_id : '',
  children: children.map(categoryOption),
})

const brandOption = ({ brand_id, name, name_en }: ShopBrand) => ({
  value: brand_id,
  label: name_en || name,
  sub_label: name_en && name !== name_en ? name : '',
  block: letterOf(name_en),
})

const brandLetter = ({ name_en }: ShopBrand) => letterOf(name_en)
const brandName = ({ name_en }: ShopBrand) => name_en

export function shopOptions(seller_id: string, { first_category, brand_list, top_goods_list }: ShopIndex): ListOptions {
  const brands = sortByLetter(brand_list, brandLetter, brandName).map(brandOption)
  const brandField = filterField({
    type: 'select',
    name: 'brands',
    label: '品牌',
    multiple: true,
    most: 3,
    back_confirms: true,
    show_search: true,
    options: filterOptions(brands),
  })
  const fields = [
    filterField({ type: 'range', name: 'price', label: '价格区间' }),
    filterField({
      type: 'cascader',
      name: 'category',
      label: '分类',
      show_select_all: true,
      direct_search: true,
      options: filterOptions(first_category.map(categoryOption)),
    }),
    ...(brands.length ? [brandField] : []),
    filterField({ type: 'switch', name: 'stock', label: '包含无货商品' }),
  ]
  /** The options below each category are loaded only once, even if the user closes the filter sheet without confirming. */
  const optionsByCategory = new Map<string, FilterOption[]>()
  const sorting = {
    default: '',
    list: [clickOption('推荐', ''), ...(top_goods_list.length ? [clickOption('热销', 'hot')] : []), ...sortOptionsOfPool.list],
  }
  return {
    sorting: async () => sorting,
    filters: async () => ({ fields }),
    quickFilters: async () => [],
    staysOpen: true,
    buttons: 'ok',
    hasTagPerOption: true,
    linkedOptions: async (cat_id) => {
      const options =
        optionsByCategory.get(cat_id) ?? filterOptions((await sellerGetCatChild({ cat_id, seller_id })).map(categoryOption))
      if (options.length) optionsByCategory.set(cat_id, options)
      return options
    },
  }
}

/** Requests need all filters, even if they are empty. */
export const shopFilterParams = ({ category = '', brands = '', price = ',', stock }: Record<string, string>) => ({
  'filter[category]': category,
  'filter[brands]': brands,
  'filter[price]': price,
  // "no" also finds goods that are sold out.
  'filter[stock]': stock === '1' ? 'no' : 'yes',
})
