import type { Footprint, footPrintGetList } from '../../../src/api/lists/footPrint.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { findSite } from '../../catalogue/sites.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, ResponseOf, Sent } from '../../endpoint.ts'
import { goodsRecordFor } from '../../people/forShopper.ts'
import { footprintsOf } from '../../people/lists/footprints.ts'

export const footPrint: Endpoints = {
  '/FootPrint/getList': ({ page, count }: FieldsOf<typeof footPrintGetList>, { user }): ResponseOf<typeof footPrintGetList> => ({
    list: pageOf(footprintsOf(user).latestFirst, page, Number(count) || 30).list.map(
      ({ thing, at }): Sent<Footprint> => ({
        created_at: timeText(at),
        goods: { ...goodsRecordFor(user, thing), site_name: findSite(thing.siteId)?.cnName },
      }),
    ),
  }),
  '/FootPrint/clearFootPrint': (_, { user }) => footprintsOf(user).clear(),
}
