import { makeState } from '~/device/makeState'
import { withLoadingAndQuestions } from '~/ui/feedback/questions/serverPopup'
import { Query } from '~/ui/state/Query'
import { robotAsk, robotGetQuestions } from '../robot'

/** They are in too many questions to tell what one is about. */
const questionWords = /怎么样?|多少|可以|什么|日本|商品/

export class Chat {
  readonly subjects = new Query(() => robotGetQuestions({}))
  subject = 0
  /** The user's search for a question. */
  words = ''
  messages: { question: string; answer: string }[] = []

  constructor() {
    makeState(this)
  }

  /**
   * The questions that share the rarest signs, Latin words and pairs of these with the user's words, three at most. A single sign
   * isn't enough, unless the user has typed no other.
   */
  get found() {
    const all = this.subjects.value?.flatMap(({ questions }) => questions) ?? []
    const runs = this.words.toLowerCase().split(questionWords)
    const signs = runs.map((run) => run.match(/[a-z\d]+|\p{L}/gu) ?? [])
    const parts = new Set(signs.flatMap((run) => run.flatMap((sign, index) => [sign, sign + (run[index + 1] ?? '')])))
    const tells = [...parts].filter((part) => part.length > 1 || parts.size === 1)
    const likeness = new Map<string, number>()
    for (const part of parts) {
      const fitting = all.filter((question) => question.includes(part))
      for (const question of fitting) likeness.set(question, (likeness.get(question) ?? 0) + part.length / fitting.length)
    }
    const fitting = [...likeness]
      .filter(([question, value]) => value >= 0.5 && tells.some((part) => question.includes(part)))
      .sort(([, a], [, b]) => b - a)
    return fitting.slice(0, 3).map(([question]) => question)
  }

  async ask(question: string) {
    const answer = await withLoadingAndQuestions((agreed) => robotAsk({ question, ...agreed }))
    if (!answer) return
    this.words = ''
    this.messages = [...this.messages, { question, answer }]
  }
}
