import { type ShippingAddress, toOrderAddressSummary } from '~/api/account/address'
import type { Params } from '~/api/client/request'
import {
  expressApplyAirLargeVolumeMeasure,
  expressGetOrderInfoByOrderSn,
  expressGetPackageMethod,
  type LogisticsChoice,
  nothingDeclared,
  type PackingMethod,
  packingStatus,
  prePackage,
} from '~/api/shipping/choice'
import { expressExpressCheck, type ShippingOptions } from '~/api/shipping/freight'
import type { ShippingLine } from '~/api/shipping/line'
import { makeState } from '~/device/makeState'
import { changeOrderAddress, saveOrderAddress } from '~/features/address/changeOrderAddress'
import { fillInRealName } from '~/features/address/fillInRealName'
import { openDeclaringAddressListPage } from '~/features/address/openers'
import { openGoodsFilingPage } from '~/features/customs/openers'
import { balanceUse } from '~/stores/user/balanceUse'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { PricedForm } from '~/ui/state/PricedForm'
import { defaultRouteCode, findRoute, isAlwaysInsured, isSelectable, type ShippingRoute, shownRouteOf } from '../lines/routes'
import { type LogisticsSelectionArgs, showReinforcementSheet } from '../openers'
import { OrderDeclaration } from './OrderDeclaration'

interface Options {
  /** The code of the chosen route. */
  code?: string
  /** How the parcel is packed and paid. By default, the first method. */
  packing?: string
  wantsInsurance: boolean
  wantsStairs: boolean
  /** The types of reinforcement for each route, joined by commas. */
  reinforcement: Partial<Record<string, string>>
}

interface Figures extends LogisticsChoice {
  /** Whether the prices include insurance, for routes that have it. */
  areInsured: boolean
}

export class ShippingChoice {
  readonly pricing: PricedForm<Options, Figures>
  private offeredMethods: PackingMethod[] = []
  readonly declaration: OrderDeclaration
  private methodsRequest?: Promise<void>
  /** Merged orders are paid before they are packed. */
  readonly isMerging: boolean

  constructor(
    readonly order_sn: string,
    merged?: LogisticsSelectionArgs['merged'],
  ) {
    const code = merged?.code
    this.isMerging = Boolean(merged)
    const start: Options = { code, wantsInsurance: false, wantsStairs: false, reinforcement: {} }
    this.pricing = new PricedForm(start, this.fetchPrices, this.adjustOptions)
    this.declaration = new OrderDeclaration(order_sn)
    makeState(this)
    void this.pricing.refresh()
  }

  dispose() {
    this.pricing.dispose()
    this.declaration.dispose()
  }

  get info(): LogisticsChoice | undefined {
    return this.pricing.value
  }

  get route() {
    return findRoute(this.info?.express_list ?? [], this.pricing.options.code)
  }

  get methods() {
    return this.isPacked ? [] : this.offeredMethods
  }

  get packing() {
    const { packing } = this.pricing.options
    return this.methods.find(({ type }) => type === packing) ?? this.methods[0]
  }

  get isPackedFirst() {
    return this.packing?.type === prePackage
  }

  /** The packing and insurance of a packed parcel can't be changed. */
  get isPacked() {
    return this.info?.pre_package_service?.status === packingStatus.packed
  }

  get isInsured() {
    return this.insures(this.route, this.pricing.options)
  }

  get isCarriedUp() {
    return this.pricing.options.wantsStairs && (this.route?.show_climbing_fee_jp ?? 0) > 0
  }

  get reinforcement() {
    return this.pricing.options.reinforcement[this.route?.type ?? '']
  }

  private insures(route: ShippingRoute | undefined, { wantsInsurance }: Options) {
    if (!route?.can_insure) return false
    if (isAlwaysInsured(route)) return true
    return this.isPacked ? Boolean(this.info?.pre_package_service?.use_insure) : wantsInsurance
  }

  private readonly fetchPrices = async (options: Options): Promise<Figures | undefined> => {
    void this.declaration.load()
    if (!this.isMerging) await this.loadMethods()
    const route = findRoute(this.info?.express_list ?? [], options.code)
    const use_insure = this.insures(route, options)
    const info = await expressGetOrderInfoByOrderSn({
      order_sn: this.order_sn,
      use_insure,
      reinforce: Object.keys(options.reinforcement).length ? options.reinforcement : undefined,
      use_climbing: options.wantsStairs && (route?.show_climbing_fee_jp ?? 0) > 0,
      package_method: options.packing ?? this.packing?.type,
      declare_info: this.isMerging ? undefined : nothingDeclared,
    })
    const refusal = route && isReinforcementChanged(route, options) && refusalOf(info.express_list, route.type)
    if (refusal) {
      if (!this.pricing.isOver) void showNotice(refusal, { confirmText: '我知道了' })
      return undefined
    }
    return { ...info, areInsured: use_insure }
  }

  /** Drops the chosen route if it no longer takes the parcel. For a packed parcel, chooses the route that it was packed for. */
  private readonly adjustOptions = ({ express_list, pre_package_service }: Figures, { code }: Options) => {
    const packedFor =
      pre_package_service?.status === packingStatus.packed
        ? express_list.map(defaultRouteCode).find((one) => findRoute(express_list, one))
        : undefined
    const route = findRoute(express_list, code ?? packedFor)
    if (code && !route) showToastMessage(refusalOf(express_list, code) || '所选物流暂不可用，请重新选择')
    return { code: route?.type, reinforcement: reinforcementIn(express_list) }
  }

  /** After a failure, this is tried again with the next prices. Until then, the parcel can be sent without packing methods. */
  private loadMethods() {
    this.methodsRequest ??= expressGetPackageMethod({ order_sn: this.order_sn }).then(this.setMethods, () => this.setMethods())
    return this.methodsRequest
  }

  private setMethods(methods?: PackingMethod[]) {
    if (methods) this.offeredMethods = methods
    else this.methodsRequest = undefined
  }

  /** After a merge, the reinforcement only counts if the back end has selected it. */
  get options(): ShippingOptions | undefined {
    const { order_sn, route, isInsured: use_insure, isCarriedUp: use_climbing } = this
    const reinforce_type = !this.isMerging || route?.reinforce_info?.selected ? this.reinforcement : undefined
    return route && { order_sn, type: route.type, use_insure, use_climbing, reinforce_type }
  }

  /** Asks the back end whether the parcel can leave with these options, and what that costs. */
  check(options: ShippingOptions, answers?: Params) {
    const means = { pay_id: '', use_score: true, use_balance_deduct: balanceUse.isOnAtStart }
    return expressExpressCheck({ ...options, ...means, isDeclared: this.route?.show_declare_info ?? false }, answers)
  }

  /** After a merge, no check is needed, since the value is limited. */
  checkDeclaration() {
    if (this.isMerging) return
    const showError = (error: unknown) => showToastMessage(messageOf(error))
    this.declaration.checkSoon(
      this.info?.pay_amount_jp ?? 0,
      () => this.options && this.check(this.options).then(this.pricing.refresh, showError),
    )
  }

  /** Only asks for new prices if the present ones don't match the route's insurance. */
  chooseRoute(code?: string) {
    void this.declaration.load()
    const { options, value } = this.pricing
    const isSame = this.insures(findRoute(value?.express_list ?? [], code), options) === value?.areInsured
    return isSame ? this.pricing.chooseWithoutReload({ code }) : this.pricing.choose({ code })
  }

  get insuranceLock() {
    if (this.isPacked) return '打包完成后不可修改保价选项'
    return this.route && isAlwaysInsured(this.route) ? `${this.route.title}不支持取消保价` : ''
  }

  async insure(wantsInsurance = true) {
    if (this.insuranceLock) return void showToastMessage(this.insuranceLock)
    await this.pricing.choose({ wantsInsurance })
  }

  chooseStairs(wantsStairs: boolean) {
    return this.pricing.choose({ wantsStairs })
  }

  choosePacking({ type }: PackingMethod) {
    if (type !== this.packing?.type) return this.pricing.choose({ packing: type })
  }

  async reinforce() {
    const { route, order_sn, packing, reinforcement: chosen } = this
    if (!route) return
    const types = await showReinforcementSheet({ order_sn, express_type: route.type, chosen, package_method: packing?.type })
    if (types === undefined) return
    await this.pricing.choose({ reinforcement: { ...this.pricing.options.reinforcement, [route.type]: types } })
  }

  async changeAddress() {
    this.showAddress(await changeOrderAddress(this.order_sn))
  }

  /** Lets the user choose another consignee, for whom no other parcel is at customs. */
  async changeConsignee() {
    const address = await openDeclaringAddressListPage({ order_sn: this.order_sn, express_type: this.route?.type })
    if (address) this.showAddress(await saveOrderAddress(this.order_sn, address))
    else await this.pricing.refresh()
  }

  /** The new address shows at once, even if the new prices take long. */
  private showAddress(address?: ShippingAddress) {
    const figures = this.pricing.value
    if (address && figures) this.pricing.applyPrices({ ...figures, order_address: toOrderAddressSummary(address) })
  }

  async verifyIdentity() {
    await fillInRealName()
    await this.pricing.refresh()
  }

  async fileGoods({ type: express_type, filing_mode }: ShippingRoute) {
    if (await openGoodsFilingPage({ order_sn: this.order_sn, express_type, filing_mode })) await this.pricing.refresh()
  }

  async requestMeasuring() {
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

const reinforcementIn = (lines: ShippingLine[]) =>
  Object.fromEntries(
    lines
      .flatMap((line) => (line.children.length ? line.children.filter(({ reinforce_info }) => reinforce_info?.type) : [line]))
      .map(({ type, reinforce_info }) => [type, reinforce_info?.selected_type ?? '']),
  )

const isReinforcementChanged = ({ type, reinforce_info }: ShippingRoute, { reinforcement }: Options) =>
  (reinforcement[type] ?? '') !== (reinforce_info?.selected_type ?? '')

function refusalOf(lines: ShippingLine[], code: string) {
  const line = lines.find((one) => shownRouteOf(one, code).type === code)
  return line && [line, shownRouteOf(line, code)].find((route) => !isSelectable(route))?.msg
}
