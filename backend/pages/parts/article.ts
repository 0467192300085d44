import { heading, paragraph, space } from './cards.ts'
import type { MakePage } from './page.ts'

/**
 * A page to read: headings, each with what stands under it. A link can begin at a heading by its name, or by one of the `ids` that the app
 * knows it by.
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
