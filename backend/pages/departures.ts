import dayjs from 'dayjs'
import { isBySea, usualLines } from '../catalogue/freight/lines.ts'
import { now } from '../catalogue/time.ts'
import { heading, paragraph, space } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** Ships leave once a week, planes every other day. */
const departures = { ship: [2], plane: [1, 3, 5] }

/** The next days of departure. They begin tomorrow, since a parcel that is packed today reaches the airport then. */
function nextDepartures(days: number[]) {
  const coming = Array.from({ length: 14 }, (_, day) => dayjs(now()).add(day + 1, 'day'))
  return coming.filter((day) => days.includes(day.day())).slice(0, 3)
}

/** Tells when the next ship or plane of each line leaves. */
const flights: MakePage = () => ({
  title: '航班表',
  cards: [
    paragraph('包裹打包完成后，搭乘最近的一班离开东京。遇到天气或海关检查，出发可能顺延一天。'),
    ...usualLines.flatMap((line) => {
      const next = nextDepartures(isBySea(line) ? departures.ship : departures.plane)
      const dates = next.map((day) => `${day.format('MM-DD')} ${weekdays[day.day()]}`).join(' · ')
      return [heading(line.name), paragraph(dates), paragraph(`出发后${line.days}送达`)]
    }),
    space(30),
  ],
})

export default flights
