import { type ShippingAddress, toOrderAddressSummary } from '~/api/account/address'
import { orderUpdateOrderAddress } from '~/api/orders/operations'
import type { Params } from '~/api/road/request'
import {
  expressApplyAirLargeVolumeMeasure,
  expressGetOrderInfoByOrderSn,
  expressGetPackageMethod,
  type LogisticsChoice,
  nothingDeclared,
  type PackingMethod,
} from '~/api/shipping/choice'
import { expressExpressCheck, type ShippingOptions } from '~/api/shipping/freight'
import type { ShippingLine } from '~/api/shipping/line'
import { makeState } from '~/device/makeState'
import { chooseAddress } from '~/features/address/chooseAddress'
import { openDeclaringAddressListPage, openRealNameListPage } from '~/features/address/openers'
import { openGoodsFilingPage } from '~/features/customs/openers'
import { balanceUse } from '~/stores/user/balanceUse'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { doneWithLoading, messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { Priced } from '~/ui/state/Priced'
import { canTake, codeOf, findWay, isAlwaysInsured, type ShippingWay, shownOf } from '../lines/ways'
import { type LogisticsSelectionArgs, showReinforcementSheet } from '../openers'
import { Declared } from './Declared'

interface Options {
  /** Of the line, or of its port. */
  code?: string
  /** Left out until the user has chosen one: then it is the first that there is. */
  packing?: string
  wantsInsurance: boolean
  wantsStairs: boolean
  /** Types of reinforcement, joined by commas, for each line and port. */
  reinforcement: Partial<Record<string, string>>
}

interface Figures extends LogisticsChoice {
  /** The prices include the insurance, where a line has one. */
  areInsured: boolean
}

/** How an order travels home: by which line, packed how, and what that costs. The back end works out each price. */
export class ShippingChoice {
  readonly pricing: Priced<Options, Figures>
  private offeredMethods: PackingMethod[] = []
  readonly declared: Declared
  private knowsMethods?: Promise<void>
  /** The page goes on with orders that were merged just now. They are paid before they are packed. */
  readonly isMerging: boolean

  constructor(
    readonly order_sn: string,
    merged?: LogisticsSelectionArgs['merged'],
  ) {
    const code = merged?.code
    this.isMerging = Boolean(merged)
    const start: Options = { code, wantsInsurance: false, wantsStairs: false, reinforcement: {} }
    this.pricing = new Priced(start, this.ask, this.follow)
    this.declared = new Declared(order_sn)
    makeState(this)
    void this.pricing.refresh()
  }

  dispose() {
    this.pricing.dispose()
    this.declared.dispose()
  }

  get info(): LogisticsChoice | undefined {
    return this.pricing.value
  }

  /** The line or port that is chosen. It can be taken. */
  get way() {
    return findWay(this.info?.express_list ?? [], this.pricing.options.code)
  }

  /** Whether it is paid or packed first, as long as that is open. */
  get methods() {
    return this.isPacked ? [] : this.offeredMethods
  }

  get packing() {
    const { packing } = this.pricing.options
    return this.methods.find(({ type }) => type === packing) ?? this.methods[0]
  }

  get isPackedFirst() {
    return this.packing?.type === 'pre_package'
  }

  /** The warehouse has closed the parcel: what was wished for it stays. */
  get isPacked() {
    return this.info?.pre_package_service?.status === 2
  }

  get isInsured() {
    return this.insures(this.way, this.pricing.options)
  }

  get isCarriedUp() {
    return this.pricing.options.wantsStairs && (this.way?.show_climbing_fee_jp ?? 0) > 0
  }

  get reinforcement() {
    return this.pricing.options.reinforcement[this.way?.type ?? '']
  }

  private insures(way: ShippingWay | undefined, { wantsInsurance }: Options) {
    if (!way?.can_insure) return false
    if (isAlwaysInsured(way)) return true
    return this.isPacked ? Boolean(this.info?.pre_package_service?.use_insure) : wantsInsurance
  }

  private readonly ask = async (options: Options): Promise<Figures | undefined> => {
    if (!this.isMerging) await this.findMethods()
    const known = findWay(this.info?.express_list ?? [], options.code)
    const use_insure = this.insures(known, options)
    const info = await expressGetOrderInfoByOrderSn({
      order_sn: this.order_sn,
      use_insure,
      reinforce: Object.keys(options.reinforcement).length ? JSON.stringify(options.reinforcement) : undefined,
      use_climbing: options.wantsStairs && (known?.show_climbing_fee_jp ?? 0) > 0,
      package_method: options.packing ?? this.packing?.type,
      declare_info: this.isMerging ? undefined : nothingDeclared,
    })
    const refusal = known && refusalOf(known, options, info)
    if (refusal) {
      if (!this.pricing.isOver) void showNotice(refusal, { confirmText: '我知道了' })
      return undefined
    }
    return { ...info, areInsured: use_insure }
  }

  /** A line that can't be taken any more is not chosen any more. What is packed already has only one. */
  private readonly follow = ({ express_list, pre_package_service }: Figures, { code }: Options) => {
    const packedFor =
      pre_package_service?.status === 2 ? express_list.map(codeOf).find((one) => findWay(express_list, one)) : undefined
    const way = findWay(express_list, code ?? packedFor)
    if (code && !way) showToastMessage('所选物流暂不可用，请重新选择')
    return { code: way?.type, reinforcement: reinforcementIn(express_list) }
  }

  /** Once known, the methods stay. The parcel can be sent without that choice, so a failure only has them asked for with the next prices. */
  private findMethods() {
    this.knowsMethods ??= expressGetPackageMethod({ order_sn: this.order_sn }).then(this.setMethods, () => this.setMethods())
    return this.knowsMethods
  }

  private setMethods(methods?: PackingMethod[]) {
    if (methods) this.offeredMethods = methods
    else this.knowsMethods = undefined
  }

  /** How it travels, once it can. Merged orders are reinforced only where the back end has marked that as chosen. */
  get options(): ShippingOptions | undefined {
    const { order_sn, way, isInsured: use_insure, isCarriedUp: use_climbing } = this
    const reinforce_type = !this.isMerging || way?.reinforce_info?.selected ? this.reinforcement : undefined
    return way && { order_sn, type: way.type, use_insure, use_climbing, reinforce_type }
  }

  /** Whether it can leave like that, and what it costs. */
  check(options: ShippingOptions, agreed?: Params) {
    const means = { pay_id: '', use_score: true, use_balance_deduct: balanceUse.isOnAtStart }
    return expressExpressCheck({ ...options, ...means, isDeclared: this.way?.show_declare_info ?? false }, agreed)
  }

  /** Merged orders stay below what has to be checked again. */
  confirmDeclaration() {
    if (this.isMerging) return
    const say = (error: unknown) => showToastMessage(messageOf(error))
    this.declared.confirm(
      this.info?.pay_amount_jp ?? 0,
      () => this.options && this.check(this.options).then(this.pricing.refresh, say),
    )
  }

  /** All lines are priced already, but for an insurance that not every line has. */
  chooseWay(code?: string) {
    const { options, value } = this.pricing
    const isSame = this.insures(findWay(value?.express_list ?? [], code), options) === value?.areInsured
    return isSame ? this.pricing.chooseCovered({ code }) : this.pricing.choose({ code })
  }

  /** Why the insurance can't be changed, where that is so. */
  get insuranceLock() {
    if (this.isPacked) return '打包完成后不可修改保价选项'
    return this.way && isAlwaysInsured(this.way) ? `${this.way.title}不支持取消保价` : ''
  }

  async insure(wantsInsurance = true) {
    if (this.insuranceLock) return void showToastMessage(this.insuranceLock)
    await this.pricing.choose({ wantsInsurance })
  }

  carryUp(wantsStairs: boolean) {
    return this.pricing.choose({ wantsStairs })
  }

  choosePacking({ type }: PackingMethod) {
    if (type !== this.packing?.type) return this.pricing.choose({ packing: type })
  }

  async reinforce() {
    const { way, order_sn, packing, reinforcement: chosen } = this
    if (!way) return
    const types = await showReinforcementSheet({ order_sn, express_type: way.type, chosen, package_method: packing?.type })
    if (types === undefined) return
    await this.pricing.choose({ reinforcement: { ...this.pricing.options.reinforcement, [way.type]: types } })
  }

  async changeAddress() {
    const address = await chooseAddress()
    if (address) await this.sendTo(address)
  }

  /** Sends it to somebody else, whom the customs don't wait for. */
  async changeConsignee() {
    const address = await openDeclaringAddressListPage({ order_sn: this.order_sn, express_type: this.way?.type })
    await (address ? this.sendTo(address) : this.pricing.refresh())
  }

  /** The new address shows at once, however long the lines take to be priced anew. */
  private async sendTo(address: ShippingAddress) {
    const asked = { order_sn: this.order_sn, user_address_id: address.id }
    const isDone = await doneWithLoading(() => orderUpdateOrderAddress(asked))
    const figures = this.pricing.value
    if (isDone && figures) this.pricing.take({ ...figures, order_address: toOrderAddressSummary(address) })
  }

  async identify() {
    await openRealNameListPage()
    await this.pricing.refresh()
  }

  async file({ type: express_type, filing_mode }: ShippingWay) {
    if (await openGoodsFilingPage({ order_sn: this.order_sn, express_type, filing_mode })) await this.pricing.refresh()
  }

  async measure() {
    const isSure =
      this.isMerging ||
      (await showConfirmDialog({
        title: '确认申请',
        content: '请先通过测算费用预估您的包裹可能的运费，确认申请发货后将等待仓库测量体积完成，期间内无法选择其他物流发货。',
        backCloses: false,
      }))
    if (!isSure) return
    await withLoading(async () => {
      await expressApplyAirLargeVolumeMeasure({ order_sn: this.order_sn })
      await this.pricing.refresh()
      showToastMessage('申请成功，请等待审核')
    })
  }
}

/** What the back end has reinforced each line with, and each port that offers it. */
const reinforcementIn = (lines: ShippingLine[]) =>
  Object.fromEntries(
    lines
      .flatMap((line) => (line.children.length ? line.children.filter(({ reinforce_info }) => reinforce_info?.type) : [line]))
      .map(({ type, reinforce_info }) => [type, reinforce_info?.selected_type ?? '']),
  )

/** Why the parcel can't be packed like that: the line wouldn't take it any more. */
function refusalOf(known: ShippingWay, { reinforcement }: Options, { express_list }: LogisticsChoice) {
  const isAsBefore = (reinforcement[known.type] ?? '') === (known.reinforce_info?.selected_type ?? '')
  const line = express_list.find((one) => shownOf(one, known.type).type === known.type)
  const refusing = line && [line, shownOf(line, known.type)].find((way) => !canTake(way))
  return !isAsBefore && refusing?.msg
}
