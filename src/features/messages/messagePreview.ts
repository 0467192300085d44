import type { MessageKind } from '~/api/account/messages'

/**
 * The words of a message for its cell: pictures and films among them wait for the message's own page. The cell is one button, so no link in
 * it leads anywhere: messages of the service keep the words of their links, and the others go without them.
 */
export function messagePreview(content: string, kind: MessageKind) {
  const kept = kind === 3 ? content : content.replace(/<a\b[^>]*>.*?<\/a\s*>/gis, '')
  // A film has words inside for browsers that can't play it.
  const withoutFilms = kept.replace(/<(iframe|video|audio)\b[^>]*>.*?<\/\1\s*>/gis, '')
  return withoutFilms.replace(/<\/?(?:a|iframe|img|video|audio)\b[^>]*>/gi, '')
}
