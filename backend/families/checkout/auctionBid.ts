import type { auctionGetAuctionBidInfo } from '../../../src/api/checkout/auctionBid.ts'
import type { auctionAuctionBid, auctionAuctionPreview } from '../../../src/api/checkout/checkout.ts'
import type { Family, FieldsOf, Reply } from '../../family.ts'
import { preview, submit } from './making/order.ts'
import { askForBid, fromBid } from './making/purchases.ts'

export const auctionBid: Family = {
  '/Auction/getAuctionBidInfo': (
    fields: FieldsOf<typeof auctionGetAuctionBidInfo>,
    { user },
  ): Reply<typeof auctionGetAuctionBidInfo> => {
    const { key, bid } = askForBid(user, fields)
    return { bid_uniq_key: key, pid: bid.goods.pid, title: bid.goods.nameZh }
  },
  '/Auction/auctionPreview': (fields: FieldsOf<typeof auctionAuctionPreview>, call): Reply<typeof auctionAuctionPreview> =>
    preview(fromBid, fields, call),
  '/Auction/auctionBid': (fields: FieldsOf<typeof auctionAuctionBid>, call): Reply<typeof auctionAuctionBid> =>
    submit(fromBid, fields, call),
}
