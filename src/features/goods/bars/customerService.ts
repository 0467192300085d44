import type { GoodsModel } from '~/api/goods'
import { askService } from '~/features/otherApps/customerService'
import { sendUserActionEvent } from '~/stores/statistics'
import type { GoodsTranslation } from '../state/GoodsTranslation'

/** Opens the chat with customer service, and tells it which goods the user looks at, by the name that the page shows. */
export function askCustomerService(goods: GoodsModel, { title }: GoodsTranslation) {
  void sendUserActionEvent({ ns: 'goods', mt: 'kefu', ext: goods.pid })
  return askService('商品详情', [{ label: '商品id', key: 'pid', value: goods.pid }], { ...goods, pname: title })
}
