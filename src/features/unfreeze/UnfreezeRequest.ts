import { observable } from 'mobx'
import type { OwnPageLink } from '~/api/client/ownPages'
import { makeState } from '~/device/makeState'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'

interface Statement {
  title: string
  link?: { name: string; path: OwnPageLink }
}

export const statements: Statement[] = [
  { title: '商品不属于国际运输禁运物品', link: { name: '查看违禁列表', path: '/Help/logistics#embargo' } },
  { title: '商品不属于需要冷链运输的食品、保健品' },
  { title: '商品不包含违反国家政策的敏感内容' },
  { title: '商品不包含涉嫌色情或不良社会价值观等诱导性内容' },
]

const minReasonLength = 10

/** The user's request that the service allow an item or a keyword. */
export class UnfreezeRequest {
  reason = ''
  private readonly confirmed = observable.set<string>()
  readonly validation = new FormValidation(() => this.issue)

  constructor() {
    makeState(this)
  }

  isConfirmed({ title }: Statement) {
    return this.confirmed.has(title)
  }

  setConfirmed({ title }: Statement, isTrue: boolean) {
    if (isTrue) this.confirmed.add(title)
    else this.confirmed.delete(title)
  }

  setReason(reason: string) {
    this.reason = reason
  }

  private get issue(): FormIssue<'statements' | 'reason'> | undefined {
    if (this.confirmed.size < statements.length) return ['statements', '请确认并勾选所有选项']
    return this.reason.length < minReasonLength ? ['reason', `申请理由至少${minReasonLength}个字`] : undefined
  }

  /** Sends the user's reason, unless something is missing or there is an `objection`. Returns whether it was sent. */
  async submit(send: (reason: string) => Promise<unknown>, objection = '') {
    if (!this.validation.check()) return false
    showToastMessage(objection)
    if (objection || !(await tryWithLoading(() => send(this.reason)))) return false
    showToastMessage('已提交审核')
    return true
  }
}
