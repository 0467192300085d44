import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { randomFrom } from './random.ts'
import { type Site, sites } from './sites.ts'

/** A shop or a private seller on one of the sites. */
export interface Seller {
  id: string
  siteId: string
  /** The seller's name as it stands on the site, and in Chinese. */
  name: string
  nameZh: string
  introduction: string
  introductionZh: string
  avatar: string
  isBusiness: boolean
  goodRatings: number
  badRatings: number
  /** How many ratings are neither good nor bad. */
  fairRatings: number
  /** The seller's rating: up to 5 stars. */
  score: number
  /** The department after which the seller is named. */
  trade?: string
}

type Name = [name: string, nameZh: string, face: string, trade?: string]

const shopNames: Name[] = [
  ['ねこまち商店', '猫町商店', '1f431-sand'],
  ['さくら堂 京都本店', '樱花堂 京都本店', '1f338-blush'],
  ['みかん倉庫', '橘子仓库', '1f34a-mint'],
  ['カメラのひかり', '光之相机', 'cam_silver-dark', 'カメラ'],
  ['古道具 つきのわ', '古道具 月轮', '1f43b-sand', '骨董・工芸'],
  ['ほしぞらホビー', '星空模型', 'tinrobot-sky', 'フィギュア・模型'],
  ['浅草 べにや', '浅草 红屋', 'chochin-blush'],
  ['北欧と和の器 しろ', '北欧与和器 白', 'porcelainpot-studio', 'キッチン・器'],
  ['レコードの森', '唱片之森', 'lp_jazz-mint', '楽器・オーディオ'],
  ['くじら文具店', '鲸鱼文具店', '1f433-sky', '文房具'],
  ['富士見スポーツ', '富士见体育', '1f5fb-sky', 'アウトドア・スポーツ'],
  ['まるよし玩具', '丸吉玩具', 'bear-sand', 'ぬいぐるみ・おもちゃ'],
]
const privateNames: Name[] = [
  ['はなこ＊プロフ必読', '花子＊请先看简介', '1f430-blush'],
  ['yuki.closet', 'yuki的衣橱', 'trench-sand'],
  ['たぬきち', '狸吉', '1f99d-mint'],
  ['コレクター整理中', '收藏家整理中', '1f98a-sand'],
  ['mofumofu', '毛茸茸', '1f436-sky'],
  ['断捨離パパ', '断舍离老爸', '1f43c-mint'],
  ['みぃ♪即日発送', '小咪♪当日发货', '1f63a-blush'],
  ['昭和の押入れ', '昭和的壁橱', '1f989-sand'],
  ['ゆるり屋', '悠闲屋', '1f422-mint'],
  ['kaede*', '小枫*', '1f341-sand'],
  ['ぺんぎん便', '企鹅快递', '1f427-sky'],
  ['たまご', '蛋蛋', '1f423-studio'],
]

/** The many shops of 乐天. Some are known by Latin letters, which their Chinese names keep. */
const moreShops: Record<string, Name[]> = {
  [siteIds.rakuten]: [
    ['Asagiri Tea', 'Asagiri 朝雾茶铺', 'matchatin-mint', 'お茶・お菓子'],
    ['BUNGU LAB', 'BUNGU 文具研究所', 'pencils-sky', '文房具'],
    ['Chidori Select', 'Chidori 千鸟精选', '1f338-blush'],
    ['hoshi records', 'hoshi 星之唱片', 'lp_city-mint', '楽器・オーディオ'],
    ['KUMO living', 'KUMO 云之家', 'yunomi-studio'],
    ['Minato Sports', 'Minato 港体育', 'football-sky', 'アウトドア・スポーツ'],
    ['nagomi 雑貨店', 'nagomi 和杂货店', '1f431-sand'],
    ['Tabi & Co.', 'Tabi 旅与伙伴', 'carryon-sky'],
  ],
}

const introductions: [string, string][] = [
  ['丁寧な梱包と迅速な発送を心がけています。土日は発送をお休みします。', '包装仔细、发货迅速。周末不发货。'],
  ['非喫煙・ペットなしの環境で保管しています。ご質問はコメントからどうぞ。', '无烟无宠物环境保管。有问题请留言。'],
  ['創業四十年。一点ずつ手入れをしてお届けします。', '创业四十年，每一件都经过保养再寄出。'],
  ['中古品のため、神経質な方はご遠慮ください。写真をよくご確認ください。', '均为二手，介意者请慎拍，下单前请看清照片。'],
]

/** What a seller writes about himself. Some write nothing, some a little, and some more than anybody wants to read. */
function introducedBy(first: [string, string], place: number) {
  const others = introductions.filter((one) => one !== first)
  const told = place % 4 === 3 ? [] : place % 4 === 0 ? [first, ...others] : [first]
  return [told.map(([text]) => text).join(''), told.map(([, text]) => text).join('')] as const
}

/** The sites that also tell bad ratings. The others tell only how many buyers have rated a seller. */
const sitesWithBadRatings: string[] = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions]
const sitesWithFairRatings: string[] = [siteIds.rakuma, siteIds.yahooAuctions]

function sellersAt(site: Site) {
  const first = randomFrom(site.id).whole(0, 11)
  const more = moreShops[site.id] ?? []
  return Array.from({ length: 8 + more.length }, (_, place): Seller => {
    const isBusiness = !site.isSecondHand || place % 3 === 0
    const names = isBusiness ? shopNames : privateNames
    const [name, nameZh, face, trade] = more[place - 8] ?? (names[(first + place) % names.length] as Name)
    const random = randomFrom(`${site.id} ${name}`)
    const [introduction, introductionZh] = introducedBy(random.oneOf(introductions), place)
    return {
      id: random.digits(9),
      siteId: site.id,
      name,
      nameZh,
      introduction,
      introductionZh,
      avatar: `/picture/${face}-face.webp?w=160`,
      isBusiness,
      goodRatings: random.whole(isBusiness ? 400 : 12, isBusiness ? 48_000 : 240),
      badRatings: random.whole(0, isBusiness ? 60 : 6) * Number(sitesWithBadRatings.includes(site.id)),
      fairRatings: sitesWithFairRatings.includes(site.id) ? 1 + (place % 5) : 0,
      score: random.whole(44, 50) / 10,
      trade,
    }
  })
}

export const ratingsOf = ({ goodRatings, fairRatings, badRatings }: Seller) => goodRatings + fairRatings + badRatings

const atSite = new Map(sites.map((site) => [site.id, sellersAt(site)]))
export const sellers = [...atSite.values()].flat()
export const sellersOf = (siteId: string) => atSite.get(siteId) ?? []

const byId = new Map(sellers.map((seller) => [seller.id, seller]))
export const findSeller = (id: string | undefined) => byId.get(id ?? '')
