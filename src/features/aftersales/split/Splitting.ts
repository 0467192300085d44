import { compareStructural } from 'mobx'
import { packageKind, type SplitDetail, splitGetDetail, splitSavePackage } from '~/api/aftersales/split'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Loaded } from '~/ui/state/Loaded'
import { openPackagesPage } from '../openers'
import { changePackages } from './changePackages'
import { NextPackage } from './NextPackage'
import { openOneGoodsPage } from './pages'

/** Makes several orders of one, package after package. */
export class Splitting {
  /** Each change of the packages begins it anew. */
  readonly next: Loaded<NextPackage>

  constructor(
    private readonly order_sn: string,
    private readonly leave: () => void,
  ) {
    this.next = new Loaded(this.read)
  }

  /** What the user has chosen stays as long as there is the same to choose from. */
  private readonly read = async () => {
    const detail = await splitGetDetail({ order_sn: this.order_sn })
    const { value } = this.next
    return value && compareStructural(value.detail, detail) ? value : new NextPackage(detail)
  }

  readonly bind = async ({ goods }: NextPackage) => {
    if (!goods.length) return void showToastMessage('请选择绑定为新包裹的商品')
    const { order_sn, next } = this
    const shown = { refresh: next.refresh, take: (detail: SplitDetail) => next.take(new NextPackage(detail)) }
    const save = () => splitSavePackage({ order_sn, package_kind: packageKind.pieces, goods: JSON.stringify(goods) })
    if (await changePackages(shown, save)) showToastMessage('绑定成功')
  }

  readonly splitOne = async ({ goods }: NextPackage) => {
    const [first, ...others] = goods
    if (!first || others.length) return void showToastMessage(first ? '仅支持单件商品进行单商品拆单' : '请选择商品')
    await openOneGoodsPage({ order_sn: this.order_sn, order_goods_id: first.order_goods_id })
  }

  readonly openPackages = async () => {
    const isPaid = await openPackagesPage({ order_sn: this.order_sn })
    // A split that is paid can't be changed, so the page closes.
    if (isPaid) this.leave()
  }
}
