import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { usedPriceOf } from '../catalogue/records.ts'
import { dateText, day, now } from '../catalogue/time.ts'
import { drawingUrl, photoUrl } from '../pictures/urls.ts'
import {
  goodsPairs,
  goodsRow,
  heading,
  iconRow,
  linkedDrawing,
  paragraph,
  picture,
  searchLink,
  space,
  tabColours,
  wideGoods,
} from './parts/cards.ts'
import { dailyCheckIn } from './parts/checkIn.ts'
import { couponCards } from './parts/coupons.ts'
import { goodsOf, goodsWhere } from './parts/goods.ts'
import type { CardData, MakePage } from './parts/page.ts'
import { pictureGrids } from './parts/pictures.ts'
import { dailyPicks, siteShowcases } from './parts/showcases.ts'

const gap = space(9)

const opening: CardData[] = [
  {
    type: 'banner',
    conf: { rotation_time: 4, scale: '2.34375' },
    list: ['newyear', 'tea', 'camera', 'auction'].map((name, index) => ({
      ...linkedDrawing(`banner-${name}`, searchLink('限定')),
      material_item_id: 100 + index,
    })),
  },
  iconRow(
    Object.entries({
      相机: 'cam_silver-sky-face',
      手办: 'tinrobot-blush-face',
      腕表: 'w_seiko-sand-face',
      箱包: 'bag_hand-mint-face',
      茶器: 'tetsubin-sand-face',
      唱片: 'lp_city-sky-face',
      文具: 'pen_navy-blush-face',
    }).map(([name, img]) => ({ name, img: photoUrl(img), action: searchLink(name) })),
  ),
  {
    type: 'news',
    conf: { name: '快报' },
    list: ['东京仓春节期间照常入库', '煤炉新增「同城当日发」商品', '合单发货，首重只付一次'].map((name) => ({
      name,
      action: 'vo://mall/message_list',
    })),
  },
  { type: 'banner', list: 'broken: it has no configuration' },
  { type: 'from_the_future', conf: {}, list: [] },
  {
    type: 'anchor',
    page_card_id: 'sections',
    conf: { version: 'v2', fixed: 'sticky' },
    list: [
      ['商品', 'goods'],
      ['优惠', 'gains'],
      ['图片', 'pictures'],
      ['更多', 'more'],
    ].map(([name, page_card_id]) => ({
      name,
      page_card_id,
      ...tabColours,
    })),
  },
]

function goodsCards(): CardData[] {
  const border_color = '#e6e6e6'
  const reduced = goodsWhere(({ priceBefore }) => Boolean(priceBefore), 8)
  const newAndUsed = goodsWhere((item) => item.isNew && Boolean(usedPriceOf(item)), 8)
  const auctions = goodsWhere(({ auction }) => Boolean(auction), 8)
  const knives = goodsWhere(({ siteId, kind }) => siteId === siteIds.yahooAuctions && kind.nameZh === '菜刀锅具', 2)
  const tagged = goodsOf('动漫周边', 3).map((item) => ({ ...item, tags: ['限定', '免日本运费'] }))
  return [
    heading('横滑商品', { id: 'goods', action: searchLink('相机'), action_name: '更多' }),
    goodsRow(reduced, { rank: 1 }),
    heading('新品与二手'),
    goodsRow(newAndUsed, { version: 'v2' }),
    heading('带标签'),
    goodsRow(tagged, { version: 'v3', border_color }),
    heading('正在竞拍'),
    goodsRow(auctions, { version: 'v4' }),
    gap,
    ...goodsPairs(auctions.slice(0, 2), { version: 'v3', border_color }),
    ...goodsPairs(reduced.slice(0, 2), { version: 'v1', border_color }),
    ...goodsPairs(newAndUsed.slice(0, 2), { version: 'v2', border_color }),
    ...goodsPairs(knives, { version: 'v4', border_color }),
    wideGoods(reduced, { border_color }),
    gap,
    wideGoods(newAndUsed, { version: 'v2', bg_main_color: '#f7f7f9' }),
  ]
}

const gains = (): CardData[] => [
  heading('领券', { id: 'gains' }),
  ...couponCards(),
  dailyCheckIn,
  {
    type: 'timer',
    conf: {
      text_first: '距福袋开售 ',
      text_second: ' 后开抢',
      time_end_at: `${dateText(now() + 2 * day)} 23:59:59`,
      hide_day: 'v1',
      scale: 7.5,
      bg_color: '#fff1f1',
      time_block_bg_color: '#ea4141',
      time_block_color: '#ffffff',
      time_block_padding: 8,
      time_block_radius: 6,
      text_first_color: '#191919',
      text_second_color: '#191919',
      time_unit_color: '#ea4141',
      auto_hidden: 'show',
      action: searchLink('福袋'),
    },
  },
]

const pictures: CardData[] = [
  heading('图片', { id: 'pictures' }),
  picture('banner-spring-slim', searchLink('樱花'), 3.75),
  {
    type: 'metro_n',
    conf: { scale: '2.2', ratio: '1:1' },
    list: ['headphones-studio', 'headphones_white-sand'].map((name) => ({ img: photoUrl(name), action: searchLink('耳机') })),
  },
  ...pictureGrids,
  {
    type: 'video',
    conf: { scale: '1.78', padding: '0', bg_color: '#000000' },
    list: [{ source: '/media/sample.mp4', img: photoUrl('handycam-dark-wide'), radius: '0', auto_play: '0' }],
  },
]

const otherCards = (): CardData[] => [
  heading('更多卡片', { id: 'more' }),
  dailyPicks,
  ...siteShowcases,
  space(9, '#f5f5f5'),
  gap,
  paragraph('商品来自日本各大平台，由澄岫市集代为购买、收货和寄送。', { align: 'center', color: '#9e9e9e', font_size: 24 }),
  {
    type: 'tag',
    conf: { bg_color: '#ffffff' },
    list: ['福袋', '抹茶', '手办', 'City Pop', '和服'].map((name) => ({
      name,
      action: searchLink(name),
      color: '#191919',
      bg_color: '#f5f5f5',
    })),
  },
  {
    type: 'tag',
    conf: { version: 'v3', height: '64', content_align: 'space-around', bg_color: '#f7f7f9' },
    list: [siteIds.mercari, siteIds.yahooAuctions, siteIds.rakuten, siteIds.amazon].map((site) => ({
      name: site,
      tab_img: drawingUrl(`site-${site}-plate`),
      tab_img_scale: '2.5',
      action: `vo://mall/search?site_id=${site}`,
    })),
  },
  {
    type: 'tabs',
    page_card_id: 'by-taste',
    conf: { version: 'v2', fixed: 'sticky' },
    list: [
      ['读书人', 'every-books'],
      ['爱喝茶', 'every-tea'],
      ['玩音乐', 'every-music'],
    ].map(([name, page_id]) => ({
      name,
      page_id,
      color: '#6e6e6e',
      act_color: '#7700d9',
      bg_color: '#f5f5f5',
      act_bg_color: '#f1e6fb',
    })),
  },
  ...goodsPairs(goodsOf('漫画书籍', 8)),
]

const every: MakePage = () => ({
  title: '全部卡片',
  conf: { share: { img: drawingUrl('banner-newyear'), title: '全部卡片', desc: '澄岫市集的每一种卡片' } },
  cards: [...opening, ...goodsCards(), ...gains(), ...pictures, ...otherCards()],
  tabs: {
    'every-books': goodsPairs(goodsOf('漫画书籍', 8)),
    'every-tea': goodsPairs(goodsOf('厨房器皿', 8)),
    'every-music': goodsPairs(goodsOf('乐器音响', 8)),
  },
})
export default every
