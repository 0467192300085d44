import { PrizeStatus } from '~/api/activities/coinPrizes'
import { mayHaveArrived } from '~/api/road/request'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'
import { awaitPictures } from '~/ui/picture/loadPictures'
import { openPrizesPage } from '../../openers'
import { coinWallet } from '../coins/wallet'
import { showWonPrize } from '../openers'
import { claimPrize } from '../prizes/claiming'
import type { WonPrize } from './WonPopup'

interface Spending {
  /** Pays, and answers what the user has got for it. */
  pay: () => Promise<WonPrize & { id: string }>
  /** Reads anew what the page shows. */
  refresh: () => Promise<unknown>
  /** Covers the app while it is paid, until the answered function is called. */
  cover?: () => () => void
  /** Before the prizes show, which say where it is then. */
  onClaimed?: () => unknown
}

/**
 * Gets a prize for coins, shows it, and lets the user say where it goes. Whoever signs in for it sees first what it costs, and taps
 * again.
 */
export async function spendCoins({ pay, refresh, cover = showLoadingOverlay, onClaimed }: Spending) {
  if (!userStore.isLoggedIn) {
    if (await ensureLoggedInAsync()) await refresh()
    return
  }
  const won = await payOnce(pay, cover)
  // Reads the market anew after a refusal, too: the prize may be gone, or coins may have been taken.
  void refresh()
  const wantsToClaim = won && (await showWonPrize(won))
  // The coins go where one can see them, not behind the prize.
  coinWallet.refresh().catch(() => {})
  if (!won) return
  const isClaimed = wantsToClaim ? await claimPrize(won.id) : false
  if (isClaimed === false) showToastMessage('可在“我的奖品”选择地址')
  if (!isClaimed) return
  onClaimed?.()
  void openPrizesPage({ status: PrizeStatus.waiting })
}

/** Never sends again by itself. Where the answer was lost, only the user's prizes tell what came of it. */
async function payOnce(pay: Spending['pay'], cover: () => () => void) {
  const close = cover()
  try {
    const won = await pay()
    await awaitPictures(won.images[0] ?? '')
    return won
  } catch (error) {
    if (mayHaveArrived(error)) void offerToLook()
    else showToastMessage(messageOf(error))
    return undefined
  } finally {
    close()
  }
}

async function offerToLook() {
  const content = '请到“我的奖品”确认结果'
  if (await showConfirmDialog({ title: '网络中断了', content, cancelText: '知道了', confirmText: '我的奖品' }))
    void openPrizesPage()
}
