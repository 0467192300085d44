import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { pointsFor, yenForPoint } from '../../catalogue/activities/pointsFor.ts'
import { embargo } from '../../catalogue/freight/embargo.ts'
import { daysHome, daysToBuy, daysToWarehouse } from '../../catalogue/freight/journey.ts'
import { isDeclared, usualLines } from '../../catalogue/freight/lines.ts'
import { dutyFreeBelow } from '../../catalogue/freight/tax.ts'
import { storageText } from '../../catalogue/membership/privileges.ts'
import { messagePrice } from '../../catalogue/prices/bill.ts'
import { coupons } from '../../catalogue/prices/coupons.ts'
import { usualFee } from '../../catalogue/prices/fees.ts'
import { exchangeRate, inYen } from '../../catalogue/prices/money.ts'
import { services, servicesOfKind } from '../../catalogue/prices/services.ts'
import { demoCaptcha } from '../../people/account/phones.ts'

const listed = (names: string[]) => names.join('、')
const withPrice = ({ title, price }: (typeof services)[number]) => `“${title}”（${inYen(price)}）`
const service = (name: string) => listed(services.filter(({ title }) => title === name).map(withPrice))

const checkInPoints = checkInRewards.filter((reward) => reward !== 'coupon')
const newcomersCoupons = coupons
  .filter(({ isForNewcomers }) => isForNewcomers)
  .map(({ name, value }) => `${inYen(value)}的“${name}”券`)
const lineNames = (fits: (line: (typeof usualLines)[number]) => boolean) =>
  listed(usualLines.filter(fits).map(({ name }) => name))
const [firstLine] = usualLines.map(({ name, first, next }) => `${name}首重500g ${inYen(first)}，每加500g ${inYen(next)}`)

const isDemonstration = '这是演示用的市集'
const askTheSeller = `成色、尺码等以商品页上的照片和说明为准。还想知道什么，可以点商品页的“我要留言”问卖家，每条${inYen(messagePrice)}。`

/** What the robot says to each topic that shoppers ask about. */
export const answers = {
  // Finding and buying
  怎么买: `搜到喜欢的商品，点“立即购买”付款，我们会在${daysToBuy}天内向卖家买下。商品到东京仓后，在“我的－已入库”里点“选择邮寄方式”，就能寄回国。`,
  链接: '煤炉、雅虎日拍等合作站点的商品，直接搜名称就能买。其他日本网店的，复制商品的链接，粘贴到首页的搜索框里，就能申请代购，比如：\nhttps://kojika-gama.test/items/1',
  找商品:
    '可以换个说法搜索，或在首页点“以图搜图”，用照片找同款。暂时没有的，在搜索结果里点“煤炉”或“雅虎日拍”，再点右边的“订阅新品”，上新时会通知您。',
  还价: '卖家接受还价时，商品页底部有“还价”，点开就能看到最低可以出多少，每件商品只能申请一次。没有这个按钮的商品不能还价。',
  真假: `商品由日本站点上的卖家出售，我们不能保证每一件都是正品。不放心的话，在订单上点“追加增值服务”，选${service('安心鉴定')}，由日本的鉴定机构检查。`,
  成色: askTheSeller,
  商品: askTheSeller,
  翻译: '商品页是日文时，点右上角的“翻译”，就能看到中文。这是自动翻译，内容仅供参考。',
  竞拍: '在商品页点“出价竞拍”并付款，我们替您出价。被人超过或没有得标，款项都会退回。还没被超过时，可以在“我的－竞拍中”里点“取消出价”；得标以后就不能取消了。',
  违禁品: `这些商品不能寄回国，请不要下单：\n${Object.entries(embargo)
    .map(([kind, things]) => `${kind}：${things}`)
    .join('\n')}`,
  // Money
  费用: '下单时付商品价格、手续费和日本国内运费，寄回国前再付国际运费，可能还有关税。点商品页的“运费预估”，可以先算出大概要多少。',
  手续费: `手续费是${usualFee}，付款前会列在账单里。`,
  运费: `国际运费在入库后按重量计算，比如${firstLine}。点商品页的“运费预估”，可以先算一算；几个订单“合单发货”，首重只付一次。`,
  关税: `税金低于${dutyFreeBelow}元的包裹免征关税（${lineNames(({ duty }) => duty === 'trade')}除外）。超过时由您承担，在“选择邮寄方式”里和运费一起列出；走${lineNames((line) => !isDeclared(line))}的，到货时由海关核定。`,
  汇率: `现在100日元约${(exchangeRate * 100).toFixed(2)}元人民币，按付款时的汇率折算。`,
  支付: '可以用微信支付、支付宝，或选“好友帮付”请朋友付款。余额可以付手续费和运费，不能付商品价格。',
  付款异常: '付款后订单会自动更新。仍然显示“待支付”时，打开订单点“去支付”就行：已经付过的，不会再扣一次。',
  优惠券: `在首页点“领券中心”可以领券，新人有${listed(newcomersCoupons)}。领到的券在“我的－我的优惠券”里，点券上的说明，可以看到怎样才能用。`,
  余额: '在“我的”里点“余额”，再点“充值”。余额可以付手续费、增值服务和运费，不能付商品价格；用不完的，在同一页点“申请退款”。',
  积分: `每天签到得${Math.min(...checkInPoints)}至${Math.max(...checkInPoints)}积分，每消费${yenForPoint}日元得1积分，晒单得${pointsFor.post}积分。付国际运费时，1积分抵1日元。明细在“我的－我的积分”里。`,
  发票: '我们不开发票。每一笔费用都列在订单详情里。',
  // After the purchase
  取消: '还没付款的订单点“取消订单”。付了款、我们还没向卖家买下的，点“申请退款”，款项马上原路退回；买下以后就不能取消了。',
  退货: '我们向卖家买下以后，商品不能退换。还没买下的，在订单上点“申请退款”；到了东京仓才发现有问题的，点“开箱照片”里的“异常问题反馈”，我们会去问卖家。',
  退款: '我们向卖家买下之前，都可以在订单上点“申请退款”。款项马上原路退回：微信或支付宝付的退到那里，余额付的退回余额。打开订单，可以看到退了多少。',
  卖家取消:
    '卖家缺货、商品先被别人买走，或者过了付款时限，订单就会取消，已付的款项全额原路退回。可以在首页点“以图搜图”，再找找同款。',
  卖家发货: `我们在付款后${daysToBuy}天内向卖家买下，卖家寄到东京仓一般需要${daysToWarehouse}，节假日会慢一些。入库后会发消息给您；打开订单，也能看到走到了哪一步。`,
  时效: `付款后${daysToBuy}天内我们向卖家买下，卖家寄到东京仓一般需要${daysToWarehouse}。您点“选择邮寄方式”寄出后，空运${daysHome}到家，每条线路上都写着天数。`,
  物流: '在“我的－待收货”里点“查看物流”，就能看到包裹每一步的进度。还没寄回国的订单，打开订单就能看到走到了哪里。',
  没收到: `请先在“我的－待收货”里点“查看物流”，看看包裹到了哪里，也问问家人和驿站。显示已送达却没有的，点同一页上的“开箱照片”，再点“异常问题反馈”：买了稳途护PLUS或保价的，按商品价格赔付。`,
  寄到哪里: '中国大陆、香港、澳门和台湾都能寄到，在“我的－收货地址”里选好地区就行。其他国家和地区暂时寄不到。',
  改地址: '包裹开始打包前都可以改：打开订单，点上面的收货地址，再选一个或添加新的。以后常用的地址，在“我的－收货地址”里修改。',
  确认收货: '收到包裹、检查无误后，在“我的－待收货”里点“确认收货”。一直没点的，过些天会自动确认。',
  // In the warehouse
  商品问题: `商品还在东京仓的，打开订单，点商品下的“开箱照片”，再点“异常问题反馈”：写明哪里不对，勾选有问题的照片，我们会去问卖家。已经寄到家的也在那里反馈：路上丢失或损坏的，买了稳途护PLUS或保价，就按商品价格赔付。`,
  合单: '在“我的－已入库”里点“合单发货”，勾选要一起寄的订单。几个订单装进一个包裹，首重只付一次。',
  寄回国: `在“我的－已入库”里点“选择邮寄方式”，比较各条线路的价格和天数，付了运费就会打包寄出。空运${daysHome}到家，海运便宜但慢。`,
  保管: `东京仓免费保管${storageText}。到期还没寄出的商品会被销毁，款项也不退，所以请及时点“选择邮寄方式”。`,
  东京仓: '卖家把商品寄到我们在日本的东京仓，入库后再寄到您的收货地址。东京仓全年无休，仓库地址不用您填，也不能自提。',
  入库检查: `入库后在订单上点“入库快照”，可以免费看到仓库拍下的样子。想看得更细，点“追加增值服务”：${listed(servicesOfKind('pic_type').map(withPrice))}。`,
  加固: `在订单上点“追加增值服务”，可以选${service('外部加固')}和${service('稳途护PLUS')}。包裹打包以后就不能再加了。`,
  拆单: '入库后打开订单，点“增值服务”：“拆单发货”分成几个包裹，“申请弃件”扔掉盒子或不要的商品，“重新称重”核对重量。仓库还没扔的，对我说“取消弃件”就能停下，费用全退。',
  // The customs
  海关: '海关要查验时，我们会发消息给您。请在“我的－待收货”里点“提交查验信息”，上传身份证照片和付款截图；核对通过后，包裹会继续派送。',
  实名: '清关时，海关要核对收件人的身份。在“我的”里点“实名认证”，再点“添加实名信息”，姓名要和收货人一致。',
  // The account
  登录: `${isDemonstration}，不发短信：填验证码${demoCaptcha}就能登录。`,
  账号: '手机号就是账号，不能更换。不再使用时，在“我的－关于－通用”里点“注销账户”，注销前请先用完或退回余额。',
  会员: '买得越多，等级越高，手续费、国际运费和免费保管的时间都会更优惠。在“我的”里点“会员专享”，可以看到每一级的特权。',
  晒单: `在“我的－待晒单”里点“站内晒单”，写几句、传几张照片，就能得${pointsFor.post}积分。`,
  邀请: `在“我的”里点“查看邀请码”，告诉好友；好友接受邀请后，您得${pointsFor.friend}积分。`,
  // Talking
  可信: `${isDemonstration}：不会真的收您的钱，也不会真的发货，可以放心试试。`,
  人工: `${isDemonstration}，没有人工客服，只有我这个机器人。商品有问题，请打开订单，点“开箱照片”里的“异常问题反馈”；不想要了，请在订单上点“申请退款”。`,
  道谢: '不客气，祝您淘到心仪的好物～',
  问好: '您好，我在的。请告诉我您想问什么，比如运费、关税，或者包裹到了哪里。',
} satisfies Record<string, string>

export type Topic = keyof typeof answers

export const puzzled = '这个问题我答不上来。您可以换个说法，或者问我运费、关税、退款、包裹到了哪里这样的问题。'
