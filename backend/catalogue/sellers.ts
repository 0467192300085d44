import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { portraitUrl } from '../pictures/urls.ts'
import type { Wording } from './generators/wording.ts'
import { watches } from './kinds/accessories.ts'
import { beauty, stationery } from './kinds/beauty.ts'
import { cameras } from './kinds/cameras.ts'
import { bags, fashion, shoes } from './kinds/fashion.ts'
import { cards, games } from './kinds/games.ts'
import { electronics, fanGoods, outdoor } from './kinds/hobby.ts'
import { antiques, kitchen, snacks } from './kinds/home.ts'
import type { Department } from './kinds/index.ts'
import { books, music } from './kinds/media.ts'
import { figures, plush } from './kinds/toys.ts'
import { sum } from './lists.ts'
import { type Random, randomFrom } from './random.ts'
import { type Site, sites } from './sites.ts'

export interface Seller {
  id: string
  siteId: string
  name: string
  nameZh: string
  introduction: string
  introductionZh: string
  avatar: string
  /** The prefecture from which the seller ships. */
  place: Wording
  isBusiness: boolean
  /** The stars of each rating. */
  ratings: number[]
  /** The numbers of ratings with at least 4 and at most 2 stars. */
  goodRatings: number
  badRatings: number
  score: number
  /** The only department that the seller sells. */
  trade?: Department
}

type Name = [name: string, nameZh: string, face: string, trade?: Department]

const shopNames: Name[] = [
  ['ねこまち商店', '猫町商店', '1f431-sand'],
  ['さくら堂 京都本店', '樱花堂 京都本店', '1f338-blush'],
  ['みかん倉庫', '橘子仓库', '1f34a-mint'],
  ['浅草 べにや', '浅草 红屋', 'chochin-blush'],
  ['Chidori Select', 'Chidori 千鸟精选', '1f338-sky'],
  ['nagomi 百貨店', 'nagomi 和百货', '1f431-mint'],
  ['カメラのひかり', '光之相机', 'cam_silver-dark', cameras],
  ['工芸 つきのわ', '工艺 月轮', '1f43b-sand', antiques],
  ['ほしぞらホビー', '星空模型', 'tinrobot-sky', figures],
  ['北欧と和の器 しろ', '北欧与和器 白', 'porcelainpot-studio', kitchen],
  ['音楽の森', '音乐之森', 'lp_jazz-mint', music],
  ['くじら文具店', '鲸鱼文具店', '1f433-sky', stationery],
  ['富士見スポーツ', '富士见体育', '1f5fb-sky', outdoor],
  ['まるよし玩具', '丸吉玩具', 'bear-sand', plush],
  ['Asagiri Foods', 'Asagiri 朝雾食品', 'matchatin-mint', snacks],
  ['BUNGU LAB', 'BUNGU 文具研究所', 'pencils-sky', stationery],
  ['hoshi music', 'hoshi 星之音乐', 'lp_city-mint', music],
  ['KUMO living', 'KUMO 云之家', 'yunomi-studio', kitchen],
  ['Minato Sports', 'Minato 港体育', 'football-sky', outdoor],
  ['Tabi & Co.', 'Tabi 旅与伙伴', 'carryon-sky', bags],
  ['ひだまり洋品店', '向阳洋装店', 'linendress-sand', fashion],
  ['靴のこみち', '小径鞋店', 'moccasin_brown-sand', shoes],
  ['つばき化粧品', '山茶花美妆', 'camelliamilk-blush', beauty],
  ['播磨時計宝飾店', '播磨钟表珠宝店', 'w_orient-sand', watches],
  ['カードの塔', '卡牌之塔', 'card_mia-sky', cards],
  ['ドット遊技場', '像素游戏屋', 'joypad_red-sky', games],
  ['しおり書房', '书签书房', 'book_cafe-sand', books],
  ['推しの小部屋', '本命小屋', 'badge-blush', fanGoods],
  ['でんき横丁', '电器横丁', 'laptop-mint', electronics],
]
const privateNames: Name[] = [
  ['はなこ＊プロフ必読', '花子＊请先看简介', '1f430-blush'],
  ['yuki.closet', 'yuki的衣橱', 'trench-sand', fashion],
  ['たぬきち', '狸吉', '1f99d-mint'],
  ['コレクター整理中', '收藏家整理中', '1f98a-sand'],
  ['mofumofu', '毛茸茸', '1f436-sky'],
  ['断捨離パパ', '断舍离老爸', '1f43c-mint'],
  ['みぃ♪', '小咪♪', '1f63a-blush'],
  ['昭和の押入れ', '昭和的壁橱', '1f989-sand'],
  ['ゆるり屋', '悠闲屋', '1f422-mint'],
  ['kaede*', '小枫*', '1f341-sand'],
  ['ぺんぎん便', '企鹅快递', '1f427-sky'],
  ['たまご', '蛋蛋', '1f423-studio'],
]

const packing: Wording = [
  '丁寧な梱包と迅速な発送を心がけています。土日は発送をお休みします。',
  '包装仔细、发货迅速。周末不发货。',
]
const shopIntroductions: Wording[] = [
  packing,
  ['創業四十年。どうぞごゆっくりご覧ください。', '创业四十年，欢迎慢慢挑选。'],
  ['ご不明な点は、ご注文の前にお問い合わせください。', '有疑问请在下单前咨询。'],
]
const privateIntroductions: Wording[] = [
  packing,
  ['非喫煙・ペットなしの環境で保管しています。ご質問はコメントからどうぞ。', '无烟无宠物环境保管。有问题请留言。'],
  ['神経質な方はご遠慮ください。写真をよくご確認ください。', '介意者请慎拍，下单前请看清照片。'],
]

const tokyo: Wording = ['東京都', '东京都']
const shizuoka: Wording = ['静岡県', '静冈县']
const places: Wording[] = [tokyo, ['大阪府', '大阪府'], ['愛知県', '爱知县'], ['福岡県', '福冈县']]
const placesInNames: Partial<Record<string, Wording>> = {
  'さくら堂 京都本店': ['京都府', '京都府'],
  '浅草 べにや': tokyo,
  'Minato Sports': tokyo,
  播磨時計宝飾店: ['兵庫県', '兵库县'],
  富士見スポーツ: shizuoka,
  'Asagiri Foods': shizuoka,
}

const sitesWithBadRatings: string[] = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions]
const sitesWithFairRatings: string[] = [siteIds.rakuma, siteIds.yahooAuctions]

export function drawRatings(random: Random, good: number, fair: number, bad = 0): number[] {
  const almostBest = random.integer(0, good / 2)
  return [good - almostBest, almostBest, fair, bad].flatMap((count, index) => Array(count).fill(5 - index))
}

const [shopsAmongPrivate, privateSellers] = [3, 5]

function namesFor(site: Site) {
  const start = randomFrom(site.id).integer(0, 11)
  const fitting = (names: Name[]) =>
    [...names.slice(start), ...names.slice(0, start)].filter(([, , , trade]) => !trade || site.range.includes(trade))
  // Shops with a single department come first.
  const shops = fitting(shopNames).sort((a, b) => b.length - a.length)
  if (!site.hasPrivateSellers) return shops
  return [...shops.slice(0, shopsAmongPrivate), ...fitting(privateNames).slice(0, privateSellers)]
}

/** Of four sellers, one writes a long introduction, and one none. */
function chooseIntroduction(index: number, isBusiness: boolean, random: Random): Wording[] {
  const sentences = isBusiness ? shopIntroductions : privateIntroductions
  if (index % 4 === 0) return sentences
  return index % 4 === 3 ? [] : [random.oneOf(sentences)]
}

function createSeller(site: Site, sellerName: Name, index: number): Seller {
  const [name, nameZh, face, trade] = sellerName
  const random = randomFrom(`${site.id} ${name}`)
  const isBusiness = shopNames.includes(sellerName)
  const introduction = chooseIntroduction(index, isBusiness, random)
  const id = random.digits(9)
  const good = random.integer(10, 16)
  const fair = sitesWithFairRatings.includes(site.id) ? 1 + (index % 2) : 0
  const bad = random.integer(0, sitesWithBadRatings.includes(site.id) ? 2 : 0)
  const ratings = drawRatings(random, good, fair, bad)
  return {
    id,
    siteId: site.id,
    name,
    nameZh,
    introduction: introduction.map(([text]) => text).join(''),
    introductionZh: introduction.map(([, text]) => text).join(''),
    avatar: portraitUrl(face),
    place: placesInNames[name] ?? randomFrom(name).oneOf(places),
    isBusiness,
    ratings,
    goodRatings: good,
    badRatings: bad,
    score: Math.round((sum(ratings) / ratings.length) * 10) / 10,
    trade,
  }
}

const createSellers = (site: Site) => namesFor(site).map((name, index) => createSeller(site, name, index))

const atSite = new Map(sites.map((site) => [site.id, createSellers(site)]))
export const sellers = [...atSite.values()].flat()
export const sellersOf = (siteId: string) => atSite.get(siteId) ?? []

const byId = new Map(sellers.map((seller) => [seller.id, seller]))
export const findSeller = (id: string | undefined) => byId.get(id ?? '')
