import { heading, paragraph, space } from './cards.ts'
import type { CardData, MakePage } from './page.ts'

const toService = { action: 'vo://mall/customer_service', action_name: '联系客服' }

/** A text below its heading, to which a link can lead by its `id`. A text that sends people to customer service has the way there beside it. */
export const chapter = (name: string, text: string, look: Parameters<typeof heading>[1] = {}): CardData[] => [
  heading(name, { id: name, ...(text.includes(toService.action_name) && toService), ...look }),
  paragraph(text),
]

/**
 * Makes a page to read, from headings and the texts below them. A link can lead to a heading by its name, or by one of the
 * `ids` that the app has for it.
 */
export const article =
  (title: string, chapters: Record<string, string>, ids: Record<string, string> = {}): MakePage =>
  () => ({
    title,
    cards: [...Object.entries(chapters).flatMap(([name, text]) => chapter(name, text, { id: ids[name] ?? name })), space(30)],
  })
