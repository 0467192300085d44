import type { Department } from '../../catalogue/kinds/index.ts'
import { tiles } from '../../pictures/drawings/home.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'
import {
  cardPageLink,
  goodsPairs,
  goodsRow,
  heading,
  linkedDrawing,
  paragraph,
  searchLink,
  sheet,
  space,
  tabColours,
  wideGoods,
} from '../parts/cards.ts'
import type { Picker } from '../parts/goods.ts'
import type { CardData } from '../parts/page.ts'
import { seasonNow } from './season.ts'

const inset = { padding_left: 30, padding_right: 30, padding_top: 0, padding_bottom: 0, row_gap: '16', column_gap: '16' }

export const teaCorner = ({ named }: Picker): CardData[] =>
  sheet(
    space(15),
    {
      type: 'image_n',
      page_card_id: 'tea',
      conf: { ...inset, version: 'v3' },
      list: [
        { ...linkedDrawing('banner-tea-slim', cardPageLink('tea')), height: 184, item_scale: 690 / 184, item_radius: '24' },
        ...[
          { img: photoUrl('matchatin-teabowl-tatami-wide'), action: searchLink('抹茶') },
          { img: photoUrl('tetsubin-yunomi-oak-wide'), action: searchLink('铁壶') },
        ].map((item) => ({ ...item, height: 202, item_scale: 337 / 202, item_radius: '24' })),
      ],
    },
    space(12),
    goodsRow(named('宇治抹茶', '铁壶', '栗子馒头', '抹茶碗', '三色团子', '金平糖', '草加仙贝', '夫妻筷')),
  )

const halls = [
  { name: 'camera', action: searchLink('胶片相机') },
  { name: 'vinyl', action: searchLink('黑胶') },
  { name: 'outdoor', action: searchLink('帐篷') },
  { name: 'toys', action: searchLink('毛绒') },
  { name: 'watch', action: searchLink('机械表') },
]

export const themeHalls = (): CardData[] =>
  sheet(heading('主题馆', { id: 'halls' }), {
    type: 'image_n',
    conf: { ...inset, version: 'v3' },
    list: [seasonNow(), ...halls].map(({ name, action }) => ({
      name: tiles[name]?.title,
      img: drawingUrl(`tile-${name}`),
      action,
      height: 132,
      item_scale: 337 / 132,
      item_radius: '24',
    })),
  })

export const searches: CardData[] = sheet(heading('大家在搜'), {
  type: 'tag',
  conf: { version: 'v1' },
  list: ['福袋', '抹茶', 'CCD', '南部铁器', '黑胶', '手办', '和服', '钢笔'].map((name) => ({
    name,
    action: searchLink(name),
    color: '#191919',
    bg_color: '#f7f7f9',
  })),
})

const tastes: [page_id: string, name: string, department: Department['nameZh']][] = [
  ['home-figures', '手办模型', '手办模型'],
  ['home-wear', '古着衣橱', '服饰'],
  ['home-books', '漫画书架', '漫画书籍'],
  ['home-desk', '文具控', '文具'],
]

/** This has to end the page, since a tab replaces everything below it. */
export function byTaste({ pick }: Picker) {
  const shelves = Object.fromEntries(
    tastes.map(([page_id, , department]) => {
      const goods = pick(4, ({ kind }) => kind.department.nameZh === department)
      return [page_id, sheet(...goodsPairs(goods))]
    }),
  )
  const cards: CardData[] = [
    heading('按喜好逛', { id: 'tastes' }),
    {
      type: 'tabs',
      page_card_id: 'by-taste',
      conf: { version: 'v2' },
      list: tastes.map(([page_id, name]) => ({
        page_id,
        name,
        ...tabColours,
      })),
    },
    ...(shelves['home-figures'] ?? []),
  ]
  return { cards, shelves }
}

export const thingOfTheDay = ({ named }: Picker): CardData[] =>
  sheet(
    heading('今日一物'),
    paragraph('上满发条，能走三十六个小时。', { font_size: 26 }),
    space(12),
    wideGoods(named('机械表'), { bg_main_color: '#f7f7f9' }),
  )
