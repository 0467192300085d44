import { type Skin, skinStatus } from '../../../src/api/content/skins.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Endpoints, JsonOf } from '../../endpoint.ts'
import { skinsFor } from '../../people/rewards/skins.ts'
import { skinLooks } from '../../pictures/drawings/skins.ts'
import { drawingUrl } from '../../pictures/urls.ts'

export const skins: Endpoints = {
  '/Skin/getList': (_, { visitor }) =>
    skinsFor(visitor).map(({ look, state, startsAt, endsAt }): JsonOf<Skin> => {
      const picture = (part: string) => drawingUrl(`skin-${look}-${part}`)
      const header = picture('header')
      return {
        id: look,
        name: skinLooks[look]?.name,
        status: skinStatus[state],
        action: `vo://mall/click?method=receive_skin&params=${look}`,
        on_shelf_time: timeText(startsAt),
        start_time: timeText(startsAt),
        expire_time: timeText(endsAt),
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
