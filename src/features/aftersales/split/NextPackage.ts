import { observable } from 'mobx'
import type { SplitDetail, SplitGoodsLine } from '~/api/aftersales/split'
import { makeState } from '~/device/makeState'
import { Ticks } from '~/ui/list/ticks/Ticks'

export class NextPackage {
  readonly ticks: Ticks<SplitGoodsLine>
  private readonly counts = observable.map<string, number>()

  constructor(readonly detail: SplitDetail) {
    this.ticks = new Ticks(() => detail.remaining_goods, { idOf: ({ order_goods_id }) => order_goods_id })
    makeState(this)
  }

  countOf(line: SplitGoodsLine) {
    return this.counts.get(line.order_goods_id) ?? remainingOf(line)
  }

  setCount(line: SplitGoodsLine, count: number) {
    this.counts.set(line.order_goods_id, count)
  }

  get goods() {
    return this.ticks.ticked.map((line) => ({ order_goods_id: line.order_goods_id, count: this.countOf(line) }))
  }
}

export const remainingOf = ({ remaining_count, total_count }: SplitGoodsLine) => remaining_count ?? total_count ?? 1
