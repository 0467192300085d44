import { identityKept } from '../../pages/personalDataTerms.ts'
import type { WebPage } from '../shell.ts'

export const privacyPolicy: WebPage = {
  title: '隐私政策',
  body: `
<h1>隐私政策</h1>
<p class="quiet">更新日期：2025年3月1日　生效日期：2025年3月8日</p>
<p>我们只收集提供服务所必需的信息，并告诉您它们用在哪里。</p>
<h2>一、我们收集什么</h2>
<table>
  <tr><th>信息</th><th>用途</th></tr>
  <tr><td>手机号</td><td>登录和订单通知</td></tr>
  <tr><td>收货人、地址、电话</td><td>寄送包裹</td></tr>
  <tr><td>姓名、身份证号、证件照片</td><td>海关申报</td></tr>
  <tr><td>订单和浏览记录</td><td>售后服务、商品推荐</td></tr>
  <tr><td>设备型号、系统版本</td><td>排查故障、保障账号安全</td></tr>
</table>
<h2>二、设备权限</h2>
<ul>
  <li><strong>相机和相册</strong>：以图搜图、上传头像和证件时使用。</li>
  <li><strong>剪贴板</strong>：识别您复制的商品链接。内容只用于查找商品。</li>
  <li><strong>通知</strong>：告诉您竞拍结果和物流进度。</li>
</ul>
<p>相机、相册和剪贴板可以在“我的－关于－通用－隐私设置”里随时关闭。关闭后不影响其他功能。</p>
<h2>三、我们与谁共享</h2>
<p>为完成服务，我们会把必要的信息提供给承运人、海关申报机构和支付机构。<strong>除此之外，未经您同意，我们不会向任何人提供您的个人信息。</strong></p>
<h2>四、保存多久</h2>
<p>订单信息自交易完成之日起保存三年。证件照片${identityKept}。注销账户后，其余信息会被删除或匿名化。</p>
<h2>五、您的权利</h2>
<p>您可以查询、更正、删除自己的信息，撤回同意，或者注销账户。需要帮助时，请<a href="vo://mall/customer_service">联系在线客服</a>，我们会在15个工作日内答复。</p>
<h2>六、未成年人</h2>
<p>未满14周岁的，请由监护人阅读并同意本政策后使用。</p>`,
}
