import type { GoodsTag } from '../../../../src/api/lists/goodsListItem.ts'
import { type FilingStatus, filingStatus } from '../../../../src/api/shipping/codes.ts'
import { canBeFiled, nothingToFile } from '../../../../src/api/shipping/filing.ts'
import { type Filings, filedEverywhere, initialFilings } from '../../../catalogue/freight/filing.ts'
import { randomFrom } from '../../../catalogue/random.ts'
import { type JsonOf, Refusal } from '../../../endpoint.ts'
import type { Orders } from '../Orders.ts'
import { isAvailable, type Order, type OrderItem, type OrderMessage, ownOrder, statusInfoOf } from '../order.ts'

export const filingsOf = (item: OrderItem, order: Order): Filings =>
  item.filings ?? (ownOrder(item, order).options.isFiled ? filedEverywhere : initialFilings(item.goods))

/** Called after a part of the item was thrown away. */
export function fileAgain(item: OrderItem, orders: Orders, isWanted: boolean) {
  item.filings = isWanted ? filingsAtAllPorts(filingStatus.inReview) : {}
  // The item may have been filed as trade meanwhile, so its other filings stay.
  if (isWanted)
    orders.runAfterDays(reviewDays, () => {
      item.filings = { ...item.filings, ...filingsAtAllPorts(filingStatus.passed) }
    })
}

const trade = 'NBHTT_BC'
const ports = ['NBHTT_CC', 'TJHTT_CC']
const filingsAtAllPorts = (state: FilingStatus): Filings => Object.fromEntries(ports.map((code) => [code, state]))

export const portsOf = (line = '') => (line === trade ? [trade] : ports)

export const lowestStatus = (codes: string[], filings: Filings) =>
  Math.min(...codes.map((code) => filings[code] ?? filingStatus.none)) as FilingStatus

interface GoodsToFile {
  pid: string
  /** The name that the shopper proposes for the item. */
  name?: string
}

const reviewDays = 2

/** Whether customs refuse an item until the shopper describes it exactly. */
export const isUnclear = ({ pid }: { pid: string }) => randomFrom(`customs about ${pid}`).percent(17)

export const portsRefusing = (item: OrderItem, order: Order) =>
  Object.entries(filingsOf(item, order)).flatMap(([code, state]) => (state === filingStatus.refused ? code : []))

/** Customs pass all goods that the shopper has described exactly. */
const isRefused = (one: GoodsToFile) => !one.name && isUnclear(one)

const findOrdered = (orders: Orders, { pid }: GoodsToFile) =>
  orders.all.flatMap((order) => order.items.filter((item) => item.goods.pid === pid).map((item) => ({ item, order })))

function canFile(orders: Orders, codes: string[], one: GoodsToFile) {
  return findOrdered(orders, one).some(({ item, order }) => canBeFiled(lowestStatus(codes, filingsOf(item, order))))
}

/** Ports that have passed an item keep it. */
function setFilingStatus(orders: Orders, codes: string[], filedGoods: GoodsToFile[], status: FilingStatus) {
  for (const { item, order } of filedGoods.flatMap((one) => findOrdered(orders, one))) {
    const filings = filingsOf(item, order)
    const changedCodes = codes.filter((code) => filings[code] !== filingStatus.passed)
    item.filings = { ...filings, ...Object.fromEntries(changedCodes.map((code) => [code, status])) }
  }
}

/** Sends one message for each order. */
function tellShopper(orders: Orders, filedGoods: GoodsToFile[], message: OrderMessage) {
  const openOrders = filedGoods.map((one) => findOrdered(orders, one).find(({ order }) => isAvailable(order))?.order)
  for (const order of new Set(openOrders)) if (order) orders.sendMessage(order, message)
}

export function fileGoods(orders: Orders, codes: string[], goodsToFile: GoodsToFile[]) {
  const filedGoods = goodsToFile.filter((one) => canFile(orders, codes, one))
  if (!filedGoods.length) throw new Refusal(nothingToFile, '没有需要备案的商品')
  setFilingStatus(orders, codes, filedGoods, filingStatus.inReview)
  orders.runAfterDays(reviewDays, () => {
    const refusedGoods = filedGoods.filter(isRefused)
    setFilingStatus(orders, codes, refusedGoods, filingStatus.refused)
    tellShopper(orders, refusedGoods, { title: '商品备案未通过', text: '请补充商品信息后重新申请。' })
    const passedGoods = filedGoods.filter((one) => !isRefused(one))
    setFilingStatus(orders, codes, passedGoods, filingStatus.passed)
    tellShopper(orders, passedGoods, { title: '商品备案已通过', text: '可以选择翔澜通专线发货了。' })
  })
}

export function filingTags(item: OrderItem, order: Order): JsonOf<GoodsTag>[] {
  if (!statusInfoOf(order).isOpen || !portsRefusing(item, order).length) return []
  return [
    {
      text: '备案未通过',
      err_msg: '海关未能识别这件商品，请补充品名和规格型号后重新申请备案。',
      fg_color: '#A05D00',
      bg_color: '#FFF1DE',
      button: [{ text: '补充信息', type: 'edit' }],
    },
  ]
}
