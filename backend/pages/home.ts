import { hasPaid } from '../people/standing.ts'
import { entries, heroBanners, news, sections } from './home/entrance.ts'
import { couponRush, endingAuctions, howItWorks, reduced } from './home/offers.ts'
import { seasonNow } from './home/season.ts'
import { byTaste, searches, teaCorner, themeHalls, thingOfTheDay } from './home/themes.ts'
import { sheet } from './parts/cards.ts'
import { dailyCheckIn } from './parts/checkIn.ts'
import { picker, smallPrice } from './parts/goods.ts'
import type { MakePage } from './parts/page.ts'
import { dailyPicks, siteShowcases } from './parts/showcases.ts'

/** Newcomers see what helps them begin, members see what changes every day. */
const home: MakePage = (visitor) => {
  const isNew = !visitor || !hasPaid(visitor)
  const season = seasonNow().name
  const goods = picker()
  const tea = teaCorner(goods)
  const best = thingOfTheDay(goods)
  const sale = reduced(goods, isNew ? smallPrice : undefined)
  const auctions = endingAuctions(goods)
  const { cards: tastes, shelves } = byTaste(goods)
  const cards = isNew
    ? [
        ...heroBanners('newcomer', season, 'shipping', 'beauty'),
        ...sheet(...entries),
        ...howItWorks,
        ...sale,
        ...tea,
        ...auctions,
        ...themeHalls(),
        ...searches,
        ...tastes,
      ]
    : [
        ...heroBanners(season, 'auction', 'camera', 'anime'),
        ...entries,
        news(),
        sections,
        ...sale,
        ...auctions,
        dailyCheckIn,
        ...tea,
        ...themeHalls(),
        ...couponRush(),
        ...best,
        ...sheet(dailyPicks),
        ...sheet(...siteShowcases.slice(0, 1)),
        ...tastes,
      ]
  return { title: '首页', cards, tabs: shelves }
}
export default home
