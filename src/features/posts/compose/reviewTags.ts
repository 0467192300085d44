import { findTopicTags } from '~/ui/text/HighlightedText'

/** What a text can mark: words that goods are found by, and topics that it belongs to. */
export const reviewTagKinds = {
  keyword: { sign: '&', name: '关键词', type: '2' },
  topic: { sign: '#', name: '话题', type: '1' },
} as const
export type ReviewTagKind = keyof typeof reviewTagKinds
export const reviewTagKindNames = Object.keys(reviewTagKinds) as ReviewTagKind[]

export const kindOfSign = (sign = '') => reviewTagKindNames.find((kind) => reviewTagKinds[kind].sign === sign)

/** The words that a text marks in this way, without their sign. */
export const markedWords = (text: string, kind: ReviewTagKind) =>
  findTopicTags(text)
    .filter(([sign]) => sign === reviewTagKinds[kind].sign)
    .map((tag) => tag.slice(1))

/** What is typed for a tag, without its sign. A blank or another sign would end the tag. */
export const wordOfTag = (text: string) => text.replace(/[\s&#]/g, '')

/** The tag that a cursor in the midst of a text touches. */
export function tagAt(text: string, cursor: number) {
  let end = 0
  for (const tag of cursor < text.length ? findTopicTags(text) : []) {
    const start = text.indexOf(tag, end)
    end = start + tag.length
    const kind = kindOfSign(tag[0])
    if (kind && start <= cursor && cursor <= end) return { start, end, kind, word: tag.slice(1) }
  }
  return undefined
}

/** The text with another tag in that place. An empty one takes the blank behind it along. */
export const withTag = (text: string, { start, end }: { start: number; end: number }, tag: string) =>
  text.slice(0, start) + (tag && `${tag} `) + text.slice(text[end] === ' ' ? end + 1 : end)
