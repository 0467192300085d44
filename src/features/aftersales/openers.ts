import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

interface OrderArgs {
  orderSn: string
}

export const openSplitOrderApplyPage = page<OrderArgs>(coming('拆单申请'))
export const openSplitOrderAveragePage = page<OrderArgs>(coming('平均拆单'))
export const openSplitOrderTaskPage = page<OrderArgs>(coming('拆单任务'))

/** Answers true once the discard is paid. */
export const openDiscardApplyPage = page<OrderArgs, boolean>(coming('申请弃件'))

export const openReweighPage = page<OrderArgs>(coming('重新称重'))
export const openReweighDetailPage = page<{ valueAddSn: string }>(coming('称重详情'))

export const openValueAddServiceDetailPage = page<OrderArgs>(coming('增值服务明细'))
