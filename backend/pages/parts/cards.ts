import type { cardGoods } from './goods.ts'
import type { CardData } from './page.ts'

export const photo = (name: string) => `/picture/${name}.webp`
export const drawing = (name: string) => `/picture/${name}.svg`
export const searchFor = (words: string) => `vo://mall/search_new?keywords=${encodeURIComponent(words)}`

type CardGoods = ReturnType<typeof cardGoods>

/** Goods two side by side. A single one at the end is left out. */
export const pairs = (goods: CardGoods[], conf = {}): CardData[] =>
  goods.flatMap((_, place) =>
    place % 2 ? [{ type: 'goods_two', conf: { border_color: '#e6e6e6', ...conf }, list: goods.slice(place - 1, place + 1) }] : [],
  )
