import type { GoodsModel } from '~/api/goods'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

export interface SectionProps {
  goods: GoodsModel
  page: GoodsDetailPageState
}
