import { portraitUrl } from '../../pictures/urls.ts'
export interface Buyer {
  uid: number
  nickname: string
  avatar: string
  level: number
  shareCount: number
}

const people: [nickname: string, face: string, level: number, shareCount: number][] = [
  ['橘子汽水', '1f34a-mint', 3, 12],
  ['今天也没早睡', '1f989-sky', 2, 5],
  ['阿澄的小货架', '1f431-sand', 5, 48],
  ['胶片与猫', '1f42f-blush', 4, 21],
  ['不吃香菜', '1f33f-mint', 1, 2],
  ['南山南', '1f5fb-sky', 3, 9],
  ['模型仓鼠', '1f439-sand', 6, 73],
  ['小满', '1f33c-blush', 2, 4],
  ['Kevin在大阪', '1f43b-sky', 4, 30],
  ['麦子酱', '1f33e-sand', 3, 14],
  ['周末去露营', 'tent-mint', 2, 7],
  ['一只柴', '1f436-sand', 5, 36],
  ['半糖去冰', '1f9cb-blush', 1, 1],
  ['老唱片研究所', 'lp_jazz-sand', 6, 88],
  ['星星贩卖机', '1f31f-sky', 3, 16],
  ['陈皮话梅', '1f352-blush', 2, 6],
  ['山茶与鹿', '1f98c-mint', 4, 25],
  ['谷子仓库管理员', '1f430-sky', 5, 52],
  ['码农下班了', '1f43c-mint', 2, 3],
  ['七月的风铃', 'furin-sky', 3, 11],
]

export const buyers = people.map(
  ([nickname, face, level, shareCount], index): Buyer => ({
    uid: 20_000_000 + index * 7919,
    nickname,
    avatar: portraitUrl(face),
    level,
    shareCount,
  }),
)
