import { compareStructural } from 'mobx'
import { packageKinds, type SplitDetail, splitGetDetail, splitSavePackage } from '~/api/aftersales/split'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import { openPackagesPage } from '../openers'
import { changePackages } from './changePackages'
import { NextPackage } from './NextPackage'
import { openPartSelectionPage } from './openers'

export class Splitting {
  /** Each change of the packages clears the choice. */
  readonly next: Query<NextPackage>

  constructor(
    private readonly order_sn: string,
    private readonly leave: () => void,
  ) {
    this.next = new Query(this.fetchNext, 'order')
  }

  /** If the order has the same goods to choose from as before, the user's choice stays. */
  private readonly fetchNext = async () => {
    const detail = await splitGetDetail({ order_sn: this.order_sn })
    const { value } = this.next
    return value && compareStructural(value.detail, detail) ? value : new NextPackage(detail)
  }

  readonly bind = async ({ goods }: NextPackage) => {
    if (!goods.length) return void showToastMessage('请选择绑定为新包裹的商品')
    const { order_sn, next } = this
    const list = { refresh: next.refresh, set: (detail: SplitDetail) => next.set(new NextPackage(detail)) }
    const save = () => splitSavePackage({ order_sn, package_kind: packageKinds.pieces, goods })
    if (await changePackages(list, save)) showToastMessage('绑定成功')
  }

  readonly splitOne = async ({ goods }: NextPackage) => {
    const [first, ...others] = goods
    if (!first || others.length) return void showToastMessage(first ? '仅支持单件商品进行单商品拆单' : '请选择商品')
    await openPartSelectionPage({ order_sn: this.order_sn, order_goods_id: first.order_goods_id })
  }

  readonly openPackages = async () => {
    const isPaid = await openPackagesPage({ order_sn: this.order_sn })
    // Once the user has paid for the split, they can't change it any more, so the page closes.
    if (isPaid) this.leave()
  }
}
