import { photo, searchFor } from './cards.ts'
import type { CardData } from './page.ts'

const pictures = (...items: [name: string, img: string][]) =>
  items.map(([name, img]) => ({ name, img: photo(img), action: searchFor(name) }))

/** Cards of several pictures, one of each layout. */
export const pictureGrids: CardData[] = [
  {
    type: 'image_n',
    conf: { need_title: 'v1' },
    list: pictures(
      ['机械表', '231a-dark'],
      ['外套', '1f9e5-oak'],
      ['胶片相机', '1f4f7-walnut'],
      ['吉他', '1f3b8-studio'],
      ['黑胶唱片', '1f4c0-linen'],
    ),
  },
  {
    type: 'image_n',
    conf: { version: 'v2' },
    list: pictures(['茶器', '1f375-tatami'], ['文具', '1f58b-linen'], ['毛绒玩偶', '1f9f8-blush'], ['露营', '1f3d5-mint']),
  },
  {
    type: 'image_n',
    conf: { version: 'v3', content_align: 'space-between', padding_left: '30', padding_right: '30', row_gap: '18' },
    list: ['3', '13', '2', '4', '8', '1'].map((site) => ({
      img: `/picture/site-${site}-plate.svg`,
      height: '86',
      item_scale: '2.5',
      item_radius: '12',
      action: `vo://mall/search?site_id=${site}`,
    })),
  },
  {
    type: 'image_n',
    conf: { version: 'v3', wrap: 'nowrap', need_title: 'v1', bg_color: '#f7f7f9' },
    list: pictures(['运动鞋', '1f45f-sky'], ['手袋', '1f45c-red-window'], ['乳液', '1f9f4-podium'], ['帽子', '1f452-sand']).map(
      (item) => ({ ...item, height: '240', item_scale: '1', item_radius: '18' }),
    ),
  },
]
