import { checkInRewards } from '../../../catalogue/activities/checkIn.ts'
import { pointsFor, yenForPoint } from '../../../catalogue/activities/pointsFor.ts'
import { embargo } from '../../../catalogue/freight/embargo.ts'
import { daysHome, daysToBuy, daysToWarehouse } from '../../../catalogue/freight/journey.ts'
import { isDeclared, usualLines } from '../../../catalogue/freight/lines.ts'
import { dutyFreeBelow } from '../../../catalogue/freight/tax.ts'
import { storageText } from '../../../catalogue/membership/privileges.ts'
import { messagePrice } from '../../../catalogue/prices/bill.ts'
import { coupons } from '../../../catalogue/prices/coupons.ts'
import { usualFee } from '../../../catalogue/prices/fees.ts'
import { exchangeRate, inYen, refundTime } from '../../../catalogue/prices/money.ts'
import { services, servicesOfKind } from '../../../catalogue/prices/services.ts'
import { demoCaptcha } from '../../../people/account/phones.ts'
import { coinsForFriend, coinsForOrder } from '../../../people/activities/coins.ts'
import { mergingFee } from '../../../people/orders/shipping/freight.ts'

const joinNames = (names: string[]) => names.join('、')
const withPrice = ({ title, price }: (typeof services)[number]) => `“${title}”（${inYen(price)}）`
const service = (name: string) => joinNames(services.filter(({ title }) => title === name).map(withPrice))
const checkInPoints = checkInRewards.filter((reward) => reward !== 'coupon')
const newcomersCoupons = coupons
  .filter(({ isForNewcomers }) => isForNewcomers)
  .map(({ name, value }) => `${inYen(value)}的“${name}”券`)
const lineNames = (fits: (line: (typeof usualLines)[number]) => boolean) =>
  joinNames(usualLines.filter(fits).map(({ name }) => name))
const [firstLine] = usualLines.map(({ name, first, next }) => `${name}首重500g ${inYen(first)}，每加500g ${inYen(next)}`)

/** The question by which a shopper can cancel a discard. */
export const aboutDiscards = '申请了弃件，能停下吗？ 取消弃件 别扔 不扔了 不想扔 丢弃 留着 撤回 点错'

/** Search terms follow each question after a space. */
export const questions: Record<string, Record<string, string>> = {
  选购: {
    '怎么买日本的商品？ 新手 第一次 流程 步骤 教程 下单 购买 代购 不会用': `搜到喜欢的商品，点“立即购买”付款，我们会在${daysToBuy}天内向卖家买下。商品到东京仓后，在“我的－已入库”里点“选择邮寄方式”，就能寄回国。`,
    '别的日本网站也能买吗？ 链接 网址 网店 官网 专柜 代拍 粘贴':
      '煤炉、雅虎日拍等合作站点的商品，直接搜名称就能买。其他日本网店的，复制商品的链接，粘贴到首页的搜索框里，就能申请代购，比如：\nhttps://kojika-gama.test/items/1',
    '找不到想要的商品怎么办？ 搜不到 搜索 同款 还有货吗 没货 缺货 补货 上新 图片':
      '可以换个说法搜索，或在首页点“以图搜图”，用照片找同款。暂时没有的，在搜索结果里点“煤炉”或“雅虎日拍”，再点右边带加号的铃铛，上新时会通知您。',
    '能还价吗？ 便宜点 砍价 讲价 降价 打折 优惠 太贵':
      '卖家接受还价时，商品页底部有“还价”，点开就能看到最低可以出多少，每件商品只能申请一次。没有这个按钮的商品不能还价。',
    '怎么竞拍？ 拍卖 出价 出得高 得标 中标 加价 截拍 被超过 没拍到':
      '在商品页点“出价竞拍”并付款，我们替您出价。被人超过或没有得标，款项都会退回。还没被超过时，可以在“我的－竞拍中”里点“取消出价”；得标以后就不能取消了。',
    '会不会买到假货？ 正品 真假 真的吗 高仿 鉴定 保真': `商品由日本站点上的卖家出售，我们不能保证每一件都是正品。不放心的话，在订单上点“追加增值服务”，选${service('安心鉴定')}，由日本的鉴定机构检查。`,
    '成色和尺码在哪里看？ 鞋子 大小 多大 尺寸 腰围 偏大 偏小 新旧 瑕疵 二手 配件 留言 问卖家 日文 翻译 看不懂': `以商品页上的照片和说明为准，日文可以点右上角的“翻译”。还想知道什么，点“我要留言”问卖家，每条${inYen(messagePrice)}。`,
    '哪些商品不能寄？ 违禁品 禁止 可以寄吗 能带吗 香水 电池 充电宝 买酒 喝的酒 条烟 药 吃的 食品 零食 液体 刀 斧头': `这些商品不能寄回国，请不要下单：\n${Object.entries(
      embargo,
    )
      .map(([kind, things]) => `${kind}：${things}`)
      .join('\n')}`,
  },
  费用: {
    '一共要付哪些费用？ 总共 多少钱 什么钱 收费 手续费 服务费 货款 日本国内 包邮 账单 发票': `下单时付商品价格、手续费（${usualFee}）和日本国内运费，寄回国前再付国际运费，可能还有关税。每一笔都列在订单详情里，我们不开发票。点商品页的“运费预估”，可以先算出大概要多少。`,
    '国际运费怎么算？ 多少钱 邮费 快递费 首重 重量 公斤 寄一箱': `国际运费在入库后按重量计算，比如${firstLine}。点商品页的“运费预估”，可以先算一算；几个订单“合单发货”，首重只付一次，另收${inYen(mergingFee)}服务费。`,
    '会不会被税？ 关税 税金 交税 税费': `税金低于${dutyFreeBelow}元的包裹免征关税（${lineNames(({ duty }) => duty === 'trade')}除外）。超过时由您承担，在“选择邮寄方式”里和运费一起列出；走${lineNames((line) => !isDeclared(line))}的，到货时由海关核定。`,
    '能用什么付款？ 支付方式 微信 支付宝 信用卡 银行卡 代付 帮忙付 朋友付 汇率 人民币': `可以用微信支付、支付宝，或选“好友帮付”请朋友付款。余额可以付手续费和运费，不能付商品价格。现在100日元约${(exchangeRate * 100).toFixed(2)}元人民币，按付款时的汇率折算。`,
    '付了款，为什么还显示待支付？ 付过款了 扣了钱 扣两次 重复付款 支付失败 付不了':
      '付款后订单会自动更新。仍然显示“待支付”时，打开订单点“去支付”就行：已经付过的，不会再扣一次。',
    '优惠券在哪里领？ 新人 红包 折扣 满减 领券': `在首页点“领券中心”可以领券，新人有${joinNames(newcomersCoupons)}。领到的券在“我的－我的优惠券”里，点券上的说明，可以看到怎样才能用。`,
    '怎样得到积分？ 签到 晒单 评价 邀请 抵扣': `每天签到得${Math.min(...checkInPoints)}至${Math.max(...checkInPoints)}积分，每消费${yenForPoint}日元得1积分，晒单得${pointsFor.post}积分，好友接受邀请得${pointsFor.friend}积分。付国际运费时，1积分抵1日元。明细在“我的－我的积分”里。`,
    '柚子币有什么用？ 柚子市场 抽赏 奖品 兑换': `可以在“我的－柚子市场”换奖品，或参加抽赏。每完成一笔订单得${coinsForOrder}枚，每有一位好友接受邀请得${coinsForFriend}枚。`,
    '余额怎么充值、怎么退？ 账户 剩的钱 拿出来 提现 钱包':
      '在“我的”里点“余额”，再点“充值”。余额可以付手续费、增值服务和运费，不能付商品价格；用不完的，在同一页点“申请退款”。',
  },
  订单: {
    '多久能收到？ 几天 多少天 多长时间 什么时候到 时效 过关 快吗': `付款后${daysToBuy}天内我们向卖家买下，卖家寄到东京仓一般需要${daysToWarehouse}。您点“选择邮寄方式”寄出后，空运${daysHome}到家，每条线路上都写着天数。`,
    '我的包裹到哪里了？ 快递 物流 单号 进度 没动 还没到 东西没到 不更新':
      '在“我的－待收货”里点“查看物流”，就能看到包裹每一步的进度。还没寄回国的订单，打开订单就能看到走到了哪里。',
    '卖家怎么还没发货？ 不发货 还没入库 待采购 代购中 催 加急': `我们在付款后${daysToBuy}天内向卖家买下，卖家寄到东京仓一般需要${daysToWarehouse}，节假日会慢一些。入库后会发消息给您；打开订单，也能看到走到了哪一步。`,
    '能取消订单或退货吗？ 不想要 不要了 拍错 点错 手滑 撤回 后悔 退换 换货 能退吗 穿不了 不合适 小了 大了':
      '还没付款的订单点“取消订单”。付了款、我们还没向卖家买下的，点“申请退款”。买下以后不能取消，也不能退换；到了东京仓才发现有问题的，点“开箱照片”里的“异常问题反馈”，我们会去问卖家。',
    '退款什么时候到账？ 退钱 退回 返款 原路 没退给我 钱去哪了': `款项原路退回：微信或支付宝付的${refundTime}，余额付的马上退回余额。打开订单，可以看到退了多少。`,
    '订单为什么被取消了？ 卖家取消 商家取消 自动取消 没买到 被买走':
      '卖家缺货、商品先被别人买走，或者过了付款时限，订单就会取消，已付的款项全额原路退回。可以在首页点“以图搜图”，再找找同款。',
    '能改收货地址吗？ 收件人 换成 电话 手机号 姓名 写错 填错 寄到公司':
      '包裹开始打包前都可以改：打开订单，点上面的收货地址，再选一个或添加新的。以后常用的地址，在“我的－收货地址”里修改。',
  },
  仓库: {
    '仓库能放多久？ 保管 存放 先放 免费 到期 销毁 晚点寄': `东京仓免费保管${storageText}。到期还没寄出的商品会被销毁，款项也不退，所以请及时点“选择邮寄方式”。`,
    '入库以后怎么寄回国？ 到仓库了 下一步 邮寄方式 线路 空运 海运 ems': `在“我的－已入库”里点“选择邮寄方式”，比较各条线路的价格和天数，付了运费就会打包寄出。空运${daysHome}到家，海运便宜但慢。`,
    '几个订单能一起寄吗？ 合单 合并 一个箱子 一个包裹 凑单 拼单': `在“我的－已入库”里点“合单发货”，勾选要一起寄的订单。几个订单装进一个包裹，首重只付一次，另收${inYen(mergingFee)}服务费。`,
    '能分开寄，或扔掉盒子吗？ 拆单 分成两个 先寄一部分 鞋盒 不要盒子 弃件 称重 太重':
      '入库后打开订单，点“增值服务”：“拆单发货”分成几个包裹，“申请弃件”扔掉盒子或不要的商品，“重新称重”核对重量。',
    [aboutDiscards]: '仓库没有等着处理的弃件。已经扔掉的，就找不回来了。',
    '能先看看实物吗？ 照片 拍照 开箱 检查 验货 测试 通电 入库快照': `入库后在订单上点“入库快照”，可以免费看到仓库拍下的样子。想看得更细，点“追加增值服务”：${joinNames(servicesOfKind('pic_type').map(withPrice))}。`,
    '怕路上摔坏怎么办？ 加固 打包 包装 保险 保价 易碎 压坏 气泡膜': `在订单上点“追加增值服务”，可以选${service('外部加固')}和${service('稳途护PLUS')}。包裹打包以后就不能再加了。`,
  },
  收货: {
    '收到的商品有问题怎么办？ 坏了 断了 碎了 破了 瑕疵 不一样 不对 发错 寄错 寄来的是 少了 只来了 漏发 压扁 赔':
      '商品还在东京仓的，打开订单，点商品下的“开箱照片”，再点“异常问题反馈”：写明哪里不对，勾选有问题的照片，我们会去问卖家。已经寄到家的也在那里反馈：路上丢失或损坏的，买了稳途护PLUS或保价，就按商品价格赔付。',
    '显示已签收，可是没收到？ 丢件 丢了 寄丢 赔 驿站 没拿到':
      '请先在“我的－待收货”里点“查看物流”，看看包裹到了哪里，也问问家人和驿站。显示已送达却没有的，点同一页上的“开箱照片”，再点“异常问题反馈”：买了稳途护PLUS或保价的，按商品价格赔付。',
    '被海关查验了怎么办？ 清关 通关 被扣 扣了 退运 凭证':
      '海关要查验时，我们会发消息给您。请在“我的－待收货”里点“提交查验信息”，上传身份证照片和付款截图；核对通过后，包裹会继续派送。',
    '为什么要实名认证？ 身份证 证件':
      '清关时，海关要核对收件人的身份。在“我的”里点“实名认证”，再点“添加实名信息”，姓名要和收货人一致。',
    '能寄到哪里？ 香港 澳门 台湾 国外 海外 美国': '目前只能寄到中国大陆。',
    '什么时候点确认收货？ 自动收货': '收到包裹、检查无误后，在“我的－待收货”里点“确认收货”。一直没点的，过些天会自动确认。',
  },
  账号: {
    '怎么登录？ 验证码 收不到 短信 密码': `这是演示用的市集，不发短信：填验证码${demoCaptcha}就能登录。`,
    '能换手机号，或注销账号吗？ 账户 销户 换绑':
      '手机号就是账号，不能更换。不再使用时，在“我的－关于－通用”里点“注销账户”，注销前请先用完或退回余额。',
    '会员有什么好处？ 等级 升级 vip 特权':
      '买得越多，等级越高，手续费、国际运费和免费保管的时间都会更优惠。在“我的”里点“会员专享”，可以看到每一级的特权。',
    '有人工客服吗？ 真人 经理 投诉 电话 转接 靠谱 正规 骗子 可信':
      '这是演示用的市集：没有人工客服，不会真的收您的钱，也不会真的发货，可以放心试试。商品有问题，请打开订单，点“开箱照片”里的“异常问题反馈”。',
  },
}
