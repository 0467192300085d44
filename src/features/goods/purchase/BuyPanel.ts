import { observable } from 'mobx'
import { parseHexColor } from '~/api/client/color'
import type { GoodsModel } from '~/api/goods'
import type { GoodsSpuInfo, GoodsSpuItem } from '~/api/goods/spu'
import { makeState } from '~/device/makeState'
import { type ServiceChoice, showServicesSheet } from '~/features/services/openers'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { obstacleWithShipping } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { checkQuantity } from './checkQuantity'
import type { VariantOption } from './VariantOptions'

export interface ChosenVariant {
  goods: GoodsModel
  quantity: number
  services?: ServiceChoice
}

/** The page below shows the chosen variant. */
export class BuyPanel {
  quantity: number
  services?: ServiceChoice
  /** The index of the chosen option in each group, by the group's key. */
  private readonly chosen: Map<string, string>
  /** The names of the options when the panel opened. They are shown until the chosen variant is translated. */
  private readonly firstNames?: GoodsSpuInfo

  constructor(
    private readonly page: GoodsDetailPageState,
    private readonly initialGoods: GoodsModel,
    readonly buysNow: boolean,
  ) {
    const { goods } = this
    this.quantity = Math.max(1, goods.min_sell_count)
    this.firstNames = page.translation.spuInfo
    const currentVariant = goods.spu_info?.goods_list.find(({ pid }) => pid === goods.pid)
    this.chosen = observable.map(
      this.choices.flatMap((key) => (currentVariant?.options.has(key) ? [[key, currentVariant.options.get(key) ?? '']] : [])),
    )
    makeState(this)
  }

  /** It belongs to the page, so it also gets the data that the page loads later. */
  get goods(): GoodsModel {
    return this.page.goods ?? this.initialGoods
  }

  /** The options, which are the same for all variants. On some sites, they arrive later than the item. */
  private get spu(): GoodsSpuInfo | undefined {
    return this.goods.spu_info ?? this.initialGoods.spu_info
  }

  private get keys() {
    return [...(this.spu?.labels.keys() ?? [])]
  }

  private get choices() {
    return this.keys.filter((key) => this.spu?.values.has(key))
  }

  get groups() {
    const { description, spuInfo } = this.page.translation
    const translatedSpu = description ? spuInfo : this.firstNames
    const colours = this.page.moreGoods.colours
    return this.keys.map((key) => {
      const isColour = colours?.color_label.includes(key) ?? false
      const originalNames = this.spu?.values.get(key) ?? []
      const names = translatedSpu?.values.get(key) ?? originalNames
      return {
        key,
        title: translatedSpu?.labels.get(key) || this.spu?.labels.get(key) || '',
        isColour,
        options: originalNames.map(
          (name, index): VariantOption => ({
            text: names[index] ?? name,
            isChosen: this.chosen.get(key) === String(index),
            isAvailable: this.isAvailable(key, String(index)),
            swatch: isColour ? parseHexColor(colours?.color_vals.get(name)) : undefined,
          }),
        ),
      }
    })
  }

  get match(): GoodsSpuItem | undefined {
    if (!this.choices.every((key) => this.chosen.has(key))) return undefined
    return this.spu?.goods_list.find((item) => this.choices.every((key) => item.options.get(key) === this.chosen.get(key)))
  }

  /** The chosen variant, if it isn't loaded yet. The panel then still shows another one. */
  private get missing() {
    return this.match?.pid === this.goods.pid ? undefined : this.match
  }

  get canConfirm() {
    return !this.keys.length || this.match?.pid === this.goods.pid
  }

  get obstacle() {
    return this.canConfirm ? obstacleWithShipping(this.goods, this.page.parts.shippingFee) : undefined
  }

  /** A second tap unselects the option, or loads its variant again if that failed. */
  async choose(key: string, index: number) {
    if (this.chosen.get(key) !== String(index)) this.chosen.set(key, String(index))
    else if (!this.missing) this.chosen.delete(key)
    const { missing } = this
    if (missing) await withLoading(() => this.load(missing.pid))
  }

  changeQuantity(count: number) {
    const isPossible = checkQuantity(this.goods, count)
    if (isPossible) this.quantity = count
    return isPossible
  }

  async chooseServices() {
    const services = await showServicesSheet({
      goods: this.goods,
      chosen: this.services,
      mayPropose: true,
      scene: this.page.scene,
    })
    if (services) this.setServices(services)
  }

  /** Returns nothing if something is missing or can't be bought. */
  confirm(): ChosenVariant | undefined {
    const { goods, quantity, services, refusal } = this
    showToastMessage(refusal)
    return refusal ? undefined : { goods, quantity, services }
  }

  private get refusal() {
    const { min_sell_count, max_sell_count = 0, rest_buy_count = 0 } = this.goods
    const max = Math.min(rest_buy_count, max_sell_count)
    if (!this.canConfirm) return '请完善所有选项'
    if (max <= 0) return '商品已售罄'
    if (this.quantity > max) return '超出购买限制'
    if (this.buysNow && this.quantity < min_sell_count) return `此商品${min_sell_count}件起购`
    return ''
  }

  private setServices(services: ServiceChoice) {
    this.services = services
  }

  private async load(pid: string) {
    const goods = await this.page.loading.switchTo(pid)
    if (goods) this.resetQuantity(goods)
  }

  private resetQuantity(goods: GoodsModel) {
    this.quantity = Math.max(1, goods.others?.per_add_count ?? 1)
    const max = Math.min(goods.max_sell_count ?? 0, goods.rest_buy_count ?? 0)
    if (this.buysNow && max < this.quantity) this.quantity = Math.max(1, max)
  }

  private isAvailable(key: string, option: string) {
    const others = [...this.chosen].filter(([other]) => other !== key)
    return Boolean(
      this.spu?.goods_list.some(
        ({ options, stock = 1 }) =>
          stock > 0 && options.get(key) === option && others.every(([other, chosen]) => options.get(other) === chosen),
      ),
    )
  }
}
