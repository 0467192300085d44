import { daysText, isBySea, usualLines } from '../catalogue/freight/lines.ts'
import { dateText, day, now } from '../catalogue/time.ts'
import { article } from './parts/article.ts'
import type { MakePage } from './parts/page.ts'

const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** Weekdays on which ships and planes leave, from 0 for Sunday. */
const departures = { ship: [2], plane: [1, 3, 5] }

/** They begin tomorrow, since a parcel that is packed today reaches the airport then. */
function nextDepartures(days: number[]) {
  const coming = Array.from({ length: 14 }, (_, index) => new Date(dateText(now() + (index + 1) * day)))
  return coming.filter((date) => days.includes(date.getUTCDay())).slice(0, 3)
}

const flights: MakePage = (visitor) =>
  article('航班表', {
    包裹打包完成后: '搭乘最近的一班离开东京。遇到天气或海关检查，出发可能顺延一天。',
    最近的班次: usualLines.map((line) => {
      const next = nextDepartures(isBySea(line) ? departures.ship : departures.plane)
      const dates = next.map((date) => `${date.toISOString().slice(5, 10)} ${weekdays[date.getUTCDay()]}`)
      return { icon: isBySea(line) ? '1f6a2' : '2708', name: line.name, aside: `${daysText(line)}送达`, about: dates.join(' · ') }
    }),
  })(visitor)

export default flights
