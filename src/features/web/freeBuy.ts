import { isWebUrl } from '~/api/client/isWebUrl'
import { jsonToInt, jsonToString, listOf, record } from '~/api/client/read'
import { freePurchaseBuyNow } from '~/api/freebuy/freePurchase'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import { openFreePurchaseListPage } from '~/features/freebuy/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { userActionSceneName } from '~/stores/statistics'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'

const readItems = listOf(
  record({
    link: jsonToString,
    pname: jsonToString,
    pimg: jsonToString,
    /** The options that the user has chosen, such as colour and size. */
    info: jsonToString,
    amount: jsonToInt,
    price: jsonToString,
  }),
)

/** More than users choose by hand. Any others count as failed. */
const maxItems = 50

function itemsOf(payload: unknown) {
  try {
    return readItems(JSON.parse(jsonToString(payload)))
  } catch {
    return []
  }
}

/** Returns whether any items were accepted. */
async function submitFreeBuyBatch(payload: unknown) {
  const items = itemsOf(payload)
  if (!items.length) {
    showToastMessage('没有可以提交的商品')
    return false
  }
  const scene = { pay_src: userActionSceneName({ kind: 'freeBuyWeb' }) }
  const requests = items.slice(0, maxItems).map(async ({ link, pname, pimg, info, amount, price }) => {
    if (!isWebUrl(link)) throw new UserFacingError('请粘贴商品页面的完整链接')
    const goods = { origin_purl: link, pname, pimg, spu_str: info, buy_count: amount, goods_price_jp: price }
    await freePurchaseBuyNow(goods, scene)
  })
  const outcomes = (await withLoading(() => Promise.allSettled(requests))) ?? []
  const sentCount = outcomes.filter(({ status }) => status === 'fulfilled').length
  const failedCount = items.length - sentCount
  const reasons = outcomes.flatMap((outcome) => (outcome.status === 'rejected' ? [outcome.reason] : []))
  for (const reason of reasons) writeUserLog('[WebView] a goods was not submitted', reason)
  if (sentCount) showToastMessage(`成功提交${sentCount}个商品${failedCount ? `，失败${failedCount}个商品` : ''}`)
  else showToastMessage(messageOf(reasons[0]))
  return sentCount > 0
}

/** `args` are the goods, or the name of an action and the goods. */
export const handleFreeBuyMessage = oneAtATime(async (args: unknown[], leaveShopPage: () => void) => {
  console.debug('[WebView] args =', ...args)
  const [action, payload] = args.length > 1 ? args : ['submit', args[0]]
  if (!(await ensureLoggedInAsync()) || action !== 'submit') return
  if (!(await submitFreeBuyBatch(payload))) return
  leaveShopPage()
  void openFreePurchaseListPage({ tab: 'pendingSubmit' })
})
