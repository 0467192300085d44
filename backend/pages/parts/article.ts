import { heading, paragraph, space } from './cards.ts'
import type { MakePage } from './page.ts'

/** A page to read: headings, each with what stands under it. A link can begin at a heading by its name. */
export const article =
  (title: string, chapters: Record<string, string>): MakePage =>
  () => ({
    title,
    cards: [...Object.entries(chapters).flatMap(([name, text]) => [heading(name, { id: name }), paragraph(text)]), space(30)],
  })
