import { photoUrl } from '../../pictures/urls.ts'
import type { Step } from '../../web/parts.ts'
import { heading, iconRow, paragraph, space } from './cards.ts'
import { type CardData, page } from './page.ts'

type Content = string | Record<string, string> | Step[]

const toService = { action: 'vo://mall/customer_service', action_name: '联系客服' }
const bare = (html = '') => html.replace(/<[^>]+>/g, '')
const row = (label: string, value?: string) => heading(label, { font_size: 30, action_name: value })

function cardsOf(content: Content): CardData[] {
  if (typeof content === 'string') return [paragraph(content, { color: '#191919' })]
  if (!Array.isArray(content)) return Object.entries(content).map(([label, value]) => row(label, value))
  const places = content.flatMap(({ icon, name, link }) => (link ? [{ name, img: photoUrl(`icon-${icon}`), action: link }] : []))
  const steps = content.flatMap(({ name, aside, about }) => [row(name, bare(aside)), paragraph(bare(about))])
  return places.length ? [iconRow(places), ...steps] : steps
}

type HeadingStyle = Parameters<typeof heading>[1]

const chapter = (name: string, content: Content, style: HeadingStyle): CardData[] => [
  space(8, '#f1f2f5'),
  heading(name, { id: name, ...(typeof content === 'string' && content.includes(toService.action_name) && toService), ...style }),
  ...cardsOf(content),
  space(15),
]

/** Links lead to a heading by its name, or by the `id` in its look. */
export const article = (title: string, chapters: Record<string, Content>, looks: Record<string, HeadingStyle> = {}) =>
  page(title, () => Object.entries(chapters).flatMap(([name, content]) => chapter(name, content, looks[name])))
