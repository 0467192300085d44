import { normalizeGoodsLinkInput } from '~/api/goods/goodsLinks'
import { readForeignClipboardText } from '~/device/clipboard'
import { writeUserLog } from '~/device/userLog'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { alwaysCheck } from '~/features/search/alwaysCheck'
import { type LinkedGoods, lookUpLinkedGoods, openLinkedGoods } from '~/features/search/linkedGoods'
import { openActionLink } from '~/navigation/links'
import { dialog } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { privacy } from '~/stores/user/privacy'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { loadPictures } from '~/ui/picture/loadPictures'

const scene: UserActionScene = { kind: 'copyFreeSite' }
const showCopiedGoodsLinkDialog = dialog<LinkedGoods, boolean>(() => import('./CopiedGoodsLinkDialog'))

const handledTexts = new Set<string>()
const refusedTexts = new Set<string>()

function offer(goods: LinkedGoods) {
  const { lookup, parsed } = goods
  const picture = (lookup?.data ?? parsed?.goods_detail)?.pimg || parsed?.site_info?.img_url || ''
  const load = () => Promise.all([showCopiedGoodsLinkDialog.load(), loadPictures(picture).catch(() => {})])
  return queuePopup(() => showCopiedGoodsLinkDialog(goods), { load })
}

export async function checkClipboardForGoodsLink() {
  const text = privacy.clipboard ? await readForeignClipboardText() : ''
  const link = normalizeGoodsLinkInput(text)
  if (!link) return
  if (handledTexts.has(text)) return console.debug(`[FreeBuy] isAlwaysCheck: ${alwaysCheck.isOn}`)
  handledTexts.add(text)
  // The user didn't ask for this look-up, so no loading box shows.
  const goods = await lookUpLinkedGoods(link).catch((error) => {
    writeUserLog('[FreeBuy] copied link', error)
    if (!refusedTexts.has(text)) showToastMessage(messageOf(error))
    refusedTexts.add(text)
  })
  if (!goods || typeof goods === 'string') {
    // The link is looked up again when the user next comes back, since the back end may know it by then.
    handledTexts.delete(text)
    return
  }
  if (!(await offer(goods))) return
  const { lookup, parsed } = goods
  if (lookup?.data?.action) void openActionLink(lookup.data.action, { scene, goods: lookup.data })
  else if (parsed?.goods_detail) openFreePurchasePage({ ...goods, scene })
  else openLinkedGoods(goods, scene)
}
