import { buildMobileWebHostUrl, reachablePageUrl } from '~/api/client/hosts'
import { downloadUrlBytes } from '~/api/client/http'
import { awaitWithForegroundTimeout } from '~/device/awaitWithForegroundTimeout'
import { toDataUrl } from '~/device/saveFile'
import { UserFacingError } from '~/device/UserFacingError'
import { oneAtATime } from '~/navigation/oneAtATime'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { shrinkImageForUpload, staysTooLarge } from '~/ui/photo/shrink'
import { type ShareTarget, showGoodsShareSheet } from '~/ui/share/openers'
import { shareToQQ } from './qq'
import { findWeChat, missingWeChat, ownMiniProgram, showWeChatError } from './weChat'

interface MiniProgramCard {
  title: string
  description?: string
  /** The page of the service's mini-program that the card opens. */
  path: string
  cover?: string | Blob
}

/** In bytes. WeChat accepts no larger pictures. */
const coverLimit = 131_072

/** Fails if the picture stays too large. If it can't be loaded or drawn, the card is sent without a picture. */
async function coverOf(cover?: string | Blob) {
  if (!cover) return undefined
  const picture = typeof cover === 'string' ? await downloadUrlBytes(cover, 10_000).catch(logFailure) : cover
  return picture && shrinkImageForUpload(picture, coverLimit).catch(failIfTooLarge)
}

const logFailure = (error: unknown) => void console.debug(`[SHARE] download share image fail: ${error}`)
function failIfTooLarge(cause: Error) {
  if (staysTooLarge(cause)) throw new UserFacingError('图片过大，压缩失败', { cause })
  return logFailure(cause)
}

/** Resolves once the user is back in the app. `instead` tells users of a browser what to do. */
export async function shareToWeChat({ cover, path, title, description = '' }: MiniProgramCard, advice?: string) {
  const plugins = await findWeChat()
  if (!plugins) return void showToastMessage(missingWeChat(advice))
  const cardPicture = await withLoading(async () => {
    const picture = await coverOf(cover)
    return picture ? { imageUrl: await toDataUrl(picture) } : {}
  })
  if (!cardPicture) return
  const sharing = plugins.WeChat.share({
    scene: 0,
    type: 'miniprogram',
    title,
    description,
    miniProgramWebPageUrl: `${buildMobileWebHostUrl()}/`,
    miniProgramUsername: ownMiniProgram(),
    miniProgramPath: path,
    miniProgramType: 0,
    ...cardPicture,
  })
  // WeChat may send no response if the user returns by themselves.
  await awaitWithForegroundTimeout(sharing.catch(showWeChatError))
}

interface SharedGoods {
  pid: string
  site_id?: string
  pname?: string
  picture?: string
}

const webPageOf = ({ pid }: SharedGoods) =>
  new URL(reachablePageUrl(`${buildMobileWebHostUrl()}/goods/${encodeURIComponent(pid)}.html`), location.href).href

const shareBy: Record<ShareTarget, (goods: SharedGoods) => unknown> = {
  wechat: ({ pid, site_id = '', pname = '', picture }) =>
    shareToWeChat(
      {
        title: pname,
        path: `pages/goods/index?${new URLSearchParams({ goods_id: pid, site_id })}`,
        cover: picture,
      },
      '请复制链接，发给好友',
    ),
  qq: (goods) => shareToQQ({ summary: goods.pname, picture: goods.picture, targetUrl: webPageOf(goods) }),
  copy: (goods) => copyTextToClipboard(webPageOf(goods)),
}

/** The sheet stays open, so that the user can share in several ways. */
export const shareGoods = oneAtATime((goods: SharedGoods) =>
  showGoodsShareSheet({ onChoose: oneAtATime(async (target) => shareBy[target](goods)) }),
)
