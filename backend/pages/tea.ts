import { photoUrl } from '../pictures/urls.ts'
import { goodsPairs, paragraph, picture, searchLink, space, tabColoursIn } from './parts/cards.ts'
import { goodsNamed } from './parts/goods.ts'
import type { MakePage } from './parts/page.ts'

const leaf = '#2f4a24'
const paper = '#f6f7ee'

/** The picture in the page's title bar. */
const sign = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 240"><linearGradient id="a"><stop stop-color="#dfeacb"/><stop offset="1" stop-color="#b5cf92"/></linearGradient><path fill="url(#a)" d="M0 0h750v240H0z"/><text x="375" y="212" text-anchor="middle" font-family="Songti SC,Noto Serif CJK SC,serif" font-size="36" font-weight="700" letter-spacing="8" fill="${leaf}">一盏日本茶</text></svg>`,
)}`

const shelves: [page_id: string, name: string, texts: string[]][] = [
  ['tea-pots', '壶与盏', ['南部铁器 铁壶', '美浓烧', '益子烧', '常滑烧', '有田烧 茶壶', '抹茶碗']],
  ['tea-leaves', '茶叶', ['宇治抹茶', '静冈深蒸', '焙茶拿铁', '自家烘焙']],
  ['tea-sweets', '茶点', ['三色团子', '栗子馒头', '金平糖', '草加仙贝', '黄油夹心']],
  ['tea-room', '茶室', ['挂轴 山水', '江户风铃', '备前烧 水指', '九谷烧']],
]

const tea: MakePage = () => {
  const tabs = Object.fromEntries(
    shelves.map(([page_id, , texts]) => [page_id, goodsPairs(goodsNamed(...texts), { bg_color: paper })]),
  )
  return {
    title: '一盏日本茶',
    conf: {
      page_mode: 'custom',
      fixed_bg_img: sign,
      bar_bg: '#cbddb0',
      share: { img: photoUrl('tetsubin-yunomi-tatami'), title: '一盏日本茶', desc: '从宇治的抹茶，到作家手里的一只碗' },
    },
    cards: [
      picture('banner-tea', searchLink('抹茶'), 2.34375),
      space(8, paper),
      paragraph('水开之后放凉一会儿，再冲。剩下的事，交给壶和时间。', { color: '#6b7a5c', bg_color: paper }),
      {
        type: 'tabs',
        page_card_id: 'shelves',
        conf: { version: 'v2', fixed: 'sticky', bg_color: paper },
        list: shelves.map(([page_id, name]) => ({
          name,
          page_id,
          ...tabColoursIn(leaf, '#6b7a5c'),
        })),
      },
      ...(tabs['tea-pots'] ?? []),
    ],
    tabs,
  }
}
export default tea
