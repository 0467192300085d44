import { hasAnyService, noServices, type ServiceValues, servicesIn } from '~/api/checkout/serviceKinds'
import type { GoodsModel, PurchaseActionKind } from '~/api/goods'
import { type ServiceChoice, showServicesSheet } from '~/features/services/openers'
import { recommendedKinds } from '~/features/services/rules'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'
import {
  openLargeGoodsFreightPage,
  openSellerOptionsSheet,
  type SettleServices,
  showGoodsBuyPanel,
  showLargeGoodsDialog,
} from '../openers'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { askAboutConfusableWords } from './explanations'
import { mayBuy } from './quantity'

const abroad = 2
/** The answer by which a goods is large. */
const saidLarge = 1

/** Takes one step after another, and answers whether all of them led on. */
async function take(steps: (() => boolean | Promise<boolean>)[]) {
  for (const step of steps) if (!(await step())) return false
  return true
}

/**
 * One attempt to buy a goods, and what has been settled on it so far. Every step may end the attempt by answering false; what was
 * settled is not asked again.
 */
export class PurchaseRoad {
  quantity: number
  services?: ServiceChoice
  /** Whether the goods is too large for the usual way home, once the user has judged it. */
  private isLarge = false
  private bundle?: boolean
  private hasVariants = false

  constructor(
    private readonly page: GoodsDetailPageState,
    public goods: GoodsModel,
    private readonly purpose: PurchaseActionKind,
  ) {
    const { min_sell_count, others } = goods
    const least = min_sell_count || 1
    this.quantity = purpose === 'add_cart' ? Math.min(least, others?.per_add_count || 1) : least
  }

  /** Whether the road begins with the panel of variants. Bids and offers are made for the goods that the page shows. */
  get asksForVariant() {
    return ['add_cart', 'buy_now'].includes(this.purpose) && Boolean(this.goods.spu_info?.goods_list.length)
  }

  /** Walks from the choice of a variant to the last question. Answers whether the goods may be bought now. */
  walk() {
    return take([
      this.chooseVariant,
      this.warnOfSellerAbroad,
      this.remindOfSellerOptions,
      this.warnOfConfusion,
      this.chooseServices,
      this.askAboutSize,
    ])
  }

  /**
   * For bids and offers, whose own sheets ask for everything else. `chosen` are services that were chosen there. Each attempt asks anew:
   * nobody pays for services of an earlier one.
   */
  settleServices: SettleServices = async ({ goods, chosen, bundle }) => {
    this.goods = goods
    this.services = chosen
    this.bundle = bundle
    this.isLarge = false
    const isSettled = await take([this.chooseServices, this.askAboutSize, this.seeLargeFreight])
    return isSettled ? (this.services ?? noServices) : undefined
  }

  private chooseVariant = async () => {
    if (!this.asksForVariant) return true
    const chosen = await showGoodsBuyPanel({ page: this.page, goods: this.goods, buysNow: this.purpose === 'buy_now' })
    if (!chosen) return false
    this.hasVariants = true
    this.goods = chosen.goods
    this.quantity = chosen.quantity
    this.services = chosen.services
    return true
  }

  private warnOfSellerAbroad = async () =>
    this.goods.shop_in_jp?.in_jp !== abroad ||
    showConfirmDialog({
      content: '该商品卖家非日本国内卖家，物流时间可能较长，是否继续购买？',
      confirmText: '继续加购',
    })

  /** Asks whether the seller's questions may stay open. A user who goes to answer them begins the purchase anew. */
  private remindOfSellerOptions = async () => {
    const { sellerOptions } = this.page
    await withLoading(() => sellerOptions.reading)
    if (!sellerOptions.options.length || sellerOptions.answerCount) return true
    const wantsToFillIn = await showConfirmDialog({
      content: '您尚未填写卖家可选备注，建议查看并填写后再继续加购。',
      cancelText: '直接加购',
      confirmText: '查看备注',
      backCloses: false,
    })
    if (wantsToFillIn) void openSellerOptionsSheet({ sellerOptions, pid: this.goods.pid })
    return !wantsToFillIn
  }

  private warnOfConfusion = async () => !this.goods.confusable_words || askAboutConfusableWords(this.goods.confusable_words)

  private chooseServices = async () => {
    if (!this.goods.allow_value_add_service || this.services) return true
    const { others, max_sell_count = 0 } = this.goods
    const mayChangeQuantity = !this.hasVariants && max_sell_count >= 2 && ['add_cart', 'buy_now'].includes(this.purpose)
    this.services = await showServicesSheet({
      goods: this.goods,
      chosen: proposedServices(this.goods),
      mayPropose: true,
      quantity: mayChangeQuantity
        ? { count: this.quantity, step: others?.per_add_count || 1, onChange: this.changeQuantity }
        : undefined,
      bundle: this.bundle,
      scene: this.page.scene,
    })
    return this.services !== undefined
  }

  private changeQuantity = (count: number) => {
    if (!mayBuy(this.goods, count)) return false
    this.quantity = count
    return true
  }

  /** Asks once whether the goods is large. For such goods the warehouse takes photos for free, and does nothing else. */
  private askAboutSize = async () => {
    const { pid, user_large_choice, user_large_goods_ensure: question } = this.goods
    if (user_large_choice === saidLarge) this.services = noServices
    if (user_large_choice === saidLarge || question?.choice !== 1) return true
    const answer = await showLargeGoodsDialog({ question, pid, purpose: this.purpose })
    if (!answer) return false
    this.isLarge = answer === 'large'
    // Whoever turns back at the freight is asked again, so that nobody buys a large goods without having accepted it.
    if (this.isLarge && !(await this.accepts(this.goods))) return false
    const known = { user_large_goods_ensure: undefined, ...(this.isLarge && { user_large_choice: saidLarge }) }
    this.page.loading.change(pid, known)
    return true
  }

  /** Goods known to be large show what they cost on the way, unless the user has just seen it. The cart does without. */
  seeLargeFreight = async () => !this.goods.is_large || this.isLarge || this.accepts(this.goods)

  /** The page says that services are called off, and so they are. */
  private async accepts(goods: GoodsModel) {
    const isAccepted = (await openLargeGoodsFreightPage({ goods, scene: this.page.scene })) === true
    if (isAccepted) this.services = noServices
    return isAccepted
  }
}

/** What the service gives away with the goods, or else recommends. */
function proposedServices({ give_service_pic_full, user_recommend_service }: GoodsModel): ServiceValues | undefined {
  const gift = give_service_pic_full?.free_service
  if (gift) return servicesIn(gift)
  const proposed = { ...noServices }
  for (const service of user_recommend_service?.recommend_service ?? []) {
    const kind = recommendedKinds.find((kind) => kind === service.field)
    if (kind) proposed[kind] = service[kind]
  }
  return hasAnyService(proposed) ? proposed : undefined
}
