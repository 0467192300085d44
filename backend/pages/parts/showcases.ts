import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'
import { siteSearchLink } from './cards.ts'
import type { CardData } from './page.ts'

const showcaseOf =
  (site: string) =>
  (words: string, ...names: string[]) =>
    names.map((name) => ({
      action: siteSearchLink(site, words),
      banner_img: name.startsWith('banner') ? drawingUrl(name) : photoUrl(name),
    }))

const { yahooAuctions, mercari, rakuten } = siteIds
const atAuctions = showcaseOf(yahooAuctions)
const atMercari = showcaseOf(mercari)
const atRakuten = showcaseOf(rakuten)

/**
 * These cards have 9 pixels of space inside. The ground adds 6, so that their pictures begin at 15, as in other cards.
 */
const ground = { bg_color: '#ffffff', padding_left: 12, padding_right: 12 }

export const dailyPicks: CardData = {
  type: 'rolling_recommend',
  conf: {
    ...ground,
    logo_img: drawingUrl(`site-${yahooAuctions}-logo`),
    tag: '每日精选',
    tag_color: '#6e6e6e',
    tag_bg_color: '#f5f5f5',
    action: `vo://mall/site?site_id=${yahooAuctions}`,
  },
  list: [
    {
      banner_first_name: '相机',
      banner_first_rotation_time: 3,
      banner_first_group: atAuctions('相机', 'cam_silver-studio', 'cam_brown-walnut', 'handycam-linen'),
      banner_second_name: '音响',
      banner_second_rotation_time: 4,
      banner_second_direction: 'horizontal',
      banner_second_group: atAuctions('音响', 'boombox-oak', 'headphones_navy-studio'),
      banner_third_name: '玩偶',
      banner_third_rotation_time: 3.5,
      banner_third_group: atAuctions('玩偶', 'bear-linen', 'owl-studio'),
      banner_fourth_name: '吉他',
      banner_fourth_group: atAuctions('吉他', 'strat-sand'),
    },
  ],
}

const siteShowcase = (site: string, slogan: string, groups: Record<string, unknown>): CardData => ({
  type: 'site_group',
  conf: ground,
  list: [
    {
      action: `vo://mall/site?site_id=${site}`,
      logo_img: drawingUrl(`site-${site}-logo`),
      slogan,
      slogan_color: '#6e6e6e',
      banner_main_autoplay: 'v1',
      banner_main_rotation_time: 4,
      ...groups,
    },
  ],
})

export const siteShowcases = [
  siteShowcase(mercari, '二手好物 每分钟上新', {
    banner_main_group: atMercari('手提包', 'bag_hand-sand-tall', 'shoulderbag-linen-tall', 'bag_mini-blush-tall'),
    banner_first_group: atMercari('腕表', 'w_seiko-dark'),
    banner_second_group: atMercari('相机', 'cam_silver-oak'),
    banner_third_group: atMercari('玩偶', 'bear-linen'),
    banner_fourth_group: atMercari('吉他', 'folk-sand'),
    banner_line_group: atMercari('相机', 'banner-camera-line'),
  }),
  siteShowcase(rakuten, '官方店铺 正品直发', {
    banner_main_group: atRakuten('茶器', 'tetsubin-tatami-tall', 'kyusu-linen-tall'),
    banner_first_group: atRakuten('乳液', 'whitemilk-mint'),
    banner_second_group: atRakuten('口红', 'lip_red-blush'),
    banner_third_group: atRakuten('文具', 'pen_navy-linen'),
    banner_fourth_group: atRakuten('零食', 'senbeitin-mint'),
    banner_line_group: atRakuten('抹茶', 'banner-tea-line', 'banner-beauty-line'),
  }),
]
