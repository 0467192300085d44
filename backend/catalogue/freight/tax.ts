import { quantityStepOf } from '../amounts.ts'
import { priceNow } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { watches } from '../kinds/accessories.ts'
import { beauty } from '../kinds/beauty.ts'
import type { Department } from '../kinds/index.ts'
import { books } from '../kinds/media.ts'
import { sum } from '../lists.ts'
import { totalPrice, toYuan } from '../prices/money.ts'
import { type Duty, lines } from './lines.ts'

interface TaxCategory {
  /** The eight digits of the category for private parcels. */
  postNumber: string
  /** The ten digits of the category for trade. */
  tradeNumber: string
  name: string
  nameEn: string
  /** The duty in percent of the price. */
  rate: number
}

const category = (postNumber: string, tradeNumber: string, name: string, nameEn: string, rate = 13): TaxCategory => ({
  postNumber,
  tradeNumber,
  name,
  nameEn,
  rate,
})

const ofDepartment: Record<Department['nameZh'], TaxCategory> = {
  相机摄影: category('16010000', '8525890000', '摄影设备', 'Photographic equipment', 20),
  手办模型: category('20030100', '9503006000', '模型、手办', 'Figures and models'),
  腕表首饰: category('07010200', '9102110000', '手表、首饰', 'Watches and jewellery', 20),
  箱包: category('06010000', '4202220000', '箱包', 'Bags and luggage', 20),
  厨房器皿: category('11010000', '7323930000', '厨房用具', 'Kitchenware'),
  游戏: category('20020200', '9504500000', '游戏机、游戏软件', 'Video games'),
  服饰: category('04010000', '6109100000', '服装、配饰', 'Clothing', 20),
  乐器音响: category('22010000', '9207100000', '乐器、音像制品', 'Musical instruments and audio'),
  玩偶玩具: category('20020100', '9503002100', '玩具', 'Toys'),
  美妆个护: category('09020000', '3304990000', '护肤、洗护用品', 'Skin and body care', 20),
  卡牌桌游: category('20020300', '9504400000', '纸牌、棋类', 'Cards and board games'),
  鞋靴: category('06020000', '6403990000', '鞋靴', 'Footwear', 20),
  茶点零食: category('01010000', '1905310000', '食品、饮料', 'Food and drinks'),
  漫画书籍: category('19010000', '4901990000', '书报、刊物', 'Books and magazines'),
  古董工艺: category('27010000', '6913900000', '工艺摆件', 'Craftwork'),
  文具: category('20010000', '9608100000', '文具用品', 'Stationery'),
  户外运动: category('23020000', '9506990000', '运动用品', 'Sporting goods', 20),
  动漫周边: category('20030200', '3926400000', '动漫周边', 'Anime merchandise'),
  家电数码: category('18010000', '8543709900', '家用电器、电脑', 'Home electronics', 20),
}

const luxury = category('07010100', '7113191900', '高档手表、贵重首饰、高档化妆品', 'Luxury watches, jewellery and cosmetics', 50)
const luxuryFrom = 50_000

export const taxCategories = [...Object.values(ofDepartment), luxury]

export function taxCategoryOf({ kind: { department } }: Goods, price: number): TaxCategory {
  const isLuxury = price >= luxuryFrom && (department === watches || department === beauty)
  return isLuxury ? luxury : ofDepartment[department.nameZh]
}

export function taxNumberOf(goods: Goods, price: number, duty: Duty) {
  const { postNumber, tradeNumber } = taxCategoryOf(goods, price)
  return duty === 'trade' ? tradeNumber : postNumber
}

/** `price` is that of one piece. */
export interface DeclaredItem {
  goods: Goods
  count: number
  price: number
}

/** In yen. */
export function postDuty({ goods, count, price }: DeclaredItem, duty: Duty = 'post') {
  const { rate } = taxCategoryOf(goods, price)
  const isFree = duty === 'books' && goods.kind.department === books
  return isFree ? 0 : Math.round((price * count * rate) / 100)
}

/** Private parcels are exempt from a duty below this amount, in yuan. */
export const dutyFreeBelow = 50
const neverFree = lines.filter(({ duty }) => duty === 'trade').map(({ name }) => name)
export const dutyFreeText = `税金低于${dutyFreeBelow}元的包裹免征，${neverFree.join('、')}除外`
const tradeRate = 9.1

/** In yen. */
export function dutyOn(items: DeclaredItem[], duty: Duty, freight: number) {
  if (duty === 'onArrival') return 0
  if (duty === 'trade') return Math.round(((totalPrice(items) + freight) * tradeRate) / 100)
  const due = sum(items.map((each) => postDuty(each, duty)))
  return toYuan(due) < dutyFreeBelow ? 0 : due
}

/** Amounts are in yen. */
export interface DutyShare {
  worth: number
  /** In percent. */
  rate: number
  yen: number
  /** The duty without exemptions. */
  fullDuty: number
}

export function dutyShares(items: DeclaredItem[], duty: Duty, freight: number): DutyShare[] {
  const totalDuty = dutyOn(items, duty, freight)
  if (duty === 'trade') return tradeShares(items, totalDuty, freight)
  return items.map((item) => postShare(item, duty, totalDuty === 0))
}

function postShare(item: DeclaredItem, duty: Duty, isExempt: boolean): DutyShare {
  const yen = postDuty(item, duty)
  const fullDuty = postDuty(item)
  const rate = fullDuty && !yen ? 0 : taxCategoryOf(item.goods, item.price).rate
  return { worth: item.price * item.count, rate, yen: isExempt ? 0 : yen, fullDuty }
}

/** The last item takes the rounding difference, so that the shares add up. */
function tradeShares(items: DeclaredItem[], totalDuty: number, freight: number): DutyShare[] {
  const goodsPrice = totalPrice(items)
  let [freightLeft, dutyLeft] = [freight, totalDuty]
  return items.map(({ price, count }, index) => {
    const isLast = index === items.length - 1
    const ownFreight = isLast ? freightLeft : Math.round((freight * price * count) / goodsPrice)
    const worth = price * count + ownFreight
    const yen = isLast ? dutyLeft : Math.round((worth * tradeRate) / 100)
    freightLeft -= ownFreight
    dutyLeft -= yen
    return { worth, rate: tradeRate, yen, fullDuty: yen }
  })
}

export const smallestDeclaration = (goods: Goods): DeclaredItem => ({
  goods,
  count: quantityStepOf(goods),
  price: priceNow(goods),
})

export const estimatedDuty = (goods: Goods) => dutyOn([smallestDeclaration(goods)], 'post', 0)
