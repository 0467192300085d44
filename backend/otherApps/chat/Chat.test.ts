import { expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { minute } from '../../catalogue/time.ts'
import { isReadyToPack, type Order, type OrderItem } from '../../people/orders/order.ts'
import { discardFee } from '../../people/orders/warehouse/discards.ts'
import { paidServicesOf, payForService } from '../../people/orders/warehouse/services.ts'
import { signInMember, startMockBackEnd, waitUntil } from '../../testing.ts'
import { Chat } from './Chat'

vi.mock(import('~/ui/feedback/confirm'))

async function openChat() {
  const chat = new Chat()
  await waitUntil(() => chat.subjects.value !== undefined)
  return chat
}

test('typed words find the matching question among the first three', async () => {
  startMockBackEnd()
  const chat = await openChat()
  const missed = wanted.filter(([words, question]) => {
    chat.words = words
    return chat.found.length > 3 || !chat.found.some((found) => found.startsWith(question))
  })
  expect(missed).toEqual([])
  for (const words of [
    '你会唱歌吗',
    'refund',
    '可以帮我写作业吗',
    '你多少岁了',
    '怎么做红烧肉',
    '日本天气怎么样',
    'この商品はいつ届きますか',
  ]) {
    chat.words = words
    expect(chat.found).toEqual([])
  }
})

test('customer service names a discard, and cancels it only after a confirmation', async () => {
  const market = startMockBackEnd()
  const orders = await signInMember(market)
  const order = orders.all.find((one) => isReadyToPack(one) && one.items.length === 2 && !one.madeBy) as Order
  const { id, count } = order.items[0] as OrderItem
  const discard_data = [{ type: 2, order_goods_id: id, description_list: [{ desc: '鞋盒', count }] }]
  runInMarket(market, () =>
    payForService(discardFee(orders, { order_sn: order.sn, discard_data, need_photo: 0 }), orders.shopper),
  )
  const chat = await openChat()
  chat.words = '弃件点错了'
  const [question = ''] = chat.found

  vi.mocked(showConfirmDialog).mockResolvedValue(false)
  await chat.ask(question)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: expect.stringContaining('鞋盒 x1') }))
  expect([order.hold?.kind, chat.messages]).toEqual(['discard', []])

  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  await chat.ask(question)
  expect(chat.messages).toMatchObject([{ question, answer: expect.stringContaining('停止弃件') }])
  market.ahead += 3 * minute
  await userGetPersonalInfo({})
  expect(order.items[0]).toMatchObject({ count: 1, discards: [] })
  expect(paidServicesOf(order).at(-1)).toMatchObject({ due: { paid: 500 }, returned: { paid: 500 } })
})

const wanted = [
  ['我的快递怎么还没动', '我的包裹'],
  ['我的东西怎么还没到', '我的包裹'],
  ['快递单号在哪看', '我的包裹'],
  ['从日本到国内一般几天', '多久'],
  ['过关要几天', '多久'],
  ['卖家都三天了还没发货怎么回事', '卖家怎么'],
  ['显示已签收可是我没收到啊！！', '显示已签收'],
  ['包裹丢了谁赔', '显示已签收'],
  ['收到的手办断了怎么办', '收到的商品'],
  ['我订了两双袜子只来了一双', '收到的商品'],
  ['买的是红色寄来的是蓝色', '收到的商品'],
  ['卖家发错货了，要退钱', '收到的商品'],
  ['箱子压扁了', '收到的商品'],
  ['收件人想换成我妈', '能改收货地址'],
  ['我下个月才回国，能先放仓库吗', '仓库能放'],
  ['被海关扣了怎么办', '被海关'],
  ['税', '会不会被税'],
  ['这个还有货吗', '找不到'],
  ['香港能收到吗', '能寄到哪里'],
  ['寄一箱书多少钱', '国际运费'],
  ['除了货款还得给什么钱', '一共'],
  ['日本国内运费谁出', '一共'],
  ['钱怎么还没退给我', '退款什么时候'],
  ['手滑点错了怎么撤回', '能取消'],
  ['衣服穿不了能退吗', '能取消'],
  ['商家取消了订单为什么', '订单为什么'],
  ['我付过款了为什么还在待支付', '付了款'],
  ['能让别人帮忙付款吗', '能用什么付款'],
  ['新人有优惠吗', '优惠券'],
  ['柚子是什么', '柚子币'],
  ['账户里剩的钱能拿出来吗', '余额'],
  ['能不能帮我带两条烟', '哪些商品不能寄'],
  ['能不能再便宜点啊', '能还价'],
  ['可以买酒吗', '哪些商品不能寄'],
  ['腰围多少', '成色'],
  ['鞋子26.5是多少码', '成色'],
  ['别人比我出得高怎么弄', '怎么竞拍'],
  ['买了五样东西想放一个箱子里', '几个订单'],
  ['鞋盒不要了可以扔吗', '能分开寄'],
  ['想加个气泡膜', '怕路上'],
  ['到仓库以后能先给我看看实物吗', '能先看看'],
  ['东西到仓库了下一步干嘛', '入库以后'],
  ['收不到验证码', '怎么登录'],
  ['叫你们经理来', '有人工'],
  ['这个网站正规吗', '有人工'],
  ['刚才申请的弃件不要了', '申请了弃件'],
  ['我不想扔了', '申请了弃件'],
] as const
