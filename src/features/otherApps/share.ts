import { buildMobileWebHostUrl } from '~/api/road/hosts'
import { downloadUrlBytes } from '~/api/road/http'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { shrinkImageForUpload } from '~/ui/photo/shrink'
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

async function coverOf(cover: string | Blob | undefined) {
  if (!cover) return undefined
  try {
    return await shrinkImageForUpload(typeof cover === 'string' ? await downloadUrlBytes(cover, 10_000) : cover, coverLimit)
  } catch (error) {
    console.debug(`[SHARE] download share image fail: ${error}`)
    return undefined
  }
}

/** Lets the user send a card of the service's mini-program to a friend. Without its picture rather than not at all. */
export async function shareToWeChat({ cover, path, ...card }: MiniProgramCard) {
  if (!otherApps.isInstalled('wechat')) return void showToastMessage('请安装微信')
  const picture = await withLoading(() => coverOf(cover))
  await send('wechat', { ...card, picture, target: path })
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
    const picture = await withLoading(() => coverOf(goods.pimg))
    return send('qq', { title: '澄岫市集', description: goods.pname, picture, target: webPageOf(goods) })
  },
  copy: (goods) => copyTextToClipboard(webPageOf(goods)),
}

/** Asks how to share goods, and does it. */
export async function shareGoods(goods: SharedGoods) {
  const target = await openGoodsShareSheet()
  if (target) await roads[target](goods)
}
