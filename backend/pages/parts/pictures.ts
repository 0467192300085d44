import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'
import { searchLink } from './cards.ts'
import type { CardData } from './page.ts'

const pictures = (...items: [name: string, img: string][]) =>
  items.map(([name, img]) => ({ name, img: photoUrl(img), action: searchLink(name) }))

export const pictureGrids: CardData[] = [
  {
    type: 'image_n',
    conf: { need_title: 'v1' },
    list: pictures(
      ['机械表', 'w_seiko-dark'],
      ['外套', 'trench-sand'],
      ['胶片相机', 'cam_silver-walnut'],
      ['吉他', 'folk-studio'],
      ['黑胶唱片', 'lp_city-linen'],
    ),
  },
  {
    type: 'image_n',
    conf: { version: 'v2' },
    list: pictures(['茶器', 'tetsubin-tatami'], ['文具', 'pen_navy-linen'], ['毛绒玩偶', 'bear-blush'], ['露营', 'tipi-mint']),
  },
  {
    type: 'image_n',
    conf: { version: 'v3', content_align: 'space-between', padding_left: '30', padding_right: '30', row_gap: '18' },
    list: [siteIds.mercari, siteIds.yahooAuctions, siteIds.amazon, siteIds.rakuten, siteIds.zozotown, siteIds.surugaya].map(
      (site) => ({
        img: drawingUrl(`site-${site}-plate`),
        height: '86',
        item_scale: '2.5',
        item_radius: '12',
        action: `vo://mall/search?site_id=${site}`,
      }),
    ),
  },
  {
    type: 'image_n',
    conf: { version: 'v3', wrap: 'nowrap', need_title: 'v1', bg_color: '#f7f7f9' },
    list: pictures(['运动鞋', 'sneakers-sky'], ['手袋', 'bag_hand-sand'], ['乳液', 'lotion-blush'], ['帽子', 'hat-sand']).map(
      (item) => ({ ...item, height: '240', item_scale: '1', item_radius: '18' }),
    ),
  },
]
