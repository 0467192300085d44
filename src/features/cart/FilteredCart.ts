import type { CartGoods, CartShop } from '~/api/checkout/cart'
import { makeState } from '~/device/makeState'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import type { Cart } from './Cart'

export class FilteredCart {
  readonly input = new SearchInputHolder()
  keyword = ''
  isEditing = false

  constructor(readonly cart: Cart) {
    makeState(this)
  }

  search(text: string) {
    this.keyword = text.trim()
  }

  get shops(): CartShop[] {
    const { keyword } = this
    const shops = this.cart.list?.list ?? []
    if (!keyword) return shops
    return shops.flatMap(({ info, list }) => {
      const isFound = info.name.includes(keyword) || info.shop_name.includes(keyword)
      const matches = isFound ? list : list.filter(({ pname }) => pname.includes(keyword))
      return matches.length ? { info, list: matches } : []
    })
  }

  get goods() {
    return this.shops.flatMap(({ list }) => list)
  }

  get notFirst() {
    return new Set(this.shops.flatMap(({ list }) => list.slice(1)))
  }

  get notLast() {
    return new Set(this.shops.flatMap(({ list }) => list.slice(0, -1)))
  }

  get ticked() {
    return this.goods.filter(this.cart.isTicked)
  }

  toggleEditing() {
    this.isEditing = !this.isEditing
  }

  removeOne = (goods: CartGoods) => this.remove([goods], '确定要删除该商品吗？')
  removeTicked = () => this.remove(this.ticked, '确定要删除选中的商品吗？')
  removeInvalid = () => this.remove(this.cart.list?.invalid_list ?? [], '确定要清空失效商品吗？')
  removeOneInvalid = (goods: CartGoods) => this.remove([goods], '请确认是否删除该失效商品？', '删除')

  private async remove(goods: CartGoods[], content: string, confirmText?: string) {
    if (await this.cart.confirmAndRemove(goods, { content, confirmText })) this.isEditing = false
  }
}
