/** A kind of goods. Shops of some sites sell it, each for about the price of its item. */
export interface Kind {
  name: string
  nameZh: string
  department: string
  /** Codes of the emojis that its pictures are drawn from. */
  pictures: string[]
  siteIds: string[]
  items: { name: string; nameZh: string; price: number }[]
}

/** Reads a kind from a short text: one item a line, its Japanese name, its Chinese name and its usual price in yen. */
export const kind = (
  department: string,
  name: string,
  nameZh: string,
  pictures: string,
  siteIds: string,
  items: string,
): Kind => ({
  name,
  nameZh,
  department,
  pictures: pictures.split(' '),
  siteIds: siteIds.split(' '),
  items: items
    .trim()
    .split('\n')
    .map((line) => {
      const [itemName = '', itemNameZh = '', price] = line.split('|').map((part) => part.trim())
      return { name: itemName, nameZh: itemNameZh, price: Number(price) }
    }),
})

export const kinds: Kind[] = [
  kind(
    '相机摄影',
    'フィルムカメラ',
    '胶片相机',
    '1f4f7 1f4f8',
    '3 13 1',
    `Nikon FM2 ボディ シルバー | 尼康 FM2 机身 银色 | 38000
     Canon AE-1 Program 50mm F1.4付き | 佳能 AE-1 Program 附50mm F1.4镜头 | 24800`,
  ),
  kind(
    '手表',
    '腕時計',
    '腕表',
    '231a',
    '3 13 2',
    `SEIKO 5 自動巻き 38mm | 精工 5号 自动机械表 38毫米 | 26800
     CASIO G-SHOCK 電波ソーラー | 卡西欧 G-SHOCK 太阳能电波表 | 15800`,
  ),
  kind(
    '玩具手办',
    'ぬいぐるみ',
    '毛绒玩偶',
    '1f9f8',
    '3 1 4',
    `テディベア 30cm モヘア | 泰迪熊 30厘米 马海毛 | 6800
     くまのぬいぐるみ 特大 60cm | 小熊玩偶 特大 60厘米 | 4200`,
  ),
]
