import { type MessageKind, messageKinds } from '~/api/account/messages'

/**
 * The text of a message for the list, without pictures and videos. The row is one button, so links can't be tapped: service
 * messages keep their words, all others lose them.
 */
export function messagePreview(content: string, kind: MessageKind) {
  const text = kind === messageKinds.service ? content : content.replace(/<a\b[^>]*>.*?<\/a\s*>/gis, '')
  // Videos contain text for browsers that can't play them, so they are removed as a whole.
  const withoutVideos = text.replace(/<(iframe|video|audio)\b[^>]*>.*?<\/\1\s*>/gis, '')
  return withoutVideos.replace(/<\/?(?:a|iframe|img|video|audio)\b[^>]*>/gi, '')
}
