import { hasAnyService, noServices, type ServiceValues, servicesIn } from '~/api/checkout/serviceKinds'
import { type GoodsModel, largeGoodsSetMark, type PurchaseActionKind } from '~/api/goods'
import { type LargeChoice, largeChoices, shopLocations } from '~/api/goods/codes'
import { type ServiceChoice, showServicesSheet } from '~/features/services/openers'
import { recommendedKinds } from '~/features/services/rules'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import {
  type AskForServices,
  openLargeGoodsFreightPage,
  showGoodsBuyPanel,
  showLargeGoodsDialog,
  showSellerOptionsSheet,
} from '../openers'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { checkQuantity } from './checkQuantity'
import { confirmConfusableWords } from './explanations'

async function runSteps(steps: (() => boolean | Promise<boolean>)[]) {
  for (const step of steps) if (!(await step())) return false
  return true
}

/**
 * One attempt to buy an item: the questions before the checkout or the cart, and the user's answers. Each step can end the
 * attempt by returning `false`.
 */
export class PurchaseFlow {
  quantity: number
  private hasAcceptedFreight = false
  private hasVariants = false

  constructor(
    private readonly page: GoodsDetailPageState,
    public goods: GoodsModel,
    private readonly purpose: PurchaseActionKind,
    public services?: ServiceChoice,
    private readonly bundle?: boolean,
  ) {
    const { min_sell_count, others } = goods
    const minCount = min_sell_count || 1
    // The minimum is for orders. The cart also takes less.
    this.quantity = purpose === 'add_cart' ? Math.min(minCount, others?.per_add_count || 1) : minCount
  }

  /** Bids and bargains are for the variant that the page shows. */
  get asksForVariant() {
    return ['add_cart', 'buy_now'].includes(this.purpose) && Boolean(this.goods.spu_info?.goods_list.length)
  }

  run() {
    return runSteps([
      this.chooseVariant,
      this.confirmSellerAbroad,
      this.confirmSellerOptions,
      this.confirmConfusion,
      this.chooseServices,
      this.confirmSize,
    ])
  }

  /**
   * Settles services and size for a bid or a bargain, whose own sheets ask everything else. Each attempt is a new one, so that no
   * earlier answer is charged.
   */
  askForServices: AskForServices = async ({ goods, chosen, bundle }) => {
    const attempt = new PurchaseFlow(this.page, goods, this.purpose, chosen, bundle)
    const isSettled = await runSteps([attempt.chooseServices, attempt.confirmSize, attempt.confirmLargeFreight])
    return isSettled ? (attempt.services ?? noServices) : undefined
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

  private confirmSellerAbroad = async () =>
    this.goods.shop_in_jp?.in_jp !== shopLocations.abroad ||
    showConfirmDialog({
      content: '该商品卖家非日本国内卖家，物流时间可能较长，是否继续购买？',
      confirmText: '继续加购',
    })

  /** If the user wants to answer, this purchase ends. */
  private confirmSellerOptions = async () => {
    const { sellerOptions } = this.page
    await withLoading(() => sellerOptions.reading)
    if (!sellerOptions.options.length || sellerOptions.answerCount) return true
    const wantsToFillIn = await showConfirmDialog({
      content: '您尚未填写卖家可选备注，建议查看并填写后再继续加购。',
      cancelText: '直接加购',
      confirmText: '查看备注',
      backCloses: false,
    })
    if (wantsToFillIn) void showSellerOptionsSheet({ sellerOptions, pid: this.goods.pid })
    return !wantsToFillIn
  }

  private confirmConfusion = async () => !this.goods.confusable_words || confirmConfusableWords(this.goods.confusable_words)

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
    if (!checkQuantity(this.goods, count)) return false
    this.quantity = count
    return true
  }

  /** Reads the answer from the page's item, since a bid or bargain sheet may have an older one. */
  private confirmSize = async () => {
    const { pid, user_large_choice, user_large_goods_ensure: question } = this.page.goods ?? this.goods
    if (user_large_choice === largeChoices.large) {
      this.services = noServices
      return true
    }
    if (!question?.choice) return true
    const save = (choice: LargeChoice) => tryWithLoading(() => largeGoodsSetMark({ pid, scene: this.purpose, choice }))
    const answer = await showLargeGoodsDialog({ question, save })
    if (!answer) return false
    if (answer === largeChoices.large) {
      // The freight must be accepted first. Until it is, each attempt asks again.
      const isSaved = (await this.acceptFreight()) && (await save(answer))
      if (!isSaved) return false
    }
    this.page.loading.updateResponse(pid, { user_large_goods_ensure: undefined, user_large_choice: answer })
    return true
  }

  confirmLargeFreight = async () => !this.goods.is_large || this.hasAcceptedFreight || this.acceptFreight()

  /** That page says that the item's services are cancelled, so they are. */
  private async acceptFreight() {
    this.hasAcceptedFreight = (await openLargeGoodsFreightPage({ goods: this.goods, scene: this.page.scene })) === true
    if (this.hasAcceptedFreight) this.services = noServices
    return this.hasAcceptedFreight
  }
}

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
