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
   * Up to three questions that share characters, Latin words or pairs of these with the user's words. Rare ones count more. Single
   * characters alone say too little, unless the user has typed only one.
   */
  get found() {
    const all = this.subjects.value?.flatMap(({ questions }) => questions) ?? []
    const phrases = this.words.toLowerCase().split(questionWords)
    const parts = new Set(
      phrases.flatMap((phrase) => {
        const characters = phrase.match(/[a-z\d]+|\p{L}/gu) ?? []
        return characters.flatMap((character, index) => [character, character + (characters[index + 1] ?? '')])
      }),
    )
    const likeness = new Map<string, number>()
    for (const part of parts) {
      const fitting = all.filter((question) => question.includes(part))
      for (const question of fitting) likeness.set(question, (likeness.get(question) ?? 0) + part.length / fitting.length)
    }
    const isEnough = (part: string) => part.length > 1 || parts.size === 1
    return [...likeness]
      .filter(([question, value]) => value >= 0.5 && [...parts].some((part) => isEnough(part) && question.includes(part)))
      .sort(([, a], [, b]) => b - a)
      .slice(0, 3)
      .map(([question]) => question)
  }

  async ask(question: string) {
    const answer = await withLoadingAndQuestions((agreed) => robotAsk({ question, ...agreed }))
    if (!answer) return
    this.words = ''
    this.messages = [...this.messages, { question, answer }]
  }
}
