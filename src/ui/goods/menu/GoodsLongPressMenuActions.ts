import { type AppEvents, appEvents } from '~/api/client/events'
import { userSearchBlockSetGoodsBlocked, userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import { searchGetSimGoodsName } from '~/api/search/words'
import { makeState } from '~/device/makeState'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import { openActionLink } from '~/navigation/links'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import type { ShownGoods } from '../goodsMarks'

class LongPressedGoods {
  id?: string

  constructor() {
    makeState(this)
  }

  /** Returns `false` if it was open already. */
  press(id: string) {
    const wasOpen = this.id === id
    this.id = id
    return !wasOpen
  }

  release(id: string) {
    if (this.id === id) this.id = undefined
  }
}

export const longPressedGoods = new LongPressedGoods()

export const canBlockSeller = ({ org_seller_id }: ShownGoods) => Boolean(org_seller_id) && org_seller_id !== '0'

const confirmed = async (title: string, content: string) =>
  (await ensureLoggedInAsync()) && showConfirmDialog({ title, content, confirmText: '确认屏蔽', backCloses: false })

const block = (about: AppEvents['blocked'], work: () => Promise<void>) =>
  tryWithLoading(async () => {
    await work()
    showToastMessage('已屏蔽')
    appEvents.publish('blocked', about)
  })

export async function blockGoodsFromMenu(goods: ShownGoods) {
  if (!(await confirmed('屏蔽商品', '是否屏蔽该商品？屏蔽商品可在个人设置功能中找回'))) return false
  const { pid = '', pname = '', pimg = '', site_id = '', have_stock = 0, price_jp = '' } = goods
  return block({ pid, site_id }, () => userSearchBlockSetGoodsBlocked(true, { pid, pname, pimg, site_id, have_stock, price_jp }))
}

export async function blockSellerFromMenu(goods: ShownGoods) {
  if (!canBlockSeller(goods)) return false
  const warning = '是否屏蔽该卖家？屏蔽后搜索不出现该卖家商品，可在个人设置功能中解除屏蔽'
  if (!(await confirmed('屏蔽卖家', warning))) return false
  const { org_seller_id = '', site_id = '' } = goods
  return block({ org_seller_id, site_id }, () =>
    userSearchBlockSetSellerBlocked(true, { org_seller_id, site_id, name: '', avatar: '' }),
  )
}

interface Origin {
  scene?: UserActionScene
  /** The site whose search results contain the item, or `all`. By default, the user's last searched site. */
  searchedSite?: string
}

/** Searches for similar items, unless `isWanted` returns `false` once the keyword is there: the user may have left. */
export async function findSimilarFromMenu(
  { pid, pname = '' }: ShownGoods,
  isWanted: () => boolean,
  { scene, searchedSite }: Origin = {},
) {
  const keyword = await withLoading(async () => {
    try {
      return await searchGetSimGoodsName({ name: pname })
    } catch (error) {
      writeUserLog('no keyword for similar goods', error)
      throw new UserFacingError('查找相似失败')
    }
  }, '查找相似...')
  if (keyword === undefined || !isWanted()) return
  if (!keyword) return showToastMessage('未找到相似商品')
  openActionLink(`vo://mall/search?${new URLSearchParams({ ...(searchedSite && { site_id: searchedSite }), keyword })}`, {
    scene: scene ?? { kind: 'searchSingle', value: pid },
    extra: { findSimilar: true },
  })
}
