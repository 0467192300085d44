import { article } from './parts/article.ts'

/** How to reach the service in WeChat. */
export default article('企业微信', {
  添加客服: '在微信里搜索“澄岫市集”，点“添加到通讯录”，备注您的用户ID，我们会在工作时间内通过。',
  能帮您什么: '关于商品、订单和包裹的问题，都可以直接在微信里问。',
  工作时间: '每天 9:00 至 21:00，春节期间照常。',
})
