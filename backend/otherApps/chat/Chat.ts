import { makeState } from '~/device/makeState'
import type { ServiceGoods } from '~/device/plugins'
import { LatestRequest } from '~/stores/LatestRequest'
import { robotAsk } from '../robot'

interface Message {
  id: number
  isOwn: boolean
  text?: string
  goods?: ServiceGoods
}

export const usualQuestions = ['包裹到哪了？', '运费怎么算？', '可以取消订单吗？', '仓库能放多久？', '会不会被税？']

/** The user's chat with customer service, where a robot answers. */
export class Chat {
  messages: Message[] = []
  draft = ''
  /** If the user writes another message before the answer comes, only that one is answered. */
  private readonly answer = new LatestRequest()

  constructor(readonly goods?: ServiceGoods) {
    makeState(this)
    this.add({ isOwn: false, text: '您好，我是澄岫市集的客服机器人小岫。请问有什么可以帮您？' })
  }

  /** Whether the robot is writing an answer. */
  get isAnswering() {
    return this.answer.isPending
  }

  /** Whether the user can still send the goods that the chat is about. */
  get canSendGoods() {
    return this.goods !== undefined && !this.messages.some(({ goods }) => goods)
  }

  ask(question = this.draft) {
    const text = question.trim()
    if (!text) return
    if (question === this.draft) this.draft = ''
    this.add({ isOwn: true, text })
    return this.answer.send(
      () => robotAsk({ text }),
      (answers) => this.say(...answers),
      () => this.say('没有发出去，请检查网络后再问一次。'),
    )
  }

  sendGoods() {
    this.answer.drop()
    this.add({ isOwn: true, goods: this.goods })
    this.say('收到。想了解它的运费、成色，还是多久能到呢？')
  }

  dispose() {
    this.answer.drop()
  }

  private say(...texts: string[]) {
    for (const text of texts) this.add({ isOwn: false, text })
  }

  private add(message: Omit<Message, 'id'>) {
    this.messages = [...this.messages, { id: this.messages.length, ...message }]
  }
}
