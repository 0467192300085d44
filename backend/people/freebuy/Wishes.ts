import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { isWebUrl } from '../../../src/api/client/isWebUrl.ts'
import { wishIssues } from '../../../src/api/freebuy/codes.ts'
import { currentMarket } from '../../catalogue/currentMarket.ts'
import { findShopByUrl, requestedGoods } from '../../catalogue/freebuy/shopGoods.ts'
import type { Goods } from '../../catalogue/goods.ts'
import type { PurchaseItem } from '../../catalogue/prices/bill.ts'
import { possibleServices } from '../../catalogue/prices/services.ts'
import { findSiteByUrl } from '../../catalogue/sites.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { newId } from '../newId.ts'

export interface WishDescription {
  link: string
  name: string
  /** Size, colour and the like. */
  spec: string
  price: string
  count: number
  picture: string
  source: string
}

export interface Wish extends PurchaseItem {
  id: string
  isTicked: boolean
  source: string
}

const maxWishes = 100

function parsePrice(text: string) {
  const digits = text.normalize('NFKC').replaceAll(',', '').trim()
  const price = /^\d+$/.test(digits) ? Number(digits) : 0
  const issue = wishIssues.price(price)
  if (issue) throw new Refusal(4813, issue)
  return price
}

function assertCount(count: number) {
  const issue = wishIssues.count(Number.isInteger(count) ? count : 0)
  if (issue) throw new Refusal(4814, issue)
}

function shopOrRefuse(link: string) {
  if (!isWebUrl(link)) throw new Refusal(4810, '请粘贴商品页面的完整链接')
  const site = findSiteByUrl(link)
  if (site) throw new Refusal(4811, `${site.cnName}的商品不用申请，请直接搜索购买`)
  const shop = findShopByUrl(link)
  if (!shop) throw new Refusal(4811, '当前站点暂不支持')
  return shop
}

const isSame = (one: Goods, other: Goods) => one.page === other.page && one.size === other.size

export class Wishes {
  /** The latest first. */
  all: Wish[] = []

  findOrRefuse = (id?: string) => this.all.find((wish) => wish.id === id) ?? refuse(4816, '商品已提交或已删除')

  /** The same item with the same options stays one wish. */
  put({ link, name, spec, price, count, picture, source }: WishDescription, id?: string) {
    const shop = shopOrRefuse(link)
    if (!name.trim()) throw new Refusal(4812, '请填写商品名称')
    const texts = { link, name: name.trim(), spec: spec.trim(), price: parsePrice(price), picture }
    assertCount(count)
    const draft = requestedGoods({ ...texts, pid: '' }, shop)
    const same = this.all.find(({ goods }) => isSame(goods, draft))
    const oldWish = id ? this.findOrRefuse(id) : same
    if (!oldWish && this.all.length >= maxWishes) throw new Refusal(4815, `待提交清单最多${maxWishes}种商品`)
    const wish = oldWish ?? this.add({ goods: draft, count, services: noServices, source })
    const goods = { ...draft, pid: this.pidOf(wish) }
    wish.goods = goods
    wish.count = count
    wish.isTicked = true
    wish.services = possibleServices(wish.services, goods)
    currentMarket().requested.set(goods.pid, goods)
    if (same !== wish) this.all = this.all.filter((other) => other !== same)
    return wish
  }

  private add(wish: Omit<Wish, 'id' | 'isTicked'>): Wish {
    const added = { ...wish, id: newId(), isTicked: false }
    this.all = [added, ...this.all]
    return added
  }

  private pidOf = ({ id }: Wish) => `fp${id}`

  /** Puts refused goods back on the wish list, so that the shopper can correct them. Skips those that they have added again. */
  putBack(wishes: Wish[]) {
    for (const { goods, count, services, source } of wishes) {
      if (this.all.some((other) => isSame(other.goods, goods))) continue
      const wish = this.add({ goods, count, services, source })
      wish.goods = { ...goods, pid: this.pidOf(wish) }
      currentMarket().requested.set(wish.goods.pid, wish.goods)
    }
  }

  changeCount(wish: Wish, difference: number) {
    assertCount(wish.count + difference)
    wish.count += difference
  }

  tick(ids: string[], isTicked: boolean) {
    for (const wish of this.all) if (ids.includes(wish.id)) wish.isTicked = isTicked
  }

  remove(ids: string[]) {
    this.all = this.all.filter(({ id }) => !ids.includes(id))
  }
}
