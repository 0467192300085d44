import type { GoodsModel } from '~/api/goods'
import { askService } from '~/features/otherApps/customerService'
import { sendUserActionEvent } from '~/stores/statistics'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

export function askCustomerService(goods: GoodsModel, { translation, pictures }: GoodsDetailPageState) {
  void sendUserActionEvent({ ns: 'goods', mt: 'kefu', ext: goods.pid })
  const chatGoods = { ...goods, pname: translation.title, picture: pictures.cover }
  return askService('商品详情', [{ label: '商品id', key: 'pid', value: goods.pid }], chatGoods)
}
