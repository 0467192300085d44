import { type MessageKind, messageKinds } from '~/api/account/messages'

/**
 * The text of a message for the list, without pictures and videos. The whole row is one button, so links in it can't be tapped: for messages
 * of the service their words stay, and for all others they are removed.
 */
export function messagePreview(content: string, kind: MessageKind) {
  const kept = kind === messageKinds.service ? content : content.replace(/<a\b[^>]*>.*?<\/a\s*>/gis, '')
  // Films hold words for browsers that can't play them, so they are removed as a whole.
  const withoutFilms = kept.replace(/<(iframe|video|audio)\b[^>]*>.*?<\/\1\s*>/gis, '')
  return withoutFilms.replace(/<\/?(?:a|iframe|img|video|audio)\b[^>]*>/gi, '')
}
