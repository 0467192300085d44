import type { Footprint, footPrintGetList } from '../../../src/api/lists/footPrint.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { findSite } from '../../catalogue/sites.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { goodsRecordFor } from '../../people/forShopper.ts'
import { footprintsOf } from '../../people/lists/footprints.ts'

export const footPrint: Endpoints = {
  '/FootPrint/getList': ({ page, count }: FieldsOf<typeof footPrintGetList>, { user }): ResponseOf<typeof footPrintGetList> => ({
    list: pageOf(footprintsOf(user).latestFirst, page, Number(count) || 30).list.map(
      ({ value, at }): JsonOf<Footprint> => ({
        created_at: timeText(at),
        goods: { ...goodsRecordFor(user, value), site_name: findSite(value.siteId)?.cnName },
      }),
    ),
  }),
  '/FootPrint/clearFootPrint': (_, { user }) => footprintsOf(user).clear(),
}
