import { article } from './parts/article.ts'

/** How long the service keeps identity data. */
export const identityRetention = '保存到包裹签收，以及法律要求的申报资料保存期满为止'

/** The consent to give personal data to carriers and customs. */
export default article('跨境个人信息授权书', {
  我授权提供的信息: '收件人的姓名、手机号、收货地址和身份证号，以及包裹内商品的名称、数量和价格。',
  提供给谁: '日本境内的仓库和承运人，以及国内的清关代理、海关和派送快递。',
  用来做什么: '只用于申报、清关、缴税和派送我购买的商品，不用于其他用途。身份证照片在上传前会加上“海关清关专用”的水印。',
  保存多久: `${identityRetention}。`,
  我的权利: '我可以随时在“实名认证”和“收货地址”中查看、更正或删除这些信息。删除后，还没有清关的包裹可能无法入境。',
})
