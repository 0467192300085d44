import { calculator } from './calculator.ts'
import { sharedGoods } from './goods.ts'
import { shoppingNotice } from './help/buy.ts'
import { checkInRules } from './help/checkIn.ts'
import { helpIndex } from './help/index.ts'
import { logistics } from './help/logistics.ts'
import { prices } from './help/price.ts'
import { scoreRules } from './help/score.ts'
import { type WebPage, write } from './shell.ts'
import { requestShop } from './shop.ts'
import { shopPage } from './shopSite.ts'
import { privacyPolicy } from './terms/privacy.ts'
import { serviceTerms } from './terms/service.ts'

const welcome: WebPage = {
  title: '澄岫市集',
  body: `
<h1>澄岫市集</h1>
<p>淘遍日本好物：代买、代拍、合单寄回国。</p>
<p class="quiet">网页版随时是最新的：重新打开就能用上新版本。</p>
<a href="vo://mall/main"><button class="wide">打开澄岫市集</button></a>
<div class="rows"><a href="/Help/index">帮助中心</a></div>`,
}

const complaint: WebPage = {
  title: '举报与反馈',
  body: `
<h1>举报与反馈</h1>
<form>
  <label for="reason">原因</label>
  <select id="reason"><option>内容不实</option><option>广告或骚扰</option><option>侵犯权益</option><option>其他</option></select>
  <label for="details">补充说明</label>
  <textarea id="details" maxlength="200" placeholder="选填，200字以内"></textarea>
  <button class="wide">提交</button>
</form>
<script>
document.querySelector('form').addEventListener('submit', (event) => {
  event.preventDefault()
  event.target.outerHTML = '<p>已收到，我们会在3个工作日内处理。</p>'
})
</script>`,
}

type Query = Partial<Record<string, string>>

const pages: Record<string, WebPage | ((query: Query) => WebPage)> = {
  '/': welcome,
  '/Help/index': helpIndex,
  '/Help/buy': shoppingNotice,
  '/Help/price': prices,
  '/Help/logistics': logistics,
  '/Help/score': scoreRules,
  '/Help/checkIn': checkInRules,
  '/Help/serviceprotocol': serviceTerms,
  '/Help/privacypolicy': privacyPolicy,
  '/Tools/calculator': calculator,
  '/Customer/index': complaint,
  '/Site/request': requestShop,
}

const lost: WebPage = {
  title: '页面不存在',
  body: '<h1>页面不存在</h1><p>它可能已经搬走了。</p><div class="rows"><a href="/Help/index">去帮助中心看看</a></div>',
}

/** Decodes a part of an address. One that was cut off in the middle of a letter stays as it is. */
function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function servicePage(path: string, query: Query) {
  const goods = path.match(/^\/goods\/(.+)\.html$/)?.[1]
  const page = goods ? sharedGoods(decoded(goods)) : pages[path]
  return typeof page === 'function' ? page(query) : page
}

/** Answers a page of the service's website or of a shop. Answers nothing for a host that has no pages. */
export function webPage(host: string, path: string, query: Query) {
  const isService = /^m(-\w+)?\./.test(host)
  const page = isService ? (servicePage(path, query) ?? lost) : shopPage(host, path)
  if (!page) return undefined
  const html = write(page, query.is_app === '1')
  return new Response(html, {
    status: page === lost ? 404 : 200,
    headers: {
      'content-type': 'text/html; charset=utf-8',
      // On this server, the service's web pages have the same origin as the app. The sandbox keeps them away from
      // the app's storage and session.
      'content-security-policy': 'sandbox allow-scripts allow-forms allow-popups',
      'referrer-policy': 'no-referrer',
    },
  })
}
