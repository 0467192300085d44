import { expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { inMarket } from './catalogue/currentMarket.ts'
import { minute } from './catalogue/time.ts'
import { robotAsk } from './otherApps/robot.ts'
import { isReadyToPack, type Order, type OrderItem } from './people/orders/order.ts'
import { discardFee } from './people/orders/warehouse/discards.ts'
import { paidServicesOf, payForService } from './people/orders/warehouse/services.ts'
import { signInMember, startMockBackEnd } from './testing.ts'

const stopping =
  '取消弃件 我不想扔了 能不能别扔我的鞋盒 弃件可以撤回吗 刚才申请的弃件不要了 弃件点错了 手滑点了弃件怎么办 我要留着盒子不扔了 别丢！'
const validation =
  '鞋盒不要了可以扔吗 弃件多少钱 取消订单 包裹别弄丢了 丢件了怎么办 别人说弃件要500是吗 不想要盒子了扔掉吧 弃件照片在哪'

test('whoever tells customer service in time keeps his goods, and gets the fee back', async () => {
  const market = startMockBackEnd()
  const orders = await signInMember(market)
  const order = orders.all.find((one) => isReadyToPack(one) && one.items.length === 2 && !one.madeBy) as Order
  const { id, count } = order.items[0] as OrderItem
  const discard_data = [{ type: 1, order_goods_id: id, description_list: [{ desc: '', count }] }]
  for (const text of stopping.split(' ')) {
    const fee = discardFee(orders, { order_sn: order.sn, discard_data, need_photo: 0 })
    inMarket(market, () => payForService(fee, orders.shopper))
    for (const other of validation.split(' ')) await robotAsk({ text: other })
    expect(order.hold?.kind).toBe('discard')
    expect(await robotAsk({ text }), text).toEqual([expect.stringContaining('停止弃件')])
  }
  market.ahead += 3 * minute
  await userGetPersonalInfo({})
  expect(order.items[0]).toMatchObject({ count: 1, discards: [] })
  expect(paidServicesOf(order).at(-1)).toMatchObject({ due: { paid: 500 }, returned: { paid: 500 } })
})
