import { orderAddress } from '../account/address'
import { retryIfLost } from '../client/changes'
import {
  type CodeIn,
  jsonToId,
  jsonToPictures,
  jsonToString,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, noContent, onActivityHost, postQuietly } from '../client/request'

/** `all` is only for requesting a list. */
export const prizeStatus = { unclaimed: 0, waiting: 1, sent: 2, toShow: 3, done: 4, all: -1 } as const
export type PrizeStatus = CodeIn<typeof prizeStatus>

export const prizeSources = { exchanged: 1, won: 2 } as const

const coinPrize = record({
  id: jsonToId,
  type: oneOf(prizeSources),
  status: oneOf(prizeStatus),
  created_at: jsonToString,
  /** The name of the raffle in which the prize was won. */
  source: jsonToString,
  express_name: jsonToString,
  express_no: jsonToString,
  addr: orNone(orderAddress),
  prize: record({
    title: jsonToString,
    images: jsonToPictures,
    /** In coins. */
    price: jsonToString,
    /** In HTML. */
    description: jsonToString,
  }),
})
export type CoinPrize = RecordOf<typeof coinPrize>

export const coinPrizes = get<{ status: number; page: number }, { next_page_url: string; data: CoinPrize[] }>(
  '/Pomel/Award/Index',
  required(record({ next_page_url: jsonToString, data: listOf(coinPrize) })),
  onActivityHost,
)
/** `prize_id`: the id of the user's own prize, not of the offer. */
export const coinPrizeDetail = get<{ prize_id: string }, CoinPrize>('/Pomel/Award/Detail', required(coinPrize), onActivityHost)
export const coinPrizeSetAddress = retryIfLost(
  postQuietly<{ id: string; addr_id: string }, void>('/Pomel/Award/SetAddr', noContent, onActivityHost),
)
export const coinPrizeReceived = retryIfLost(
  postQuietly<{ id: string }, void>('/Pomel/Award/Received', noContent, onActivityHost),
)
