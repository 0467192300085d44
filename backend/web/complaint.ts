import { iconImage, section } from './parts.ts'
import type { WebPage } from './shell.ts'

const reasons = ['内容不实', '广告或骚扰', '侵犯权益', '其他'].map(
  (reason, index) =>
    `<label><input type="radio" name="reason" value="${reason}"${index ? '' : ' checked'}><span>${reason}</span></label>`,
)

export const complaint: WebPage = {
  title: '举报与反馈',
  body: `<form method="post">
${section('原因', `<div class="choices">${reasons.join('')}</div>`)}
${section('补充说明', '<textarea class="field" name="details" rows="4" maxlength="200" aria-label="补充说明" placeholder="选填，200字以内"></textarea>')}
<div class="bar"><button class="button">提交</button></div>
</form>`,
}

export const complaintReceived: WebPage = {
  title: '举报与反馈',
  body: `<div class="blank">${iconImage('1f4e8')}<h2>已收到，谢谢您的反馈</h2>
<p>需要回复时，请<a href="vo://mall/customer_service">联系在线客服</a>。</p></div>`,
}
