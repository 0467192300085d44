import { photoUrl } from '../../pictures/urls.ts'
import { day, minute } from '../time.ts'

const hour = 60 * minute

export interface CoinGoods {
  id: string
  title: string
  picture: string
  /** In HTML. */
  about?: string
  pieces: number
}

export type Level = 'A' | 'B' | 'C' | 'D'

export interface RafflePlan {
  id: string
  title: string
  picture: string
  /** Price of one draw, in coins. */
  price: number
  /** The start and end of the first round, in milliseconds since the market opened. */
  from: number
  to: number
  prizes: [Level, CoinGoods[]][]
}

type Shelf = Partial<Record<Level, [title: string, picture: string, pieces: number][]>>

function raffle(
  id: string,
  title: string,
  picture: string,
  price: number,
  [from, to]: [number, number],
  shelf: Shelf,
): RafflePlan {
  const levels = Object.entries(shelf) as [Level, NonNullable<Shelf[Level]>][]
  const prizes = levels.map(([level, goods]): RafflePlan['prizes'][number] => [
    level,
    goods.map(([title, picture, pieces], index) => ({
      id: `${id}${level}${index + 1}`,
      title,
      picture: photoUrl(`${picture}-studio`),
      pieces,
    })),
  ])
  return { id, title, picture: photoUrl(`${picture}-wide`), price, from, to, prizes }
}

const past = (
  id: string,
  title: string,
  picture: string,
  price: number,
  daysAgo: number,
  best: [string, string],
  rest: [string, string],
) => raffle(id, title, picture, price, [-(daysAgo + 12) * day, -daysAgo * day], { A: [[...best, 0]], B: [[...rest, 0]] })

/** Time between the starts of two rounds. Raffles that were over when the market opened have only one. */
export const raffleInterval = 20 * day

/** The newest first. At any time, at least one is running and one is still to come. */
export const rafflePlans: RafflePlan[] = [
  raffle('112', '新春大赏', 'sensu-blush', 40, [2 * day, 9 * day], {
    A: [['京扇子 舞扇 金箔', 'sensu', 2]],
    B: [
      ['轮岛漆器 夫妻筷', 'chopsticks', 5],
      ['江户凧 手染风筝', 'kite', 3],
    ],
    C: [
      ['套娃 5件套', 'matryoshka', 18],
      ['江户风铃', 'furin', 12],
    ],
    D: [
      ['御朱印帐 富士山', 'goshuin', 40],
      ['贴纸 2张', 'stickers', 20],
    ],
  }),
  raffle('111', '文具盲盒', 'pencils-sand', 20, [5 * minute, day + 5 * minute], {
    A: [['14K金笔尖钢笔 墨蓝', 'pen_navy', 1]],
    B: [['真皮手帐 A6', 'leathernote', 3]],
    C: [
      ['蜂蜡蜡笔 12色', 'crayons', 7],
      ['四色圆珠笔 5支', 'ballpens', 5],
    ],
  }),
  raffle('110', '昭和玩具箱 每次必中怀旧玩具', 'tinrobot-mint', 10, [-2 * day, 20 * minute], {
    A: [['铁皮发条机器人', 'tinrobot', 1]],
    B: [
      ['木制剑玉', 'kendama', 1],
      ['和纸风筝', 'kite', 1],
    ],
    C: [
      ['木版花札', 'hanafuda', 3],
      ['软胶霸王龙', 'trex', 2],
    ],
  }),
  raffle('109', '京都器物赏', 'tetsubin-sand', 50, [-17 * day, 23 * hour], {
    A: [['九谷烧花瓶 金彩', 'kutani', 1]],
    B: [
      ['南部铁器铁壶 0.6升', 'tetsubin', 2],
      ['曲木便当盒', 'wappa', 2],
    ],
    C: [
      ['萩烧抹茶碗', 'teabowl', 8],
      ['漆器夫妻筷', 'chopsticks', 7],
    ],
  }),
  raffle('108', '手办福袋', 'fig1-sky', 30, [-16 * day, 2 * day + 5 * hour], {
    A: [['1/7比例手办 妖精莉菲娅', 'fig1', 2]],
    B: [
      ['重装步行机 成品', 'walker', 3],
      ['软胶腕龙', 'brachio', 3],
    ],
    C: [
      ['景品手办 白银骑士王', 'fig6', 12],
      ['恐龙扭蛋 随机一款', 'capsules', 8],
    ],
    D: [
      ['吧唧 随机一枚', 'badges', 25],
      ['亚克力立牌', 'acrylic', 15],
    ],
  }),
  past('107', '胶片时光赏', 'cam_half-linen', 50, 3, ['半格胶片相机', 'cam_half'], ['一次性相机', 'cam_once']),
  past('106', '秋日读书赏', 'book_rain-oak', 20, 14, ['水彩画集', 'book_rain'], ['文库本套装', 'bunko']),
  past('105', '毛绒乐园赏', 'bear-sky', 30, 25, ['泰迪熊', 'bear'], ['白熊挂件', 'bear_white']),
  past('104', '咖啡时间赏', 'mingeimug-walnut', 30, 38, ['益子烧马克杯', 'mingeimug'], ['自家烘焙咖啡豆', 'coffeebag']),
  past('103', '夏日祭典赏', 'chochin-blush', 10, 52, ['手绘灯笼', 'chochin'], ['江户风铃', 'furin']),
  past('102', '黑胶之夜', 'lp_city-dark', 40, 66, ['City Pop 黑胶', 'lp_city'], ['昭和收录机', 'boombox']),
  past('101', '春日花见赏', 'handmirror-blush', 20, 80, ['漆器手镜 樱花莳绘', 'handmirror'], ['三色团子', 'dango']),
]

interface ExchangeGoods extends CoinGoods {
  /** In coins. */
  price: number
}

const goods = (id: string, title: string, picture: string, price: number, pieces: number, ...about: string[]): ExchangeGoods => ({
  id,
  title,
  picture: photoUrl(`${picture}-studio`),
  price,
  pieces,
  about: about.map((text) => `<p>${text}</p>`).join(''),
})

export const exchangeGoods = [
  goods('201', '贴纸套装', 'stickers', 60, 200, '日常和旅行各一张，贴在手帐、水杯或行李箱上都合适。'),
  goods('202', '玻璃风铃', 'furin', 120, 30, '江户硝子手工吹制，每一只的花纹和声音都略有不同。', '直径约8厘米，附纸笺和支架。'),
  goods('203', '手帐本', 'leathernote', 160, 12, '真皮封面，A6大小，方格内页，纸张适合钢笔书写。'),
  goods('204', '抹茶碗', 'teabowl', 240, 5, '萩烧，釉色温润，口径约12厘米，附木盒。', '可用洗碗机清洗，请勿放入微波炉。'),
  goods('205', '毛绒水獭', 'otter', 380, 1, '身长45厘米，水族馆限定。只有一只，送完为止。'),
  goods('206', '水彩画集', 'book_rain', 260, 0, '《雨后的蓝》初版，B5大小，128页。'),
  goods('207', '胶片相机', 'cam_silver', 1800, 3, '35毫米单反相机，已保养。', '快门和测光均已测试。'),
]
