import type { GoodsModel } from '~/api/goods'
import { askService } from '~/features/otherApps/customerService'
import { sendUserActionEvent } from '~/stores/statistics'

/** Opens the chat with customer service, and tells it which goods the user looks at. */
export function askCustomerService(goods: GoodsModel) {
  void sendUserActionEvent({ ns: 'goods', mt: 'kefu', ext: goods.pid })
  return askService('商品详情', [{ label: '商品id', key: 'pid', value: goods.pid }], goods)
}
