import { day, minute } from '../time.ts'

const hour = 60 * minute

/** A prize that shoppers can get for coins. */
export interface CoinGoods {
  id: string
  title: string
  picture: string
  /** The description of the prize, in HTML. */
  about?: string
  /** How many pieces of the prize there are when the market opens. */
  pieces: number
}

/** The best prizes of a raffle are those of level A. */
export type Level = 'A' | 'B' | 'C' | 'D'

export interface RafflePlan {
  id: string
  title: string
  picture: string
  /** What one draw costs, in coins. */
  price: number
  /** When the raffle begins, in milliseconds since the market opened. */
  from: number
  to: number
  prizes: [Level, CoinGoods[]][]
}

const photo = (name: string) => `/picture/${name}.webp`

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
    goods.map(([title, picture, pieces], place) => ({
      id: `${id}${level}${place + 1}`,
      title,
      picture: photo(`${picture}-studio`),
      pieces,
    })),
  ])
  return { id, title, picture: photo(`${picture}-wide`), price, from, to, prizes }
}

/** Makes a raffle that has ended, and of whose prizes nothing is left. */
const past = (
  id: string,
  title: string,
  picture: string,
  price: number,
  daysAgo: number,
  best: [string, string],
  rest: [string, string],
) => raffle(id, title, picture, price, [-(daysAgo + 12) * day, -daysAgo * day], { A: [[...best, 0]], B: [[...rest, 0]] })

/** All raffles, the latest first. */
export const rafflePlans: RafflePlan[] = [
  raffle('112', '新春大赏', '1f38d-blush', 40, [3 * day, 10 * day], {
    A: [['真金箔招财猫 特大', '1f431-yellow', 2]],
    B: [
      ['年糕汤碗 漆器对碗', '1f372', 5],
      ['羽子板 手绘', '1f3d3', 3],
    ],
    C: [
      ['红白水引福袋', '1f9e7', 18],
      ['江户风铃', '1f390', 12],
    ],
    D: [
      ['生肖御守', '1f9ff', 40],
      ['新年明信片 10枚', '1f48c', 20],
    ],
  }),
  raffle('111', '文具盲盒', '1f58b-sand', 20, [5 * minute, day + 5 * minute], {
    A: [['14K金笔尖钢笔 墨蓝', '1f58b', 1]],
    B: [['布面手帐本 2027', '1f4d4', 3]],
    C: [
      ['油性彩铅 24色', '1f58d', 7],
      ['黄铜回形针 罐装', '1f587', 5],
    ],
  }),
  raffle('110', '昭和玩具箱 每次必中怀旧玩具', '1f916-mint', 10, [-2 * day, 20 * minute], {
    A: [['铁皮发条机器人', '1f916', 1]],
    B: [
      ['木制溜溜球', '1fa80', 1],
      ['和纸风筝', '1fa81', 1],
    ],
    C: [
      ['手绘花札', '1f3b4', 3],
      ['软胶小恐龙', '1f996', 2],
    ],
  }),
  raffle('109', '京都器物赏', '1fad6-sand', 50, [-17 * day, 23 * hour], {
    A: [['清水烧花瓶 樱绘 附桐箱', '1f3fa', 1]],
    B: [
      ['南部铁器急须 0.6L', '1fad6', 2],
      ['朱漆两段便当盒', '1f371', 2],
    ],
    C: [
      ['抹茶茶碗 窑变', '1f375', 8],
      ['若狭涂筷 对装', '1f962', 7],
    ],
  }),
  raffle('108', '手办福袋', '1f9da-sky', 30, [-16 * day, 2 * day + 5 * hour], {
    A: [['1/7比例手办 花之精灵 限定配色', '1f9da', 2]],
    B: [
      ['可动机甲 成品', '1f47e', 3],
      ['软胶恐龙 40厘米', '1f995', 3],
    ],
    C: [
      ['景品手办 柴犬店长', '1f415', 12],
      ['盲盒公仔 随机一款', '1fa86', 8],
    ],
    D: [
      ['金属徽章 随机一枚', '1f396', 25],
      ['亚克力钥匙扣', '1f511', 15],
    ],
  }),
  past('107', '胶片时光赏', '1f4f7-linen', 50, 3, ['袖珍胶片相机', '1f4f7'], ['胶卷三卷装', '1f39e']),
  past('106', '秋日读书赏', '1f4da-oak', 20, 14, ['浮世绘画册 函装', '1f4da'], ['铜版书签', '1f516']),
  past('105', '毛绒乐园赏', '1f9f8-sky', 30, 25, ['大号泰迪熊', '1f9f8'], ['迷你小熊', '1f43b']),
  past('104', '咖啡时间赏', '2615-walnut', 30, 38, ['手冲咖啡壶', '1fad6'], ['陶杯', '2615']),
  past('103', '夏日祭典赏', '1f3ee-blush', 10, 52, ['纸灯笼 一对', '1f3ee'], ['团扇', '1faad']),
  past('102', '黑胶之夜', '1f4bf-dark', 40, 66, ['City Pop 首版黑胶', '1f4bf'], ['复刻收音机', '1f4fb']),
  past('101', '春日花见赏', '1f338-blush', 20, 80, ['樱花盆景', '1fab4'], ['花见团子 6串', '1f361']),
]

interface ExchangeGoods extends CoinGoods {
  /** The price of the prize, in coins. */
  price: number
}

const goods = (id: string, title: string, picture: string, price: number, pieces: number, ...about: string[]): ExchangeGoods => ({
  id,
  title,
  picture: photo(`${picture}-studio`),
  price,
  pieces,
  about: about.map((text) => `<p>${text}</p>`).join(''),
})

/** The prizes that a shopper can buy for coins, without a draw. */
export const exchangeGoods = [
  goods('201', '明信片套装', '1f48c', 60, 200, '东京、京都、镰仓的四季，12张一套，170克棉纸印刷。'),
  goods('202', '玻璃风铃', '1f390', 120, 30, '江户硝子手工吹制，每一只的花纹和声音都略有不同。', '直径约8厘米，附纸笺和收纳盒。'),
  goods('203', '手帐本', '1f4d4', 160, 12, '布面精装，一日一页，纸张适合钢笔书写。'),
  goods('204', '抹茶碗', '1f375', 240, 5, '美浓烧，窑变釉色，口径约12厘米。', '可用洗碗机清洗，请勿放入微波炉。'),
  goods('205', '毛绒水獭', '1f9a6', 380, 1, '身长45厘米，抱着一枚贝壳。只有一只，送完为止。'),
  goods('206', '签名画集', '1f3a8', 260, 0, '插画家亲笔签名，B5大小，128页。'),
  goods('207', '胶片相机', '1f4f7', 1800, 3, '35毫米旁轴相机，已保养，附皮套和一卷胶卷。', '快门和测光均已测试。'),
]
