/** One way of making a parcel stronger. Prices are in yen, weights in grams. */
export interface Reinforcement {
  type: number
  name: string
  price: number
  grams: number
  /** Only together with that one. */
  goesWith?: number
  /** Only for parcels that weigh as much without it. */
  from?: number
}

export const plainPacking = 1
export const bubbleWrap = 2

export const reinforcements: Reinforcement[] = [
  { type: plainPacking, name: '普通打包', price: 0, grams: 0 },
  { type: bubbleWrap, name: '气泡膜加固', price: 300, grams: 60 },
  { type: 3, name: '加厚纸箱', price: 480, grams: 200 },
  { type: 31, name: '四角护角', price: 120, grams: 40, goesWith: 3 },
  { type: 32, name: '防水袋', price: 80, grams: 20, goesWith: 3 },
  { type: 4, name: '木架加固', price: 1800, grams: 1500, from: 5000 },
]

/** What else fills a box, piece by piece. */
export interface Material {
  code: string
  name: string
  price: number
  grams: number
}

export const materials: Material[] = [
  { code: 'cushion', name: '气泡柱', price: 40, grams: 15 },
  { code: 'paper', name: '牛皮纸', price: 60, grams: 50 },
  { code: 'foam', name: '珍珠棉', price: 120, grams: 80 },
]
