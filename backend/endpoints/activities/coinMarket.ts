import * as api from '../../../src/api/activities/coinMarket.ts'
import {
  type CoinPrize,
  type coinPrizeDetail,
  type coinPrizeReceived,
  type coinPrizeSetAddress,
  type coinPrizes,
  prizeSources,
  prizeStatus,
} from '../../../src/api/activities/coinPrizes.ts'
import type * as Catalogue from '../../catalogue/activities/coinPrizes.ts'
import { findEntry, pageOf } from '../../catalogue/lists.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import type { Market } from '../../market.ts'
import { addressesOf, addressOnOrder } from '../../people/account/addresses.ts'
import { coinMarketOf, type Raffle } from '../../people/activities/coinMarket.ts'
import { coinsForFriend, coinsForOrder, coinsOf } from '../../people/activities/coins.ts'
import { type Prize, prizesOf } from '../../people/activities/prizes.ts'
import { portraitUrl } from '../../pictures/urls.ts'

const pageSize = 5

function pageRecord<Item>(all: Item[], page = '1') {
  const { list, hasMore } = pageOf(all, page, pageSize)
  return { data: list, next_page_url: hasMore ? `?page=${Number(page) + 1}` : '' }
}

const goodsRecord = (market: Market, goods: Catalogue.CoinGoods): JsonOf<api.CoinGoods> => ({
  id: goods.id,
  title: goods.title,
  images: [goods.picture],
  stock: coinMarketOf(market).leftOf(goods),
  blocked_stock: coinMarketOf(market).leftOf(goods),
})

const raffleRecord = (
  market: Market,
  { id, title, picture, price, startsAt, endsAt, prizes }: Raffle,
): JsonOf<api.CoinRaffle> => ({
  id,
  title,
  images: [picture],
  price,
  start_time: timeText(startsAt),
  end_time: timeText(endsAt),
  prizes: Object.fromEntries(prizes.map(([level, all]) => [level, all.map((goods) => goodsRecord(market, goods))])),
})

const prizeRecord = ({ id, goods, price, at, status, raffle, level, address, parcel }: Prize): JsonOf<CoinPrize> => ({
  id,
  type: raffle ? prizeSources.won : prizeSources.exchanged,
  status,
  created_at: timeText(at),
  source: raffle ? `${raffle} · ${level}赏` : '柚子市场兑换',
  express_name: parcel && '顺丰速运',
  express_no: parcel,
  addr: address && addressOnOrder(address),
  prize: { title: goods.title, images: [goods.picture], price: String(price), description: goods.about },
})

const lists: Record<string, 'soon' | 'running' | 'over'> = {
  [api.raffleStages.preview]: 'soon',
  [api.raffleStages.ongoing]: 'running',
  [api.raffleStages.ended]: 'over',
}

export const coinMarket: Endpoints = {
  '/Pomel/Raffle/Index': ({ type, page }: FieldsOf<typeof api.coinRaffles>, { market }): ResponseOf<typeof api.coinRaffles> =>
    pageRecord(
      coinMarketOf(market)[findEntry(lists, type) ?? 'running'].map((raffle) => raffleRecord(market, raffle)),
      page,
    ),
  '/Pomel/Raffle/Detail': (
    { activity_id }: FieldsOf<typeof api.coinRaffleDetail>,
    { market },
  ): ResponseOf<typeof api.coinRaffleDetail> => raffleRecord(market, coinMarketOf(market).findRaffleOrRefuse(activity_id)),
  '/Pomel/Raffle': (
    { activity_id }: FieldsOf<typeof api.coinRaffleDraw>,
    { market, user },
  ): ResponseOf<typeof api.coinRaffleDraw> => {
    const all = coinMarketOf(market)
    const { id, level, goods } = all.draw(user, all.findRaffleOrRefuse(activity_id))
    return { level, award: { id }, prize: { title: goods.title, images: [goods.picture] } }
  },

  '/Pomel/Exchange/Index': (_, { market }): { data: ResponseOf<typeof api.coinOffers> } => ({
    data: coinMarketOf(market).goods.map((goods) => ({ ...goodsRecord(market, goods), price: String(goods.price) })),
  }),
  '/Pomel/Exchange/Detail': (
    { prize_id }: FieldsOf<typeof api.coinOfferDetail>,
    { market },
  ): ResponseOf<typeof api.coinOfferDetail> => {
    const { id, title, picture, price, about } = coinMarketOf(market).findGoodsOrRefuse(prize_id)
    return { id, title, images: [picture], price, description: about }
  },
  '/Pomel/Exchange': ({ prize_id }: FieldsOf<typeof api.coinExchange>, { market, user }): ResponseOf<typeof api.coinExchange> =>
    coinMarketOf(market).exchange(user, prize_id).id,

  '/Pomel/Account': (_, { visitor }): ResponseOf<typeof api.coinAccount> | null =>
    visitor ? { user_id: String(visitor.uid), balance: coinsOf(visitor).balance } : null,
  '/Pomel/Account/Record': (_, { user }): ResponseOf<typeof api.coinChanges> =>
    coinsOf(user).changes.map(
      ({ id, at, amount, reason, friend }): JsonOf<api.CoinChange> => ({
        id,
        created_at: timeText(at),
        reward: { text: reason, balance: amount, username: friend },
      }),
    ),
  '/Pomel/Task/Index': (): ResponseOf<typeof api.coinTasks> => [
    { title: '完成一笔订单', reward: coinsForOrder, action: 'vo://mall/main', icon: portraitUrl('1f6cd-sand') },
    { title: '邀请好友', reward: coinsForFriend, icon: portraitUrl('1f48c-sand') },
  ],

  '/Pomel/Award/Index': ({ status, page }: FieldsOf<typeof coinPrizes>, { user }): ResponseOf<typeof coinPrizes> => {
    const prizes = prizesOf(user).all.filter((prize) => status === String(prizeStatus.all) || String(prize.status) === status)
    return pageRecord(prizes.map(prizeRecord), page)
  },
  '/Pomel/Award/Detail': ({ prize_id }: FieldsOf<typeof coinPrizeDetail>, { user }): ResponseOf<typeof coinPrizeDetail> =>
    prizeRecord(prizesOf(user).findOrRefuse(prize_id)),
  '/Pomel/Award/SetAddr': (
    { id, addr_id }: FieldsOf<typeof coinPrizeSetAddress>,
    { user },
  ): ResponseOf<typeof coinPrizeSetAddress> => {
    const prizes = prizesOf(user)
    prizes.claim(prizes.findOrRefuse(id), addressesOf(user).findOrRefuse(addr_id))
  },
  '/Pomel/Award/Received': ({ id }: FieldsOf<typeof coinPrizeReceived>, { user }): ResponseOf<typeof coinPrizeReceived> => {
    const prizes = prizesOf(user)
    prizes.receive(prizes.findOrRefuse(id))
  },
}
