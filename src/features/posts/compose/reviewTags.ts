import { findTopicTags } from '~/ui/text/HighlightedText'

/** The tags that a post can contain: keywords, with which others search for goods, and topics, which lead to other posts. */
export const reviewTagKinds = {
  keyword: { sign: '&', name: '关键词' },
  topic: { sign: '#', name: '话题' },
} as const
export type ReviewTagKind = keyof typeof reviewTagKinds
export const reviewTagKindNames = Object.keys(reviewTagKinds) as ReviewTagKind[]

export const kindOfSign = (sign = '') => reviewTagKindNames.find((kind) => reviewTagKinds[kind].sign === sign)

/** Without their sign. */
export const markedWords = (text: string, kind: ReviewTagKind) =>
  findTopicTags(text)
    .filter(([sign]) => sign === reviewTagKinds[kind].sign)
    .map((tag) => tag.slice(1))

/** Blanks and further signs are removed, since they would end the tag. */
export const wordOfTag = (text: string) => text.replace(/[\s&#]/g, '')

/** Finds no tag at the end of the text, where the user goes on typing. */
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

/** If the new tag is empty, the blank behind the old one is removed, too. */
export const withTag = (text: string, { start, end }: { start: number; end: number }, tag: string) =>
  text.slice(0, start) + (tag && `${tag} `) + text.slice(text[end] === ' ' ? end + 1 : end)
