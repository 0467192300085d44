import type { Skin } from '../../../src/api/content/skins.ts'
import { day, now, timeText } from '../../catalogue/time.ts'
import type { Family, Sent } from '../../family.ts'
import { skinLooks } from '../../pictures/drawings/skins.ts'

/** The skins and how far they are for the user: one owned, one on offer, one still to come. */
const offers = [
  { look: 'sakura', status: 10, starts: -30, ends: 90 },
  { look: 'matcha', status: 30, starts: -10, ends: 60 },
  { look: 'star', status: 20, starts: 12, ends: 100 },
] as const

export const skins: Family = {
  '/Skin/getList': () =>
    offers.map(({ look, status, starts, ends }): Sent<Skin> => {
      const picture = (part: string) => `/picture/skin-${look}-${part}.svg`
      const header = picture('header')
      return {
        id: look,
        name: skinLooks[look]?.name,
        status,
        action: 'vo://mall/vip_detail',
        on_shelf_time: timeText(now() + starts * day),
        start_time: timeText(now() + starts * day),
        expire_time: timeText(now() + ends * day),
        config: {
          img: picture('card'),
          index: header,
          top: header,
          site: header,
          cart: header,
          my: header,
          tabBarConf: {
            backgroundColor: '#FFFFFF',
            color: '#6E6E6E',
            selectedColor: skinLooks[look]?.colours[1],
            items: ['home', 'site', 'cart', 'mine'].map((tab) => ({
              iconPath: picture(tab),
              selectedIconPath: picture(`${tab}-on`),
            })),
          },
        },
      }
    }),
}
