import { type Goods, goods } from '../../catalogue/goods.ts'
import { drawing } from '../parts/cards.ts'
import { cardGoods } from '../parts/goods.ts'
import type { CardData } from '../parts/page.ts'

export const web = (page: string) => `vo://mall/http?url=${encodeURIComponent(`https://m.mall-web.test/${page}`)}`
export const cardPage = (id: string) => `vo://mall/card?page_id=${id}`

/** The heading of a section, which anchors find by its `id`. */
export const heading = (id: string, name: string, more: { action?: string; action_name?: string; bg_color?: string } = {}) => ({
  type: 'title',
  page_card_id: id,
  conf: { name, font_size: 36, action_color: '#9e9e9e', ...more },
})

/** White space, in pixels of a phone 375 wide. */
export const space = (height: number, bg_color = '#ffffff'): CardData => ({
  type: 'blank',
  conf: { scale: 375 / height, bg_color },
  list: [],
})

export const picture = (name: string, action: string, scale: number): CardData => ({
  type: 'img',
  conf: { scale },
  list: [{ img: drawing(name), action }],
})

/** Picks goods from the market so that no two on the page show the same thing. */
export function picker() {
  const shown = new Set<string>()
  const pick = (count: number, fits: (item: Goods) => boolean) => {
    const picked: Goods[] = []
    for (const item of goods) {
      const thing = item.item.pictures[0]?.split('-')[0] ?? ''
      if (picked.length === count) break
      if (shown.has(thing) || !item.stock || !fits(item)) continue
      shown.add(thing)
      picked.push(item)
    }
    return picked.map(cardGoods)
  }
  /** An editor's choice: for each text a goods that has it in its name. */
  const named = (...texts: string[]) => texts.flatMap((text) => pick(1, ({ nameZh }) => nameZh.includes(text)))
  return { pick, named }
}
export type Picker = ReturnType<typeof picker>
