import type { CardData, MakePage } from './parts/page.ts'

const paragraph = (text: string): CardData => ({ type: 'text', conf: { text, font_size: 28, color: '#6e6e6e' } })
const heading = (name: string): CardData => ({ type: 'title', conf: { name, font_size: 34 } })

/** What a user agrees to before charging the balance. */
const balanceTerms: MakePage = () => ({
  title: '澄岫市集账户余额服务协议',
  cards: [
    heading('一、账户余额'),
    paragraph('账户余额是您预先存入澄岫市集的日元金额，用于支付商品、国际运费和增值服务。余额不计利息，不能转让给其他账户。'),
    heading('二、充值'),
    paragraph('充值以人民币支付，按付款当时页面展示的汇率折算成日元。支付成功后立即到账，到账金额不再随汇率变动。'),
    heading('三、使用'),
    paragraph('付款时您可以选择是否使用余额。用余额支付的订单取消后，款项退回余额。'),
    heading('四、退款'),
    paragraph('没有用完的充值金额可以随时申请退款，按充值时支付的人民币金额原路退回，一般在3个工作日内到账。'),
    heading('五、安全'),
    paragraph('请妥善保管手机和验证码。发现余额异常变动时，请立即联系客服，我们会先行冻结再核实。'),
    heading('六、注销'),
    paragraph('注销账户前，请先用完余额或申请退款。'),
    { type: 'blank', conf: { scale: 12, bg_color: '#ffffff' }, list: [] },
  ],
})

export default balanceTerms
