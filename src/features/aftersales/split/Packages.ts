import {
  packageKinds,
  type SplitDetail,
  type SplitPackage,
  splitClearPackages,
  splitGetDetail,
  splitRemovePackage,
  splitSavePackage,
  splitTypes,
} from '~/api/aftersales/split'
import { makeState } from '~/device/makeState'
import { openOrderListPage } from '~/features/orders/openers'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { parseWholeNumber } from '~/ui/text/price/amounts'
import { changePackages } from './changePackages'
import { confirmSplit } from './confirmSplit'
import { openPartSelectionPage } from './openers'

export class Packages {
  readonly detail: Query<SplitDetail>
  wantedCount = ''
  readonly validation = new FormValidation(() => this.issue)

  constructor(
    private readonly order_sn: string,
    /** Whether the warehouse divides the goods evenly. If there are no packages yet, the user only enters their number. */
    private isEven: boolean,
    private readonly close: (isPaid: boolean) => void,
  ) {
    this.detail = new Query(() => splitGetDetail({ order_sn }), 'order')
    makeState(this)
  }

  get asksForNumber() {
    const { value } = this.detail
    return this.isEven && !(value && hasPackages(value))
  }

  setWantedCount(text: string) {
    this.wantedCount = parseWholeNumber(text)
  }

  private get issue(): FormIssue<'number'> | undefined {
    if (!this.wantedCount) return ['number', '请输入希望拆单单数']
    return Number(this.wantedCount) < 2 ? ['number', '拆单单数最少为2'] : undefined
  }

  async splitEvenly() {
    if (!this.validation.check()) return
    const { order_sn, wantedCount } = this
    await changePackages(this.detail, () => splitSavePackage({ order_sn, average_count: Number(wantedCount) }))
  }

  /**
   * Removes a package, so that its goods can be divided again. For the rest of an item, lets the user take another part from it.
   */
  async change({ package_kind, package_id, from_order_goods_id }: SplitPackage) {
    const { order_sn, detail } = this
    if (package_kind === packageKinds.rest) {
      await openPartSelectionPage({ order_sn, order_goods_id: from_order_goods_id, package_id })
      return detail.refresh()
    }
    const isSure =
      package_kind !== packageKinds.part || (await confirmRestoring('解除所有原单商品拆单的包裹，请确认是否还原商品？'))
    if (isSure) await changePackages(detail, () => splitRemovePackage({ order_sn, package_id }))
  }

  async clear() {
    if (!(await confirmRestoring('解除平均拆单的所有包裹，请确认是否还原商品？'))) return
    this.startEvenly()
    await changePackages(this.detail, () => splitClearPackages({ order_sn: this.order_sn }))
  }

  private startEvenly() {
    this.isEven = true
    this.wantedCount = ''
  }

  async pay() {
    const { order_sn, detail } = this
    if (!detail.value || !(await confirmSplit(detail.value))) return
    if (!(await showPaymentMethodSheet({ mode: 'payAction', scene: 'split_order', params: { order_sn } }))) return
    this.close(true)
    void openOrderListPage()
  }
}

const hasPackages = ({ bound_packages, summary }: SplitDetail) => bound_packages.length > 0 || (summary?.package_count ?? 0) > 0

export const isEvenlySplit = ({ split_type }: SplitDetail) => split_type === splitTypes.even

const confirmRestoring = (content: string) => showConfirmDialog({ content, confirmText: '确认' })
