import type { GoodsTag } from '../../../../src/api/lists/goodsListItem.ts'
import { orderStatus } from '../../../../src/api/orders/status.ts'
import { nothingToFile } from '../../../../src/api/shipping/filing.ts'
import { chanceOf } from '../../../catalogue/chance.ts'
import { type Filing, type Filings, filedBefore, filedEverywhere, filing } from '../../../catalogue/freight/filing.ts'
import { Refusal, type Sent } from '../../../family.ts'
import type { Orders } from '../Orders.ts'
import { isFree, type News, type Order, type OrderItem, statusOf } from '../order.ts'

/** What customs know of a goods in an order. */
export const filingsOf = ({ goods, filings }: OrderItem, { options }: Order): Filings =>
  filings ?? (options.isFiled ? filedEverywhere : filedBefore(goods))

/** Customs don't know a goods any more from which something was taken away. Where that is wanted, they look at it anew, and let it in. */
export function fileAgain(item: OrderItem, orders: Orders, isWanted: boolean) {
  item.filings = isWanted ? atPorts(filing.inReview) : {}
  // Adds to the filings that the goods has by then, since it may have been filed as trade meanwhile.
  if (isWanted) orders.later(reviewDays, () => Object.assign(item, { filings: { ...item.filings, ...atPorts(filing.passed) } }))
}

const trade = 'NBHTT_BC'
const ports = ['NBHTT_CC', 'TJHTT_CC']
const atPorts = (state: Filing): Filings => Object.fromEntries(ports.map((code) => [code, state]))

/** A line stands for all of its ports. */
export const portsOf = (line = '') => (line === trade ? [trade] : ports)

/** The least that is known of a goods at all these ports. */
export const stateAt = (codes: string[], filings: Filings) =>
  Math.min(...codes.map((code) => filings[code] ?? filing.none)) as Filing

const canBeFiled = (state: Filing) => state === filing.none || state === filing.refused

interface Filed {
  pid: string
  /** What the shopper would call it. */
  name?: string
}

const reviewDays = 2

/** Where the customs have sent a goods back. */
export const refusedAt = (item: OrderItem, order: Order) =>
  Object.entries(filingsOf(item, order)).flatMap(([code, state]) => (state === filing.refused ? code : []))

/** Asks the customs about goods at all these ports. Those who can tell exactly what a goods is are not sent back. */
export function fileGoods(orders: Orders, codes: string[], asked: Filed[]) {
  const holding = ({ pid }: Filed) =>
    orders.all.flatMap((order) => order.items.filter((item) => item.goods.pid === pid).map((item) => ({ item, order })))
  const open = asked.filter((one) => holding(one).some(({ item, order }) => canBeFiled(stateAt(codes, filingsOf(item, order)))))
  if (!open.length) throw new Refusal(nothingToFile, '没有需要备案的商品')
  const set = (one: Filed, state: Filing) => {
    for (const { item, order } of holding(one)) {
      const known = filingsOf(item, order)
      const changed = codes.filter((code) => known[code] !== filing.passed).map((code) => [code, state])
      item.filings = { ...known, ...Object.fromEntries(changed) }
    }
  }
  for (const one of open) set(one, filing.inReview)
  orders.later(reviewDays, () => {
    const isRefused = ({ pid, name }: Filed) => !name && chanceOf(`customs about ${pid}`).percent(17)
    const decide = (decided: Filed[], state: Filing, news: News) => {
      for (const one of decided) set(one, state)
      const told = new Set(decided.flatMap((one) => holding(one).find(({ order }) => isFree(order))?.order ?? []))
      for (const order of told) orders.tell(order, news)
    }
    decide(open.filter(isRefused), filing.refused, { title: '商品备案未通过', text: '请补充商品信息后重新申请。' })
    decide(
      open.filter((one) => !isRefused(one)),
      filing.passed,
      { title: '商品备案已通过', text: '可以选择翔澜通专线发货了。' },
    )
  })
}

/** What the shopper is to do so that customs let a goods in, as long as its way home is open. */
export function filingOf(item: OrderItem, order: Order): Sent<GoodsTag>[] {
  const isOnItsWay = (statusOf(order) ?? orderStatus.unpaid) > orderStatus.stored
  if (isOnItsWay || !refusedAt(item, order).length) return []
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
