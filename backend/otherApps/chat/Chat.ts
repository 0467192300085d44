import { makeState } from '~/device/makeState'
import type { ServiceGoods } from '~/device/plugins'
import { answerTo } from './answers'

interface Message {
  id: number
  isOwn: boolean
  text?: string
  goods?: ServiceGoods
}

/** The user's chat with customer service, where a robot answers. */
export class Chat {
  messages: Message[] = []
  draft = ''
  /** Whether the robot is writing an answer. */
  isAnswering = false
  private answering?: ReturnType<typeof setTimeout>

  constructor(readonly goods?: ServiceGoods) {
    makeState(this)
    this.add({ isOwn: false, text: '您好，我是澄岫市集的客服小岫。请问有什么可以帮您？' })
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
    this.answer(answerTo(text))
  }

  sendGoods() {
    this.add({ isOwn: true, goods: this.goods })
    this.answer('收到，正在为您查看这件商品。想了解它的运费、成色还是发货时间呢？')
  }

  dispose() {
    clearTimeout(this.answering)
  }

  private add(message: Omit<Message, 'id'>) {
    this.messages = [...this.messages, { id: this.messages.length, ...message }]
  }

  /** Answers the user's last message. If he writes another one before the answer comes, only that one is answered. */
  private answer(text: string) {
    clearTimeout(this.answering)
    this.isAnswering = true
    this.answering = setTimeout(() => {
      this.isAnswering = false
      this.add({ isOwn: false, text })
    }, 700)
  }
}
