import { makeState } from '~/device/makeState'
import { withLoadingAndQuestions } from '~/ui/feedback/questions/serverPopup'
import { Query } from '~/ui/state/Query'
import { robotAsk, robotGetQuestions } from '../robot'

/** They are in too many questions to tell what one is about. */
const questionWords = /怎么样?|多少|可以|什么|日本|商品/

/** The characters and Latin words of a text, and each of them with the next one. */
function partsOf(text: string) {
  const parts = new Set<string>()
  for (const phrase of text.toLowerCase().split(questionWords)) {
    const characters = phrase.match(/[a-z\d]+|\p{L}/gu) ?? []
    for (const [index, character] of characters.entries()) {
      parts.add(character)
      parts.add(character + (characters[index + 1] ?? ''))
    }
  }
  return parts
}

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
    const parts = partsOf(this.words)
    const likeness = new Map<string, number>()
    for (const part of parts) {
      const fitting = all.filter((question) => question.includes(part))
      for (const question of fitting) likeness.set(question, (likeness.get(question) ?? 0) + part.length / fitting.length)
    }
    const clearParts = parts.size === 1 ? [...parts] : [...parts].filter((part) => part.length > 1)
    const isClear = (question: string) => clearParts.some((part) => question.includes(part))
    const alike = [...likeness].filter(([question, value]) => value >= 0.5 && isClear(question))
    const mostAlike = alike.sort(([, a], [, b]) => b - a).slice(0, 3)
    return mostAlike.map(([question]) => question)
  }

  async ask(question: string) {
    const answer = await withLoadingAndQuestions((agreed) => robotAsk({ question, ...agreed }))
    if (!answer) return
    this.words = ''
    this.messages = [...this.messages, { question, answer }]
  }
}
