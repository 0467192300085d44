/** Prices are in yen, weights in grams. */
interface Protection {
  name: string
  about: [what: string, why: string]
  price: number
  grams: number
}

export interface Reinforcement extends Protection {
  type: number
  /** The code of an emoji. */
  icon: string
  /** The type of another reinforcement that this one requires. */
  goesWith?: number
  /** The least that the parcel must weigh. */
  from?: number
}

/** The types of the reinforcements. */
export const packings = { plain: 1, bubbleWrap: 2, strongBox: 3, corners: 31, waterproofBag: 32, woodenFrame: 4 }

export const reinforcements: Reinforcement[] = [
  {
    type: packings.plain,
    name: '普通打包',
    icon: '1f4e6',
    about: ['按商品大小选用合适的纸箱，并填充空隙', '适合衣物、书籍等不怕挤压的商品'],
    price: 0,
    grams: 0,
  },
  {
    type: packings.bubbleWrap,
    name: '气泡膜加固',
    icon: '1fae7',
    about: ['每件商品单独包裹气泡膜', '适合手办、餐具和小型电器'],
    price: 300,
    grams: 60,
  },
  {
    type: packings.strongBox,
    name: '加厚纸箱',
    icon: '1f6e1',
    about: ['换用五层瓦楞纸箱，接缝处加贴胶带', '适合较重或怕压的商品'],
    price: 480,
    grams: 200,
  },
  {
    type: packings.corners,
    name: '四角护角',
    icon: '1f4d0',
    about: ['纸箱四角加装护角', '减少搬运时的磕碰'],
    price: 120,
    grams: 40,
    goesWith: packings.strongBox,
  },
  {
    type: packings.waterproofBag,
    name: '防水袋',
    icon: '2614',
    about: ['商品装入防水袋后再装箱', '适合书籍、纸制品和衣物'],
    price: 80,
    grams: 20,
    goesWith: packings.strongBox,
  },
  {
    type: packings.woodenFrame,
    name: '木架加固',
    icon: '1fab5',
    about: ['纸箱外加钉木架', '适合陶瓷、玻璃等易碎的重物'],
    price: 1800,
    grams: 1500,
    from: 5000,
  },
]

export const objectionToPacking = ({ from = 0, name }: Reinforcement, grams: number) =>
  grams < from ? `包裹满${from / 1000}kg才能使用${name}` : ''

/** Returns nothing if the types can't be combined. */
export function parsePacking(types: string, grams: number): number[] | undefined {
  const chosen = reinforcements.filter(({ type }) => types.split(',').includes(String(type)))
  const [main, ...more] = chosen.filter(({ goesWith }) => !goesWith)
  if (!main || more.length || objectionToPacking(main, grams)) return undefined
  const added = chosen.filter(({ goesWith }) => goesWith)
  return added.every(({ goesWith }) => goesWith === main.type) ? [main, ...added].map(({ type }) => type) : undefined
}

/** Filling that protects the items in a box. Each piece is paid for. */
export interface Material extends Protection {
  code: string
}

export const materials: Material[] = [
  {
    code: 'cushion',
    name: '气泡柱',
    about: ['充气柱卡在商品与箱壁之间', '适合相机、手办等怕震动的商品'],
    price: 40,
    grams: 15,
  },
  {
    code: 'paper',
    name: '牛皮纸',
    about: ['揉成团填满箱内空隙', '适合书籍、餐具，可以回收'],
    price: 60,
    grams: 50,
  },
  {
    code: 'foam',
    name: '珍珠棉',
    about: ['按商品形状裁切，固定在箱内', '适合陶瓷、玻璃和镜头'],
    price: 120,
    grams: 80,
  },
]
