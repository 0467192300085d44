import { answers, puzzled, type Topic } from './answers.ts'
import { generalities, matters, meanings, things } from './signs.ts'

/** A word, or several that have to come together, in the letters of a pattern. */
const patternsOf = (sign: string) =>
  sign.split('+').map(
    (word) =>
      new RegExp(
        word.replace(/<(\p{L}+)>/gu, (_, name) => `(?:${meanings[name]})`),
        'gi',
      ),
  )

/** All topics with their signs, and how much a letter of these counts. Where two topics are as likely, the first one is taken. */
const topics = [
  { signs: things, weight: 2 },
  { signs: matters, weight: 1 },
  { signs: generalities, weight: 0.4 },
].flatMap(({ signs, weight }) =>
  Object.entries(signs).map(([name, words]) => ({
    name: name as Topic,
    weight,
    signs: words.trim().split(/\s+/).map(patternsOf),
  })),
)

/** The places in a text of all letters that belong to a word. */
const lettersOf = (text: string, word: RegExp) =>
  [...text.matchAll(word)].flatMap(({ index, 0: { length } }) => Array.from({ length }, (_, place) => index + place))

/** The topic for which most letters of a text speak. */
function topicIn(text: string) {
  const [best] = topics
    .map(({ name, weight, signs }) => {
      const found = signs.map((words) => words.map((word) => lettersOf(text, word)))
      const complete = found.filter((words) => words.every(({ length }) => length))
      return { name, worth: new Set(complete.flat(2)).size * weight }
    })
    .sort((a, b) => b.worth - a.worth)
  return best?.worth ? best.name : undefined
}

const asks = /[吗么呢]|多少|多久|几|怎|什么|哪|不能|可不可|啥/

/** Cuts a text into its sentences, and at a comma where something is asked on both sides. */
const sentencesOf = (text: string) =>
  text.split(/[？?！!。；;\n]+|[，, ]*(?:还有(?![货没吗])|顺便)|[，, ]+另外/).flatMap((sentence) => {
    const parts = sentence.split(/[，, ]+/)
    return parts.filter((part) => asks.test(part)).length > 1 ? parts : [sentence]
  })

/** What a text is about, which may be two things at once. */
export function topicsOf(text: string) {
  const found = [...new Set(sentencesOf(text).flatMap((sentence) => topicIn(sentence) ?? []))]
  const questions = found.filter((name) => name !== '问好' && name !== '道谢')
  return (questions.length ? questions : found).slice(0, 2)
}

/** What the robot says to a text, in one message for each thing that the shopper asks. */
export function answersTo(text: string): string[] {
  const topics = topicsOf(text)
  return topics.length ? topics.map((name) => answers[name]) : [puzzled]
}
