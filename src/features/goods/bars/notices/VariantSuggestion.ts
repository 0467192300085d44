import { observable } from 'mobx'
import { jsonToIntOrNone } from '~/api/client/read'
import type { GoodsSpuInfo, GoodsSpuItem } from '~/api/goods/spu'
import { makeState } from '~/device/makeState'

/** Starts with the options of the suggested variant, which the user can change. */
export class VariantSuggestion {
  private readonly chosen: Map<string, string>
  /** The variants of which all options are known. */
  private readonly variants: GoodsSpuItem[]

  constructor(
    private readonly spu: GoodsSpuInfo,
    suggestedPid: string,
  ) {
    const item = spu.goods_list.find(({ pid }) => pid === suggestedPid)
    this.variants = spu.goods_list.filter((kind) => [...spu.values.keys()].every((key) => this.nameOf(kind, key) !== undefined))
    this.chosen = observable.map()
    for (const key of spu.labels.keys()) {
      const name = this.nameOf(item, key)
      if (name !== undefined) this.chosen.set(key, name)
    }
    makeState(this)
  }

  get groups() {
    return [...this.spu.values].map(([key, names]) => ({
      key,
      title: this.spu.labels.get(key) ?? '',
      options: names.map((name) => ({
        text: name,
        isChosen: this.chosen.get(key) === name,
        isAvailable: this.isAvailable(key, name),
      })),
    }))
  }

  get match(): GoodsSpuItem | undefined {
    return this.itemsLike(this.chosen)[0]
  }

  choose(key: string, index: number) {
    const name = this.spu.values.get(key)?.[index]
    if (name === undefined || !this.isAvailable(key, name)) return
    if (this.chosen.get(key) === name) this.chosen.delete(key)
    else this.chosen.set(key, name)
  }

  private isAvailable(key: string, name: string) {
    return this.itemsLike(new Map(this.chosen).set(key, name)).length > 0
  }

  private itemsLike(chosen: Map<string, string>) {
    return this.variants.filter((item) => [...chosen].every(([key, name]) => this.nameOf(item, key) === name))
  }

  private nameOf(item: GoodsSpuItem | undefined, key: string) {
    return this.spu.values.get(key)?.[jsonToIntOrNone(item?.options.get(key)) ?? -1]
  }
}
