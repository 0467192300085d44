import { observable } from 'mobx'
import { makeState } from '~/device/makeState'
import { doneWithLoading, showToastMessage } from '~/ui/feedback/feedback'

interface Statement {
  title: string
  /** The page of the service that says more. */
  link?: { name: string; path: string }
}

/** What must be true of goods before anybody looks at a request. */
export const statements: Statement[] = [
  { title: '商品不属于国际运输禁运物品', link: { name: '查看违禁列表', path: '/Help/logistics#embargo' } },
  { title: '商品不属于需要冷链运输的食品、保健品' },
  { title: '商品不包含违反国家政策的敏感内容' },
  { title: '商品不包含涉嫌色情或不良社会价值观等诱导性内容' },
]

const shortestReason = 10

/** Asks the service to allow what it withholds: a goods, or a keyword. */
export class UnfreezeRequest {
  reason = ''
  /** Statements by their titles. */
  private readonly confirmed = observable.set<string>()

  constructor() {
    makeState(this)
  }

  isConfirmed({ title }: Statement) {
    return this.confirmed.has(title)
  }

  confirm({ title }: Statement, isTrue: boolean) {
    if (isTrue) this.confirmed.add(title)
    else this.confirmed.delete(title)
  }

  explain(reason: string) {
    this.reason = reason
  }

  /** Has the reason sent, if nothing stands against it. Answers whether it has arrived. */
  async submit(send: (reason: string) => Promise<unknown>, objection = '') {
    const refusal =
      this.confirmed.size < statements.length
        ? '请确认并勾选所有选项'
        : this.reason.length < shortestReason
          ? `申请理由至少${shortestReason}个字`
          : objection
    showToastMessage(refusal)
    return !refusal && doneWithLoading(() => send(this.reason))
  }
}
