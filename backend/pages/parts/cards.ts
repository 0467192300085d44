import type { OwnPageLink } from '../../../src/api/client/ownPages.ts'
import { bannerWords } from '../../pictures/drawings/banners.ts'
import { drawingUrl } from '../../pictures/urls.ts'
import type { cardGoods } from './goods.ts'
import type { CardData } from './page.ts'

export const linkedDrawing = (name: string, action: string) => ({ img: drawingUrl(name), name: bannerWords(name), action })

export const searchLink = (words: string) => `vo://mall/search_new?keywords=${encodeURIComponent(words)}`
export const siteSearchLink = (siteId: string, words: string) =>
  `vo://mall/search?site_id=${siteId}&keyword=${encodeURIComponent(words)}`
export const cardPageLink = (id: string) => `vo://mall/card?page_id=${id}`
export const webPageLink = (page: OwnPageLink) => `vo://mall/http?url=${encodeURIComponent(`https://m.mall-web.test${page}`)}`

interface Heading {
  /** The id by which a link leads to this card. */
  id?: string
  action?: string
  action_name?: string
  action_color?: string
  color?: string
  bg_color?: string
  font_size?: number
}

export const heading = (name: string, { id, ...style }: Heading = {}): CardData => ({
  type: 'title',
  ...(id && { page_card_id: id }),
  conf: { name, font_size: 32, action_color: '#6e6e6e', ...style },
})

export const paragraph = (text: string, style = {}): CardData => ({
  type: 'text',
  conf: { text, font_size: 28, color: '#6e6e6e', ...style },
})

/** In pixels of a phone 375 wide. */
export const space = (height: number, bg_color = '#ffffff'): CardData => ({
  type: 'blank',
  conf: { scale: 375 / height, bg_color },
})

/** The app's own colour between white sheets. */
export const pageBackground = '#f1f2f5'

/** Puts cards on a white sheet with round corners, which ends with some space. */
export const sheet = (...cards: CardData[]): CardData[] => [...cards, space(15), space(8, pageBackground)]

export const picture = (name: string, action: string, scale: number): CardData => ({
  type: 'img',
  conf: { scale },
  list: [linkedDrawing(name, action)],
})

export const tabColours = { color: '#6e6e6e', bg_color: '#f7f7f9', act_color: '#ffffff', act_bg_color: '#191919' }

export const tabColoursIn = (act_bg_color: string, color: string) => ({
  color,
  bg_color: '#ffffff',
  act_color: '#ffffff',
  act_bg_color,
})

type CardGoods = ReturnType<typeof cardGoods>

/** A single one at the end is left out. */
export const goodsPairs = (goods: CardGoods[], conf = {}): CardData[] =>
  goods.flatMap((_, index) => (index % 2 ? [{ type: 'goods_two', conf, list: goods.slice(index - 1, index + 1) }] : []))

export const iconRow = (list: unknown[]): CardData => ({ type: 'dot', conf: {}, list })

export const goodsRow = (list: CardGoods[], conf = {}): CardData => ({ type: 'goods_n', conf: { rank: 0, ...conf }, list })

export const wideGoods = (list: CardGoods[], conf = {}): CardData => ({
  type: 'goods_one',
  conf: { version: 'v1', ...conf },
  list: list.slice(0, 1),
})

export const bannerCard = (name: string, action: string, height = 294, padding_top = 0): CardData => ({
  type: 'image_n',
  conf: { version: 'v3', padding_left: 30, padding_right: 30, padding_top, padding_bottom: 0 },
  list: [{ ...linkedDrawing(`banner-${name}`, action), height, item_scale: 690 / height, item_radius: '24' }],
})
