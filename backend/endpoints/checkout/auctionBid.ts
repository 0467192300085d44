import type { auctionGetAuctionBidInfo } from '../../../src/api/checkout/auctionBid.ts'
import type { auctionAuctionBid, auctionAuctionPreview } from '../../../src/api/checkout/checkout.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { preview, submit } from './helpers/order.ts'
import { askForBid, fromBid } from './helpers/purchases.ts'

export const auctionBid: Endpoints = {
  '/Auction/getAuctionBidInfo': (
    fields: FieldsOf<typeof auctionGetAuctionBidInfo>,
    { user },
  ): ResponseOf<typeof auctionGetAuctionBidInfo> => {
    const { key, bid } = askForBid(user, fields)
    return { bid_uniq_key: key, pid: bid.goods.pid, title: bid.goods.nameZh }
  },
  '/Auction/auctionPreview': (fields: FieldsOf<typeof auctionAuctionPreview>, call): ResponseOf<typeof auctionAuctionPreview> =>
    preview(fromBid, fields, call),
  '/Auction/auctionBid': (fields: FieldsOf<typeof auctionAuctionBid>, call): ResponseOf<typeof auctionAuctionBid> =>
    submit(fromBid, fields, call),
}
