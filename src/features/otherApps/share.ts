import { buildMobileWebHostUrl } from '~/api/road/hosts'
import { downloadUrlBytes } from '~/api/road/http'
import { SaidError } from '~/device/SaidError'
import { oneAtATime } from '~/navigation/oneAtATime'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { shrinkImageForUpload, staysTooLarge } from '~/ui/photo/shrink'
import { openGoodsShareSheet, type ShareTarget } from '~/ui/share/openers'
import { showFriendPicker } from './openers'
import { otherApps } from './otherApps'

/** What a friend gets to see. */
export interface SharedCard {
  title: string
  description?: string
  picture?: Blob
  /** Where a tap on it leads: a page of the mini-program, or an address. */
  target: string
}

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
  if (staysTooLarge(cause)) throw new SaidError('图片过大，压缩失败', { cause })
  return missPicture(cause)
}

/** Lets the user send a card of the service's mini-program to a friend. */
export async function shareToWeChat({ cover, path, ...card }: MiniProgramCard) {
  if (!otherApps.isInstalled('wechat')) return void showToastMessage('请安装微信')
  const shown = await withLoading(async () => ({ picture: await coverOf(cover) }))
  if (shown) await send('wechat', { ...card, ...shown, target: path })
}

async function send(app: 'wechat' | 'qq', card: SharedCard) {
  if ((await otherApps.visit(() => showFriendPicker({ app, card }))) === 'failed') showToastMessage('分享失败，请稍后重试')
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
  async qq(goods) {
    if (!otherApps.isInstalled('qq')) return showToastMessage('请安装QQ')
    const picture = await withLoading(() => coverOf(goods.pimg).catch(missPicture))
    return send('qq', { title: '澄岫市集', description: goods.pname, picture, target: webPageOf(goods) })
  },
  copy: (goods) => copyTextToClipboard(webPageOf(goods)),
}

/** Offers all ways to share goods, until the user has shared them as often as wanted. */
export const shareGoods = oneAtATime((goods: SharedGoods) =>
  openGoodsShareSheet({ onChoose: oneAtATime(async (target) => roads[target](goods)) }),
)
