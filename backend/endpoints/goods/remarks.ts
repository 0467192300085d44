import { type Fame, fames } from '../../../src/api/goods/codes.ts'
import type { getComments, postGetThirdGoodsAskList } from '../../../src/api/goods/remarks.ts'
import { remarkRecord, remarksOn } from '../../catalogue/detail/remarks.ts'
import { findEntry, pageOf } from '../../catalogue/lists.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { questionPage } from '../../people/sellerMessages.ts'
import { goodsOrRefuse } from './goods.ts'

const scoresOf: Record<Fame, (score: number) => boolean> = {
  [fames.good]: (score) => score >= 4,
  [fames.fair]: (score) => score === 3,
  [fames.bad]: (score) => score <= 2,
}

export const remarks: Endpoints = {
  '/Post/getThirdCommentList': ({ pid, page, page_size, fame, image_flag }: FieldsOf<typeof getComments>) => {
    const goods = goodsOrRefuse(pid)
    const fits = findEntry(scoresOf, fame)
    const found = remarksOn(goods).filter(({ score, images }) => (!fits || fits(score)) && (image_flag !== '1' || images.length))
    const { list, hasMore } = pageOf(found, page, Number(page_size) || 10)
    return {
      total: found.length,
      has_next: hasMore,
      last_id: String(list.at(-1)?.id ?? ''),
      list: list.map((remark) => remarkRecord(remark, goods)),
    }
  },
  '/Post/getThirdGoodsAskList': (
    { pid, page }: FieldsOf<typeof postGetThirdGoodsAskList>,
    { visitor },
  ): ResponseOf<typeof postGetThirdGoodsAskList> => questionPage(goodsOrRefuse(pid), visitor, page),
}
