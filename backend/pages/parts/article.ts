import type { CardData, MakePage } from './page.ts'

export const heading = (name: string): CardData => ({ type: 'title', conf: { name, font_size: 34 } })
export const paragraph = (text: string): CardData => ({ type: 'text', conf: { text, font_size: 28, color: '#6e6e6e' } })

/** A page to read: headings, each with what stands under it. */
export const article =
  (title: string, chapters: Record<string, string>): MakePage =>
  () => ({
    title,
    cards: [
      ...Object.entries(chapters).flatMap(([name, text]) => [heading(name), paragraph(text)]),
      { type: 'blank', conf: { scale: 12, bg_color: '#ffffff' }, list: [] },
    ],
  })
