import { observable, when } from 'mobx'
import { unlessArrived } from '~/api/client/changes'
import { jsonToString, record } from '~/api/client/read'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { canBeFiled, expressGetUserApplyFilingDetail, expressUserApplyFilingInfo, type FiledGoods } from '~/api/shipping/filing'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { clearDraft, draftOf } from '~/stores/user/drafts'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import { isSentBack } from '../isSentBack'
import { type FilingAdvice, type FilingArgs, showFilingAdviceSheet } from '../openers'

const storedAdvice = record({ name: jsonToString, model: jsonToString })

/** The user can propose names for items that customs don't know yet. */
export class GoodsFiling {
  readonly detail
  readonly advice
  /** Whether customs may have the application: its response was lost, and the items failed to reload. */
  private isInDoubt = false

  constructor(
    private readonly args: FilingArgs,
    private readonly close: (isApplied: boolean) => void,
  ) {
    const { order_sn, express_type } = args
    this.advice = draftOf(this.name, () => observable.map<string, FilingAdvice>())
    this.detail = new Query(async () => {
      const [detail, order] = await Promise.all([
        expressGetUserApplyFilingDetail({ order_sn, ...(express_type && { express_type }) }),
        orderGetDetailV2({ order_sn }).catch(() => undefined),
      ])
      return { ...detail, sentBack: order?.order_goods_list.filter(isSentBack).map(({ goods, pid }) => goods?.pid || pid) ?? [] }
    }, 'order')
    makeState(this)
    // The page reloads the items once the connection is back.
    when(() => this.isInDoubt && this.isFiled, this.end)
  }

  private get name() {
    return `filing of ${this.args.order_sn}`
  }

  restoreAdvice(json: unknown) {
    for (const [pid, texts] of json as [string, unknown][]) this.advice.set(pid, storedAdvice(texts))
  }

  nameOf = ({ pid, filing_info }: FiledGoods) => filing_info?.pname || this.advice.get(pid)?.name || ''

  /** Whether customs have refused an item because its description was too vague, so that the user has to name it. */
  needsName = ({ pid }: FiledGoods) => this.detail.value?.sentBack.includes(pid) === true

  async advise(goods: FiledGoods) {
    const { pid, pname } = goods
    const newAdvice = await showFilingAdviceSheet({ pname, advice: this.advice.get(pid), isRequired: this.needsName(goods) })
    if (newAdvice) this.advice.set(pid, newAdvice)
  }

  readonly apply = oneAtATime(async () => {
    const waiting = this.detail.value?.wait_goods_list ?? []
    // Without a name, customs would refuse the item again.
    const nameless = waiting.find((goods) => this.needsName(goods) && !this.nameOf(goods))
    if (nameless) return this.advise(nameless)
    const filing_list = waiting.map(({ pid }) => {
      const { name = '', model = '' } = this.advice.get(pid) ?? {}
      return { pid, advice_name: name, advice_model: model }
    })
    const { order_sn, express_type } = this.args
    const application = { order_sn, filing_list, express_type }
    this.isInDoubt = false
    if (await tryWithLoading(() => expressUserApplyFilingInfo(application).catch(unlessArrived(this.checkFiled)))) this.end()
  })

  private get isFiled() {
    return this.detail.value?.wait_goods_list.every(({ filing_status }) => !canBeFiled(filing_status)) === true
  }

  /** Returns whether the application has arrived. */
  private async checkFiled() {
    await this.detail.refresh()
    this.isInDoubt = !this.isFiled
    return this.isFiled
  }

  private end() {
    clearDraft(this.name)
    this.close(true)
  }
}
