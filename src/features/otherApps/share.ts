import { buildMobileWebHostUrl } from '~/api/road/hosts'
import { downloadUrlBytes } from '~/api/road/http'
import { awaitWithForegroundTimeout } from '~/device/awaitWithForegroundTimeout'
import { SaidError } from '~/device/SaidError'
import { toDataText } from '~/device/saveFile'
import { oneAtATime } from '~/navigation/oneAtATime'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { shrinkImageForUpload, staysTooLarge } from '~/ui/photo/shrink'
import { openGoodsShareSheet, type ShareTarget } from '~/ui/share/openers'
import { shareToQQ } from './qq'
import { findWeChat, ownMiniProgram, quoteWeChat } from './weChat'

interface MiniProgramCard {
  title: string
  description?: string
  /** The page of the service's mini-program. */
  path: string
  /** An address, or a picture held in memory. */
  cover?: string | Blob
}

/** In bytes: WeChat takes no larger picture. */
const coverLimit = 131_072

/** Fails where the picture stays too large. One that doesn't arrive or can't be drawn is left out: the card says enough without. */
async function coverOf(cover?: string | Blob) {
  if (!cover) return undefined
  const picture = typeof cover === 'string' ? await downloadUrlBytes(cover, 10_000).catch(missPicture) : cover
  return picture && shrinkImageForUpload(picture, coverLimit).catch(missUnlessTooLarge)
}

const missPicture = (error: unknown) => void console.debug(`[SHARE] download share image fail: ${error}`)
function missUnlessTooLarge(cause: Error) {
  if (staysTooLarge(cause)) throw new SaidError('图片过大，无法分享，请换一张', { cause })
  return missPicture(cause)
}

/** Lets the user send a card of the service's mini-program to a friend. Answers once he is back. */
export async function shareToWeChat({ cover, path, title, description = '' }: MiniProgramCard) {
  const found = await findWeChat()
  if (!found) return void showToastMessage('请安装微信')
  const shown = await withLoading(async () => {
    const picture = await coverOf(cover)
    return picture ? { imageUrl: await toDataText(picture) } : {}
  })
  if (!shown) return
  const sharing = found.WeChat.share({
    scene: 0,
    type: 'miniprogram',
    title,
    description,
    miniProgramWebPageUrl: `${buildMobileWebHostUrl()}/`,
    miniProgramUsername: ownMiniProgram(),
    miniProgramPath: path,
    miniProgramType: 0,
    ...shown,
  })
  // WeChat may say nothing to a user who comes back by himself.
  await awaitWithForegroundTimeout(sharing.catch(quoteWeChat))
}

interface SharedGoods {
  pid: string
  site_id?: string
  pname?: string
  /** The picture of lists. */
  pimg?: string
  all_image_list?: string[]
}

const webPageOf = ({ pid }: SharedGoods) => `${buildMobileWebHostUrl()}/goods/${encodeURIComponent(pid)}.html`

const roads: Record<ShareTarget, (goods: SharedGoods) => unknown> = {
  wechat: ({ pid, site_id = '', pname = '', all_image_list = [] }) =>
    shareToWeChat({
      title: pname,
      path: `pages/goods/index?${new URLSearchParams({ goods_id: pid, site_id })}`,
      cover: all_image_list[0],
    }),
  qq: (goods) => shareToQQ({ summary: goods.pname, picture: goods.pimg, targetUrl: webPageOf(goods) }),
  copy: (goods) => copyTextToClipboard(webPageOf(goods)),
}

/** Offers all ways to share goods, until the user has shared them as often as wanted. */
export const shareGoods = oneAtATime((goods: SharedGoods) =>
  openGoodsShareSheet({ onChoose: oneAtATime(async (target) => roads[target](goods)) }),
)
