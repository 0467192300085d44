import { remarkWordings } from './detail/remarks.ts'
import { allGoods, goods } from './goods.ts'
import { departments } from './kinds/index.ts'
import { sellers } from './sellers.ts'

type Pair = readonly [ja: string, zh: string]

const things: Pair[] = departments.flatMap((department) => [
  [department.name, department.nameZh] as const,
  ...department.kinds.flatMap((kind) => [
    [kind.name, kind.nameZh] as const,
    ...kind.products.map((product) => [product.name, product.nameZh] as const),
  ]),
])
const dictionary = new Map<string, string>([
  ...things,
  ...remarkWordings,
  ...sellers.flatMap(({ name, nameZh, introduction, introductionZh }): Pair[] => [
    [name, nameZh],
    [introduction, introductionZh],
  ]),
  ...goods.map(({ name, nameZh }) => [name, nameZh] as const),
])

/** Translates the marketplace's own Japanese texts into Chinese. Any other text stays as it is. */
export function toChinese(text: string) {
  const known = dictionary.get(text.trim())
  if (known) return known
  // Most goods are known only once somebody searches.
  hidden ??= new Map(allGoods().map(({ name, nameZh }) => [name, nameZh]))
  return hidden.get(text.trim()) ?? text
}
let hidden: Map<string, string> | undefined

/** Chinese words that shoppers search for, beside the names of the marketplace's goods, with the Japanese ones. */
const words =
  `相机 カメラ|镜头 レンズ|胶片 フィルム|数码 デジタル|单反 一眼レフ|手办 フィギュア|模型 模型|毛绒 ぬいぐるみ|玩偶 ぬいぐるみ|娃娃 人形
  |手表 腕時計|机械表 機械式腕時計|怀表 懐中時計|戒指 指輪|眼镜 メガネ|真皮 本革|钱包 財布|包包 バッグ|双肩包 リュック|铁壶 鉄瓶|茶壶 急須|茶杯 湯呑み
  |酒杯 ぐい呑み|茶碗 茶碗|碗 茶碗|菜刀 包丁|锅 鍋|游戏机 ゲーム機|手柄 コントローラー|游戏 ゲーム|和服 着物|连衣裙 ワンピース|外套 コート|牛仔裤 デニム|帽子 帽子
  |吉他 ギター|耳机 ヘッドホン|黑胶 レコード|唱片 レコード|口红 リップ|面霜 クリーム|化妆水 化粧水|卡牌 カード|棋 将棋|运动鞋 スニーカー|球鞋 スニーカー
  |靴子 ブーツ|抹茶 抹茶|咖啡 コーヒー|零食 お菓子|拉面 ラーメン|漫画 漫画|画集 画集|杂志 雑誌|花瓶 花瓶|古董 骨董|钢笔 万年筆|圆珠笔 ボールペン
  |手帐 手帳|帐篷 テント|钓鱼 釣り|球拍 ラケット|海报 ポスター|徽章 缶バッジ|吧唧 缶バッジ|周边 グッズ|电脑 パソコン|键盘 キーボード|复古 レトロ|中古 中古
  |限定 限定|昭和 昭和|黑色 黒|白色 白|红色 赤|蓝色 青|粉色 ピンク|银色 シルバー|动漫 アニメ|衣服 服|鞋子 靴|书 本`
    .split('|')
    .map((pair) => pair.trim().split(' ').reverse() as [string, string])

/** The Japanese word for each Chinese one. If a word has several meanings, the first one counts. */
const meanings = new Map([...things, ...words].reverse().map(([ja, zh]) => [zh, ja]))
const known = [...meanings.keys()]
  .sort((a, b) => b.length - a.length)
  .map((word) => word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'))
  .join('|')
const knownWord = new RegExp(known, 'g')
/** Words that are made of nothing but known ones, from blank to blank. The inner group keeps the search for them from trying each word anew. */
const knownWords = new RegExp(`(?<!\\S)(?:(?=(${known}))\\1)+(?!\\S)`, 'g')

/**
 * Puts the words of a Chinese search into Japanese, to show them. A word of which the marketplace knows only a part stays as it is. Nothing
 * when it knows none.
 */
export function toJapanese(text: string) {
  const translated = text.replace(knownWords, (words) => words.replace(knownWord, (word) => meanings.get(word) ?? word))
  return translated === text ? undefined : translated
}
