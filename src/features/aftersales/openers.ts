import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

interface OrderArgs {
  order_sn: string
}

export const openSplitOrderApplyPage = userPage<OrderArgs>(coming('拆单申请'))
export const openSplitOrderAveragePage = userPage<OrderArgs>(coming('平均拆单'))
export const openSplitOrderTaskPage = userPage<OrderArgs>(coming('拆单任务'))

/** Answers true once the discard is paid. */
export const openDiscardApplyPage = userPage<OrderArgs, boolean>(coming('申请弃件'))

export const openReweighPage = userPage<OrderArgs>(coming('重新称重'))
export const openReweighDetailPage = userPage<{ value_add_sn: string }>(coming('称重详情'))

export const openValueAddServiceDetailPage = userPage<OrderArgs>(coming('增值服务明细'))
