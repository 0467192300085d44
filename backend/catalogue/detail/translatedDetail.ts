import type { GoodsDescription } from '../../../src/api/goods/description.ts'
import type { JsonOf } from '../../endpoint.ts'
import type { Goods } from '../goods.ts'
import { goodsDetail, spuInfo } from './detail.ts'
import { baseInfoOf } from './fees.ts'
import { sampleOf } from './samples/index.ts'
import { sizeChart } from './sizeChart.ts'

/** The AI host translates the long text. */
export function translatedDetail(goods: Goods, feeShare?: number): JsonOf<GoodsDescription> {
  return {
    pname: goods.nameZh,
    base_info: Object.fromEntries(baseInfoOf(goods, true)),
    introduce_group: goodsDetail(goods, feeShare).introduce_group,
    others: { size_info: sizeChart(goods) },
    spu_info: spuInfo(goods),
    ...sampleOf(goods)?.inChinese?.(goods),
  }
}

export const translatedOptions = {
  ギフト包装: '礼品包装',
  希望しない: '不需要',
  希望する: '需要',
  '名入れ（20文字まで）': '刻字（最多20个字）',
  のし: '礼签',
  なし: '不需要',
  内のし: '内礼签',
  外のし: '外礼签',
  同梱品: '随附物品',
  カード: '卡片',
  保証書: '保修卡',
  紙袋: '纸袋',
}
