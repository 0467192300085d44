import { showConfirmDialog } from '~/ui/feedback/confirm'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'

/** A payment app that was lost says nothing, so the user is asked. */
export const askWhetherPaid = () =>
  showConfirmDialog({
    title: '正在检查支付结果',
    content: (
      <>
        <GoodsFetchingLoader message="" />
        如果您已在支付应用中付款，请点击“已完成支付”
      </>
    ),
    cancelText: '取消支付',
    confirmText: '已完成支付',
  })
