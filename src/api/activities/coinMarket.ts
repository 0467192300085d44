import { membersOf } from '../client/parseResponse'
import {
  ifSent,
  jsonToId,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToPictures,
  jsonToString,
  listOf,
  member,
  type Reader,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get, type NoParams, onActivityHost, postQuietly } from '../client/request'

const coinGoods = record({
  id: jsonToId,
  title: jsonToString,
  images: jsonToPictures,
  /** In coins. */
  price: jsonToString,
  /** Pieces that can still be exchanged for coins. */
  stock: jsonToIntOrNone,
  /** Pieces left as prizes of a raffle. */
  blocked_stock: jsonToIntOrNone,
})
export type CoinGoods = RecordOf<typeof coinGoods>

/** The prizes of a raffle by level, in the back end's order: the best first. */
const goodsByLevel: Reader<Map<string, CoinGoods[]>> = (json) =>
  new Map(membersOf(ifSent(jsonToObject)(json) ?? {}).map(([level, goods]) => [level, listOf(coinGoods)(goods)]))

const coinRaffle = record({
  id: jsonToId,
  title: jsonToString,
  images: jsonToPictures,
  start_time: jsonToString,
  end_time: jsonToString,
  /** Price of one draw, in coins. */
  price: jsonToIntOrNone,
  prizes: goodsByLevel,
})
export type CoinRaffle = RecordOf<typeof coinRaffle>

const coinOffer = record({
  id: jsonToId,
  title: jsonToString,
  images: jsonToPictures,
  /** In coins. */
  price: jsonToIntOrNone,
  /** In HTML. */
  description: jsonToString,
})
/** A prize that is bought for coins, not drawn. */
export type CoinOffer = RecordOf<typeof coinOffer>

const coinDraw = record({
  level: jsonToString,
  /** Identifies the won prize in all later requests. */
  award: record({ id: jsonToId }),
  prize: record({ title: jsonToString, images: jsonToPictures }),
})
type CoinDraw = RecordOf<typeof coinDraw>

export const raffleStages = { preview: 2, ongoing: 4, ended: 5 } as const
export type RaffleStage = keyof typeof raffleStages

type Payment = { request_id?: string }

export const coinRaffles = get<{ type: number; page: number }, { next_page_url: string; data: CoinRaffle[] }>(
  '/Pomel/Raffle/Index',
  required(record({ next_page_url: jsonToString, data: listOf(coinRaffle) })),
  onActivityHost,
)
export const coinRaffleDetail = get<{ activity_id: string }, CoinRaffle>(
  '/Pomel/Raffle/Detail',
  required(coinRaffle),
  onActivityHost,
)
export const coinRaffleDraw = postQuietly<{ activity_id: string } & Payment, CoinDraw>(
  '/Pomel/Raffle',
  required(coinDraw),
  onActivityHost,
)

export const coinOffers = get<NoParams, CoinGoods[]>(
  '/Pomel/Exchange/Index',
  required(member('data', listOf(coinGoods))),
  onActivityHost,
)
export const coinOfferDetail = get<{ prize_id: string }, CoinOffer>('/Pomel/Exchange/Detail', required(coinOffer), onActivityHost)
/** Returns the id of the user's prize. */
export const coinExchange = postQuietly<{ prize_id: string } & Payment, string>('/Pomel/Exchange', jsonToId, onActivityHost)

const coinAccountRecord = record({ user_id: jsonToId, balance: jsonToInt })
export type CoinAccount = RecordOf<typeof coinAccountRecord>

const coinTask = record({
  title: jsonToString,
  reward: jsonToIntOrNone,
  /** In-app link. A task without one is to invite friends. */
  action: jsonToString,
  icon: jsonToString,
})
export type CoinTask = RecordOf<typeof coinTask>

const coinChange = record({
  id: jsonToString,
  created_at: jsonToString,
  reward: record({
    text: jsonToString,
    /** Coins earned. Below 0 if spent. */
    balance: jsonToInt,
    /** The invited friend who earned the user these coins. */
    username: jsonToString,
  }),
})
export type CoinChange = RecordOf<typeof coinChange>

/** Undefined if the user isn't signed in. */
export const coinAccount = get<NoParams, CoinAccount | undefined>('/Pomel/Account', ifSent(coinAccountRecord), onActivityHost)
export const coinChanges = get<NoParams, CoinChange[]>('/Pomel/Account/Record', requiredList(listOf(coinChange)), onActivityHost)
export const coinTasks = get<NoParams, CoinTask[]>('/Pomel/Task/Index', requiredList(listOf(coinTask)), onActivityHost)
