import { makeState } from '~/device/makeState'
import { withLoadingAndQuestions } from '~/ui/feedback/questions/serverPopup'
import { Query } from '~/ui/state/Query'
import { robotAsk, robotGetQuestions } from '../robot'

export class Chat {
  readonly subjects = new Query(() => robotGetQuestions({}))
  subject = 0
  /** The user's search for a question. */
  words = ''
  messages: { question: string; answer: string }[] = []

  constructor() {
    makeState(this)
  }

  /** The questions that share the rarest signs, Latin words and pairs of these with the user's words, three at most. */
  get found() {
    const all = this.subjects.value?.flatMap(({ questions }) => questions) ?? []
    const signs = this.words.toLowerCase().match(/[a-z\d]+|\p{L}/gu) ?? []
    const parts = new Set(signs.flatMap((sign, index) => [sign, sign + (signs[index + 1] ?? '')]))
    const likeness = new Map<string, number>()
    for (const part of parts) {
      const fitting = all.filter((question) => question.includes(part))
      for (const question of fitting) likeness.set(question, (likeness.get(question) ?? 0) + part.length / fitting.length)
    }
    const fitting = [...likeness].filter(([, value]) => value >= 0.5).sort(([, a], [, b]) => b - a)
    return fitting.slice(0, 3).map(([question]) => question)
  }

  async ask(question: string) {
    const answer = await withLoadingAndQuestions((agreed) => robotAsk({ question, ...agreed }))
    if (!answer) return
    this.words = ''
    this.messages = [...this.messages, { question, answer }]
  }
}
