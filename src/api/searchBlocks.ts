import { nothing, type Params, post } from './request'

const setBlocked = (thing: 'Goods' | 'Seller') => {
  const block = post<Params, void>(`/UserSearchBlock/block${thing}`, nothing)
  const unblock = post<Params, void>(`/UserSearchBlock/unblock${thing}`, nothing)
  return (blocked: boolean, about: Params) => (blocked ? block : unblock)({ page: blocked ? 1 : 0, ...about })
}
const setGoodsBlocked = setBlocked('Goods')
const setSellerBlocked = setBlocked('Seller')

interface GoodsToBlock {
  pid: string
  pname: string
  pimg: string
  site_id: string
  have_stock: number
  /** May come as it is shown, with commas. */
  price_jp: string
}

/** Keeps one goods out of the user's searches, or lets it in again. */
export const userSearchBlockSetGoodsBlocked = (blocked: boolean, goods: GoodsToBlock) =>
  setGoodsBlocked(blocked, { ...goods, price_jp: goods.price_jp.replaceAll(',', '') })

interface SellerToBlock {
  seller_id?: string
  /** The seller's id on the marketplace. */
  org_seller_id: string
  site_id: string
  name: string
  avatar: string
}

/** Keeps all that a seller sells out of the user's searches, or lets it in again. */
export const userSearchBlockSetSellerBlocked = (blocked: boolean, seller: SellerToBlock) =>
  setSellerBlocked(blocked, { ...seller })
