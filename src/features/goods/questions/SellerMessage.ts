import { observable } from 'mobx'
import { isLostResponse } from '~/api/client/request'
import { type GoodsAskConfig, goodsAskGetConfig, goodsAskSendMsg } from '~/api/goods/ask'
import { makeState } from '~/device/makeState'
import { openBalancePage } from '~/features/balance/openers'
import { draftOf } from '~/stores/user/drafts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { parseWholeNumber, yenText } from '~/ui/text/price/amounts'

const sentNotice = '卖家如有最新回复将通过站内信发送通知，请留意首页消息提示（不能保证卖家一定回复您的留言，仅通知1次最新回复）。'

interface Attempts {
  /** A message whose response was lost, and the number of messages of its kind sent before it. */
  unconfirmed?: { words: string; countBefore: number }
}

/** One of the back end's texts, with numbers that the user fills in. Each message costs a fee. */
export class SellerMessage {
  readonly config: Query<GoodsAskConfig>
  /** The index of the chosen text. */
  chosen?: number
  readonly values = observable.map<string, string>()
  readonly validation = new FormValidation(() => this.issues)

  constructor(
    private readonly pid: string,
    private readonly close: () => void,
  ) {
    this.config = new Query(() => goodsAskGetConfig({ pid }))
    makeState(this)
  }

  get template() {
    return this.config.value?.detail[this.chosen ?? -1]
  }

  get fields() {
    return this.template?.input_rows.flat().filter(({ key }) => key) ?? []
  }

  /** Kept when the sheet closes: if a response was lost and the user writes the same message again, they mustn't pay twice. */
  private get attempts() {
    return draftOf(`message about ${this.pid}`, (): Attempts => ({}))
  }

  choose(index: number) {
    this.chosen = index
    this.values.replace(this.fields.map((field) => [field.key, field.default]))
  }

  setValue(key: string, text: string) {
    this.values.set(key, parseWholeNumber(text))
  }

  fillPlaceholders(text = '') {
    return text.replace(/\[(\w+)\]/g, (_, name) => this.values.get(name) ?? '')
  }

  async topUp() {
    await openBalancePage()
    await this.config.refresh()
  }

  async submit() {
    const { template, config } = this
    if (!this.validation.check() || !template || !config.value) return
    const content = `提交留言扣除${yenText(config.value.price_jp)}余额，请确认是否提交？`
    if (!(await showConfirmDialog({ title: '提示', content, backCloses: false }))) return
    if (!(await withLoading(() => this.send(template.tpl_type)))) return
    await showNotice(sentNotice, { title: '留言已提交，请稍后刷新', confirmText: '我知道了' })
    this.close()
  }

  private get issues(): FormIssue[] {
    if (!this.template) return [['template', '请选择留言内容']]
    return this.fields.flatMap(({ key, title, min = 0 }): FormIssue[] => {
      const value = this.values.get(key)
      if (!value) return [[key, `请填写：${title}`]]
      return (Number.parseInt(value, 10) || 0) < min ? [[key, `${title}不能小于${min}`]] : []
    })
  }

  /** If a response was lost, the list of sent messages tells whether it arrived, so that the user doesn't pay twice. */
  private async send(type: string) {
    const words = JSON.stringify([type, ...this.values])
    const { attempts } = this
    const { unconfirmed } = attempts
    const countBefore = unconfirmed ? await this.countSent(type) : sentOf(this.config.value, type)
    attempts.unconfirmed = undefined
    if (unconfirmed?.words === words && countBefore > unconfirmed.countBefore) return true
    try {
      await goodsAskSendMsg(this.pid, type, Object.fromEntries(this.values))
      return true
    } catch (error) {
      if (isLostResponse(error)) {
        if ((await this.countSent(type).catch(() => countBefore)) > countBefore) return true
        attempts.unconfirmed = { words, countBefore }
      }
      void showNotice(messageOf(error), { confirmText: '我知道了' })
      return false
    }
  }

  private async countSent(type: string) {
    return sentOf(await goodsAskGetConfig({ pid: this.pid }), type)
  }
}

const sentOf = (config: GoodsAskConfig | undefined, type: string) =>
  config?.ask_list.filter(({ tpl_type }) => tpl_type === type).length ?? 0
