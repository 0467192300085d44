import { heading, paragraph, space } from './cards.ts'
import type { MakePage } from './page.ts'

/**
 * Makes a page to read, from headings and the texts below them. A link can lead to a heading by its name, or by one of the
 * `ids` that the app has for it.
 */
export const article =
  (title: string, chapters: Record<string, string>, ids: Record<string, string> = {}): MakePage =>
  () => ({
    title,
    cards: [
      ...Object.entries(chapters).flatMap(([name, text]) => [heading(name, { id: ids[name] ?? name }), paragraph(text)]),
      space(30),
    ],
  })
