import type { MessageKind } from '~/api/account/messages'

/**
 * The words of a message for its cell: pictures among them wait for the message's own page. The cell is one button, so no link in it leads
 * anywhere: messages of the service keep the words of their links, and the others go without them.
 */
export function messagePreview(content: string, kind: MessageKind) {
  const kept = kind === 3 ? content : content.replace(/<(a|iframe)\b[^>]*>.*?<\/\1\s*>/gis, '')
  return kept.replace(/<\/?(?:a|iframe|img|video|audio)\b[^>]*>/gi, '')
}
