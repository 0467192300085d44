import { parseUrl } from '../../src/api/client/parseUrl.ts'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { watches } from './kinds/accessories.ts'
import { beauty, stationery } from './kinds/beauty.ts'
import { cameras } from './kinds/cameras.ts'
import { bags, fashion, shoes } from './kinds/fashion.ts'
import { cards, games } from './kinds/games.ts'
import { electronics, fanGoods } from './kinds/hobby.ts'
import { kitchen, snacks } from './kinds/home.ts'
import { type Department, departments } from './kinds/index.ts'
import { books, music } from './kinds/media.ts'
import { figures, plush } from './kinds/toys.ts'

export interface Site {
  id: string
  name: string
  cnName: string
  color: string
  ink: '#fff' | '#191919'
  letters: string
  /** The hosts of the site's own pages, without `www.` and the like. */
  hosts: string[]
  group: '二手市场' | '综合商城' | '动漫爱好' | '时尚美妆' | '澄岫自营'
  hasPictureSearch: boolean
  isSecondHand: boolean
  hasPrivateSellers: boolean
  range: Department[]
}

/** All other sites sell everything. */
const ranges: Partial<Record<string, Department[]>> = {
  [siteIds.secondStreet]: [fashion, bags, shoes, watches],
  [siteIds.surugaya]: [figures, games, books, fanGoods, cards, music, cameras, electronics],
  [siteIds.magi]: [cards],
  [siteIds.mandarake]: [books, figures, fanGoods, cards],
  [siteIds.toranoana]: [books, fanGoods, figures],
  [siteIds.booth]: [fanGoods, stationery, plush],
  [siteIds.zozotown]: [fashion, bags],
  [siteIds.snkrdunk]: [shoes],
  [siteIds.usagi]: [fashion, bags, beauty],
  [siteIds.cosme]: [beauty],
  [siteIds.own]: [kitchen, snacks, stationery, beauty, plush],
}

const shopsOnly: string[] = [siteIds.secondStreet, siteIds.surugaya, siteIds.mandarake, siteIds.toranoana]

type SiteLine = [
  id: string,
  name: string,
  cnName: string,
  letters: string,
  color: string,
  ink: Site['ink'],
  search: boolean,
  hosts: string,
]

const group = (name: Site['group'], isSecondHand: boolean, lines: SiteLine[]) =>
  lines.map(
    ([id, siteName, cnName, letters, color, ink, hasPictureSearch, hosts]): Site => ({
      id,
      name: siteName,
      cnName,
      color,
      ink,
      letters,
      hosts: hosts.split(' '),
      group: name,
      hasPictureSearch,
      isSecondHand,
      hasPrivateSellers: isSecondHand && !shopsOnly.includes(id),
      range: ranges[id] ?? departments,
    }),
  )

/** In the order in which the app offers them. */
export const sites: Site[] = [
  ...group('二手市场', true, [
    [siteIds.mercari, 'Mercari', '煤炉', 'm', '#ff4a4d', '#fff', true, 'mercari.com mercari-shops.com merc.li'],
    [siteIds.yahooAuctions, 'Yahoo! Auctions', '雅虎日拍', 'Y!', '#f5003d', '#fff', true, 'auctions.yahoo.co.jp'],
    [siteIds.rakuma, 'Rakuma', '乐天拉库玛', 'R', '#e6437a', '#fff', true, 'fril.jp rakuma.rakuten.co.jp'],
    [siteIds.secondStreet, '2nd STREET', '二街古着', '2nd', '#1f1f1f', '#fff', false, '2ndstreet.jp'],
  ]),
  ...group('综合商城', false, [
    [siteIds.amazon, 'Amazon', '日本亚马逊', 'a', '#ff9a1a', '#191919', true, 'amazon.co.jp amzn.asia'],
    [siteIds.rakuten, 'Rakuten', '乐天市场', 'R', '#e83a3a', '#fff', true, 'rakuten.co.jp'],
  ]),
  ...group('动漫爱好', true, [
    [siteIds.surugaya, 'Suruga-ya', '骏河屋', '骏', '#1c5fb8', '#fff', true, 'suruga-ya.jp'],
    [siteIds.magi, 'magi', 'magi卡牌', '卡', '#2b2f77', '#fff', false, 'magi.camp'],
    [siteIds.mandarake, 'Mandarake', '曼达拉克', 'ま', '#d92b2b', '#fff', false, 'mandarake.co.jp'],
    [siteIds.toranoana, 'Toranoana', '虎之穴', '虎', '#ffd400', '#191919', false, 'toranoana.jp toranoana.shop'],
    [siteIds.booth, 'BOOTH', 'BOOTH', 'B', '#fc4d50', '#fff', false, 'booth.pm'],
  ]),
  ...group('时尚美妆', false, [
    [siteIds.zozotown, 'ZOZOTOWN', 'ZOZOTOWN', 'ZO', '#222222', '#fff', false, 'zozo.jp'],
    [siteIds.snkrdunk, 'SNKRDUNK', '球鞋社区', 'SD', '#14a37f', '#fff', false, 'snkrdunk.com'],
    [siteIds.usagi, 'USAGI ONLINE', '兔子时装', 'U', '#f1a7b8', '#191919', false, 'usagi-online.com'],
    [siteIds.cosme, '@cosme', '日本美妆榜', '@', '#0c9fb0', '#fff', false, 'cosme.com cosme.net'],
  ]),
  ...group('澄岫自营', false, [[siteIds.own, 'CHENGXIU', '澄岫优选', '澄', '#7700d9', '#fff', false, 'shop-7.test']]),
]

const byId = new Map(sites.map((site) => [site.id, site]))
export const findSite = (id: string | number | undefined) => byId.get(String(id))

/** The longest matching host counts, since one host can be part of another. */
export function findSiteByUrl(url: string) {
  const host = `.${parseUrl(url)?.hostname ?? ''}`
  const found = sites.flatMap((site) => site.hosts.filter((own) => host.endsWith(`.${own}`)).map((own) => ({ site, own })))
  return found.sort((a, b) => b.own.length - a.own.length)[0]?.site
}

/** The sites with their own page of cards, and the banner at its top. */
export const siteBanners: Partial<Record<string, string>> = {
  [siteIds.surugaya]: 'anime',
  [siteIds.amazon]: 'outdoor',
  [siteIds.mercari]: 'camera',
  [siteIds.rakuten]: 'beauty',
  [siteIds.zozotown]: 'beauty',
  [siteIds.yahooAuctions]: 'auction',
}
export const sitePageLink = (id: string) =>
  `vo://mall/site?site_id=${id}${siteBanners[id] ? `&page_id=site-${id}` : ''}${id === siteIds.own ? '&is_hide_options=1' : ''}`

/** The shop of goods from live shows. */
export const liveRoom = '澄岫直播间'
