import { couponRushRound } from '../catalogue/prices/coupons.ts'
import { timeText } from '../catalogue/time.ts'
import { photoUrl } from '../pictures/urls.ts'
import { goodsPairs, heading, paragraph, picture, searchLink, space, tabColoursIn, wideGoods } from './parts/cards.ts'
import { goodsNamed } from './parts/goods.ts'
import type { CardData, MakePage } from './parts/page.ts'

const paper = '#fff7ec'
const red = '#c3262a'
const gold = '#ffdca6'

function chapter(id: string, name: string, line: string, words: string[]): CardData[] {
  const goods = goodsNamed(...words)
  return [
    heading(name, { id, color: red, bg_color: paper, font_size: 40 }),
    paragraph(line, { color: '#8c7256', bg_color: paper, font_size: 26 }),
    space(12, paper),
    wideGoods(goods, { bg_color: paper }),
    space(9, paper),
    ...goodsPairs(goods.slice(1), { bg_color: paper }),
  ]
}

const chapters: [id: string, name: string, line: string, words: string[]][] = [
  ['tea', '围炉煮茶', '炉上一壶，桌上两盏，话能说到后半夜。', ['南部铁器 铁壶', '宇治抹茶', '抹茶碗', '焙茶拿铁', '美浓烧']],
  ['table', '年夜饭桌', '团圆饭要用最好的那套碗碟。', ['寿喜烧锅', '伊贺烧', '波佐见烧', '夫妻筷', '备前烧 酒壶']],
  ['sweets', '甜口年货', '拜年的手提袋，空不得。', ['栗子馒头', '金平糖', '三色团子', '草加仙贝', '黄油夹心']],
  ['home', '张灯结彩', '一盏灯笼、一面扇，屋子就有了年味。', ['灯笼 手绘', '舞扇', '鲤鱼旗', '轮岛漆器', '御朱印帐']],
  ['children', '给孩子的', '压岁钱之外，再给一件舍不得放下的。', ['泰迪熊', '剑玉', '和风风筝', '木质拼图', '木马摇摇椅']],
]

const toCoupons = 'vo://mall/card?page_id=coupons'

const countdown = (): CardData => ({
  type: 'timer',
  conf: {
    text_first: '距下一轮抢券 ',
    text_first_color: gold,
    text_first_font_size: 28,
    time_end_at: timeText(couponRushRound(1).from),
    scale: 7.5,
    bg_color: red,
    time_unit_color: gold,
    time_unit_font_size: 26,
    time_block_bg_color: gold,
    time_block_color: red,
    time_block_font_size: 28,
    time_block_font_font_weight: 700,
    time_block_padding: 10,
    time_block_radius: 8,
    auto_hidden: 'show',
    action: toCoupons,
  },
})

const coupons: CardData = {
  type: 'coupon_recommend',
  conf: {
    bg_height: 312,
    bg_color: paper,
    padding_left: 30,
    padding_right: 30,
    padding_top: 30,
    coupon_price_color: red,
    coupon_btn_bg_color: red,
    coupon_btn_color: '#ffffff',
    box_color: '#f7c9b8',
    box_radius: 18,
    box_padding_top: 12,
    coupon_ids: '1007\n1002\n1003\n1006',
  },
}

const sections: CardData = {
  type: 'anchor',
  conf: { version: 'v2', fixed: 'sticky', bg_color: paper },
  list: chapters.map(([page_card_id, name]) => ({
    name,
    page_card_id,
    ...tabColoursIn(red, '#8c7256'),
  })),
}

const newyear: MakePage = () => ({
  title: '新年特辑',
  conf: {
    bar_bg: red,
    bar_color: '#ffffff',
    icon_mode: 'white',
    share: { img: photoUrl('sensu-blush'), title: '新年特辑：把日本的年味寄回家', desc: '福袋、茶器、年货' },
  },
  cards: [
    picture('banner-newyear', searchLink('福袋'), 2.34375),
    countdown(),
    heading('开抢前提醒', {
      color: gold,
      bg_color: red,
      font_size: 28,
      action_name: '提醒我',
      action_color: gold,
      action: 'vo://mall/click?method=remind&params=rush',
    }),
    coupons,
    sections,
    ...chapters.flatMap((about) => chapter(...about)),
    heading('店铺上新', {
      color: red,
      bg_color: paper,
      font_size: 40,
      action_name: '去看看',
      action_color: red,
      action: 'vo://mall/goodsPool?source_id=newyear&page_id=shop-news',
    }),
    paragraph('商品先到东京仓，您选择邮寄方式后寄出，全程约两至四周。\n祝您新年安康。', {
      align: 'center',
      color: '#a98a6a',
      bg_color: paper,
      font_size: 24,
    }),
    space(38, paper),
  ],
})
export default newyear
