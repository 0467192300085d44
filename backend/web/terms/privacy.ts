import { identityRetention } from '../../pages/personalDataTerms.ts'
import { bulletList, rows } from '../parts.ts'
import type { WebPage } from '../shell.ts'
import { inChapters } from './chapters.ts'

export const privacyPolicy: WebPage = {
  title: '隐私政策',
  body: inChapters('我们只收集服务必需的信息，并说明它们的用途。', {
    我们收集什么: rows([
      ['登录和订单通知', '手机号'],
      ['寄送包裹', '收货人、地址、电话'],
      ['海关申报', '姓名、身份证号、证件照片'],
      ['售后服务、商品推荐', '订单和浏览记录'],
      ['排查故障、保障账号安全', '设备型号、系统版本'],
    ]),
    设备权限: `${bulletList([
      '<strong>相机和相册</strong>：以图搜图、上传头像和证件时使用。',
      '<strong>剪贴板</strong>：识别您复制的链接，只用于查找商品。',
      '<strong>通知</strong>：告诉您竞拍结果和物流进度。',
    ])}<p>相机、相册和剪贴板可以在“我的－关于－通用－隐私设置”里管理。</p>`,
    我们与谁共享:
      '<p>为完成服务，我们会把必要的信息提供给承运人、海关申报机构和支付机构。<strong>除此之外，未经您同意，我们不会向任何人提供您的个人信息。</strong></p>',
    保存多久: `<p>订单信息保存到您注销账户为止，法律要求保留的除外。证件照片${identityRetention}。</p>`,
    您的权利:
      '<p>您可以查询、更正、删除自己的信息，撤回同意，或者注销账户。需要帮助时，请<a href="vo://mall/customer_service">联系在线客服</a>。</p>',
    未成年人: '<p>未满14周岁的，请先由监护人阅读并同意本政策。</p>',
  }),
}
