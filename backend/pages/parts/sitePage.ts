import { categoriesOfSite } from '../../catalogue/categories.ts'
import { sites } from '../../catalogue/sites.ts'
import { picker } from '../home/cards.ts'
import { drawing, pairs } from './cards.ts'
import type { CardData, MakePage } from './page.ts'

const title = (name: string): CardData => ({ type: 'title', conf: { name, font_size: 36 } })

/** The page of a site: its departments, what is cheap there, and what is new. */
export function sitePage(id: string, banner: string): MakePage {
  const site = sites.find((one) => one.id === id)
  const link = `vo://mall/site?site_id=${id}`
  return () => {
    const { pick } = picker()
    const auctions = pick(10, ({ siteId, auction }) => siteId === id && Boolean(auction))
    const bargains = pick(10, ({ siteId, priceBefore }) => siteId === id && Boolean(priceBefore))
    const cards: CardData[] = [
      { type: 'img', conf: { scale: 750 / 294 }, list: [{ img: drawing(`hero-${banner}`), action: link }] },
      { type: 'blank', conf: { scale: 50, bg_color: '#ffffff' }, list: [] },
      {
        type: 'dot',
        conf: {},
        list: categoriesOfSite(id)
          .slice(0, 10)
          .map(({ nameZh, picture }) => ({
            name: nameZh,
            img: picture,
            action: `vo://mall/search?site_id=${id}&keyword=${encodeURIComponent(nameZh)}`,
          })),
      },
      title(auctions.length ? '即将截拍' : '正在降价'),
      { type: 'goods_n', conf: { version: 'v1', rank: 0 }, list: auctions.length ? auctions : bargains },
      title('刚刚上架'),
      ...pairs(pick(4, ({ siteId }) => siteId === id)),
    ]
    return { title: site?.cnName ?? '', cards }
  }
}
