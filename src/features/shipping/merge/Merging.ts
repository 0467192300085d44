import { ApiError, isLostResponse } from '~/api/client/request'
import { type CombineOrderList, fragileRisk, mergingReview } from '~/api/orders/merging'
import { mergingRefusals, orderCombineOrder, orderGetCanCombineOrderList } from '~/api/orders/operations'
import { type CombinableOrder, tradeFiling } from '~/api/orders/order'
import type { ShippingLine } from '~/api/shipping/line'
import { makeState } from '~/device/makeState'
import { chooseAddress } from '~/features/address/chooseAddress'
import { refileAtOnePort } from '~/features/customs/refilePort'
import { type ConfirmOptions, showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { withLoadingAndQuestions } from '~/ui/feedback/questions/serverPopup'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import { PricedForm } from '~/ui/state/PricedForm'
import { checkPort } from '../lines/checkPort'
import { defaultRouteCode, findRoute, isSelectable, shownRouteOf } from '../lines/routes'
import { openLogisticsSelectionPage } from '../openers'

interface Options {
  /** Order numbers. */
  ticked: string[]
  user_address_id: string
  /** The code of the route whose price shows. By default, the first shipping method. */
  code?: string
}

export class Merging {
  readonly pricing: PricedForm<Options, CombineOrderList>
  isRiskTaken = false
  /** How many ticked orders can't be merged any more. */
  private dropped = 0
  /** Orders that may have been merged already, since the response was lost. */
  unconfirmed?: string[]

  constructor(
    order_sns: string[],
    private readonly leave: (orderSns: string[]) => void,
  ) {
    const start: Options = { ticked: order_sns, user_address_id: '' }
    this.pricing = new PricedForm(start, this.fetchPrices, this.adjustOptions)
    makeState(this)
    void this.pricing.refresh()
  }

  dispose() {
    this.pricing.dispose()
  }

  private readonly fetchPrices = ({ ticked, user_address_id }: Options) =>
    orderGetCanCombineOrderList({ order_sns: ticked, user_address_id })

  private readonly adjustOptions = ({ order_list, address, express_list }: CombineOrderList, options: Options) => {
    const ticked = order_list.filter(({ selected }) => selected).map(({ order_sn }) => order_sn)
    this.dropped += options.ticked.filter((sn) => !ticked.includes(sn)).length
    return { ticked, user_address_id: address?.id ?? '', code: findCode(express_list, options.code) }
  }

  /**
   * Reloads which orders can be merged. After a lost response, this shows whether its orders were merged: they are missing from
   * the list then.
   */
  async refresh() {
    const { unconfirmed, pricing } = this
    await pricing.refresh()
    if (!unconfirmed || !pricing.value || pricing.isStale) return
    this.setUnconfirmed(undefined)
    if (pricing.value.order_list.some(({ order_sn }) => unconfirmed.includes(order_sn))) return
    showToastMessage('所选订单已合单')
    this.leave(unconfirmed)
  }

  get ticked() {
    return this.pricing.options.ticked
  }

  tick({ order_sn }: CombinableOrder, isTicked: boolean) {
    const others = this.ticked.filter((sn) => sn !== order_sn)
    this.dropped = 0
    return this.choose({ ticked: isTicked ? [...others, order_sn] : others })
  }

  tickAll(isTicked: boolean) {
    const all = this.pricing.value?.order_list ?? []
    this.dropped = 0
    return this.choose({ ticked: isTicked ? all.map(({ order_sn }) => order_sn) : [] })
  }

  async changeAddress() {
    const address = await chooseAddress()
    if (address && address.id !== this.pricing.options.user_address_id) await this.choose({ user_address_id: address.id })
  }

  /** The first shipping method shows again. */
  private choose(parcel: Partial<Options>) {
    return this.pricing.choose({ ...parcel, code: undefined })
  }

  get line() {
    return findLine(this.pricing.value?.express_list ?? [], this.pricing.options.code)
  }

  get shownRoute() {
    return this.line && shownRouteOf(this.line, this.pricing.options.code)
  }

  chooseLine(line: ShippingLine) {
    const code = firstCodeOf(line)
    console.debug(`selectedExpressType: ${code}`)
    return this.pricing.chooseWithoutReload({ code })
  }

  async choosePort(code: string) {
    if (await checkPort(code, this.pricing)) await this.pricing.chooseWithoutReload({ code })
  }

  private get chosen() {
    return (this.pricing.value?.order_list ?? []).filter(({ order_sn }) => this.ticked.includes(order_sn))
  }

  async refile() {
    const { line, shownRoute } = this
    const pids = this.chosen.flatMap(({ order_goods_list }) => order_goods_list.map(({ goods, pid }) => goods?.pid || pid))
    if (!line || !shownRoute) return
    // The back end may give the reason only for the shipping method, and not for each of its ports.
    const err_no = shownRoute.err_no || line.err_no
    const order_sn = this.chosen.map((order) => order.order_sn).join()
    if (!(await refileAtOnePort({ order_sn, err_no, express_type: shownRoute.type, pids }))) return
    await this.pricing.refresh()
  }

  acceptRisk(isTaken: boolean) {
    this.isRiskTaken = isTaken
  }

  get issue(): FormIssue | undefined {
    const { review, has_fragile } = this.pricing.value ?? {}
    const refusal = review?.status === mergingReview.refused && (review.tips || review.reason)
    if (refusal) return ['orders', refusal]
    if (this.chosen.length < 2) return ['orders', '请选择至少两个订单']
    return has_fragile === fragileRisk.toAccept && !this.isRiskTaken ? ['risk', '请先勾选愿意自担易碎品合单风险'] : undefined
  }

  async submit() {
    if (!(await this.pricing.checkPrices()) || this.issue) return
    const { chosen } = this
    if (!(await showConfirmDialog(mergeQuestion(chosen, this.dropped)))) return
    await this.merge(chosen.map(({ order_sn }) => order_sn))
  }

  private async merge(order_sns: string[]) {
    const { pricing } = this
    const { options, value } = pricing
    const merge = { order_sns, user_address_id: options.user_address_id }
    let isUnconfirmed = false
    const order_sn = await withLoadingAndQuestions((answers) =>
      orderCombineOrder(merge, answers).catch((error) => {
        isUnconfirmed = isLostResponse(error)
        return explain(error)
      }),
    )
    if (isUnconfirmed) return this.setUnconfirmed(order_sns)
    // If the back end refuses, the orders have changed since they were shown, so the page reloads them.
    if (!order_sn) return void pricing.refresh()
    this.leave(order_sns)
    const route = findRoute(value?.express_list ?? [], options.code)
    void openLogisticsSelectionPage({ order_sn, merged: { code: route?.type, count: order_sns.length } })
  }

  private setUnconfirmed(unconfirmed?: string[]) {
    this.unconfirmed = unconfirmed
  }
}

const firstCodeOf = (line: ShippingLine) => (isSelectable(line) && defaultRouteCode(line)) || line.type

const findLine = (lines: ShippingLine[], code?: string) =>
  lines.find(({ type, children }) => [type, ...children.map((port) => port.type)].includes(code ?? '')) ?? lines[0]

function findCode(lines: ShippingLine[], code?: string) {
  const line = findLine(lines, code)
  return findRoute(lines, code)?.type ?? (line && firstCodeOf(line))
}

const mergeQuestion = (orders: CombinableOrder[], dropped: number): ConfirmOptions =>
  orders.some(({ bc_filing_status }) => bc_filing_status === tradeFiling.possible)
    ? {
        title: '含有支持翔澜通专线PLUS发货的订单',
        content:
          '您所选的订单中包含了支持翔澜通专线PLUS发货的订单，此物流方式关税税率较低，合单后将不能使用翔澜通专线PLUS，请您确认是否继续合单？',
        confirmText: '继续合单',
      }
    : {
        title: '请确认是否合单',
        content: dropped ? `所选订单中有${dropped}个已不能合单，将合并其余${orders.length}个订单` : undefined,
        confirmText: '确认合单',
      }

const tooExpensive =
  '根据中国海关相关规定，个人寄自日本的包裹不可超过1000元人民币（按商品费用+日本国内运费+手续费等附加费用计算）。 请重新选择合单订单！'
const tooHeavy = '澄岫市集支持的国际物流方式中，包裹重量上限为30KG。请重新选择合单订单！'

/** Each refusal has two codes. An empty text stands for the back end's own message. */
const refusals: Partial<Record<number, string>> = {
  [mergingRefusals.tooExpensive]: tooExpensive,
  8406: tooExpensive,
  [mergingRefusals.tooHeavy]: tooHeavy,
  8408: tooHeavy,
  [mergingRefusals.neverTogether]: '',
  8418: '',
}

function explain(error: unknown) {
  const text = error instanceof ApiError ? refusals[error.code] : undefined
  if (text === undefined) throw error
  void showNotice(text || (error as ApiError).message, { title: '', confirmText: '我知道了' })
  return undefined
}
