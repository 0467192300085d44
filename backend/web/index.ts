import type { OwnPage } from '../../src/api/client/ownPages.ts'
import { calculator } from './calculator.ts'
import { complaint, complaintReceived } from './complaint.ts'
import { sharedGoods } from './goods.ts'
import { shoppingNotice } from './help/buy.ts'
import { checkInRules } from './help/checkIn.ts'
import { helpIndex } from './help/index.ts'
import { logistics } from './help/logistics.ts'
import { prices } from './help/price.ts'
import { scoreRules } from './help/score.ts'
import { iconImage } from './parts.ts'
import { renderPage, type WebPage } from './shell.ts'
import { requestShop } from './shop.ts'
import { shopPage } from './shopSite.ts'
import { taxRates } from './taxRates.ts'
import { privacyPolicy } from './terms/privacy.ts'
import { serviceTerms } from './terms/service.ts'

const welcome: WebPage = {
  title: '澄岫市集',
  body: `<div class="blank"><img src="/icon.svg" alt=""><h1>澄岫市集</h1>
<p>淘遍日本好物：代买、代拍、合单寄回国</p>
<a class="button" href="vo://mall/main">打开澄岫市集</a><a class="button quiet" href="/Help/index">帮助中心</a>
<small>重新打开就是最新版本</small></div>`,
}

type Query = Partial<Record<string, string>>

type Page = WebPage | ((query: Query, isSent: boolean) => WebPage)

export const pages: Record<string, Page> & Record<OwnPage, Page> = {
  '/': welcome,
  '/Help/index': helpIndex,
  '/Help/buy': shoppingNotice,
  '/Help/price': prices,
  '/Help/logistics': logistics,
  '/Help/score': scoreRules,
  '/Help/checkIn': checkInRules,
  '/Help/serviceprotocol': serviceTerms,
  '/Help/privacypolicy': privacyPolicy,
  '/Tools/calculator': ({ type, parcel_tax, price }) => (type === 'tax' ? taxRates(parcel_tax) : calculator(price)),
  '/Customer/index': (_, isSent) => (isSent ? complaintReceived : complaint),
  '/Site/request': requestShop,
}

const missingPage: WebPage = {
  title: '页面不存在',
  body: `<div class="blank">${iconImage('1f9ed')}<h2>页面不存在，可能已经搬走了</h2><a class="button" href="/Help/index">去帮助中心</a></div>`,
}

/** A URL that was cut off within a character stays as it is. */
function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function servicePage(path: string, query: Query, isSent: boolean) {
  const goods = path.match(/^\/goods\/(.+)\.html$/)?.[1]
  const page = goods ? sharedGoods(decoded(goods)) : pages[path]
  return typeof page === 'function' ? page(query, isSent) : page
}

export function webPage(host: string, path: string, query: Query, isSent = false) {
  const isService = /^m(-\w+)?\./.test(host)
  const page = isService ? (servicePage(path, query, isSent) ?? missingPage) : shopPage(host, path)
  if (!page) return undefined
  const html = renderPage(page, path)
  return new Response(html, {
    status: page === missingPage ? 404 : 200,
    headers: {
      'content-type': 'text/html; charset=utf-8',
      // On this server, the service's web pages have the same origin as the app. The sandbox keeps them away from
      // the app's storage and session.
      'content-security-policy': 'sandbox allow-scripts allow-forms allow-popups',
      'referrer-policy': 'no-referrer',
    },
  })
}
