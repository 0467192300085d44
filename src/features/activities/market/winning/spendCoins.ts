import { prizeStatus } from '~/api/activities/coinPrizes'
import { jsonToObject, jsonToString } from '~/api/client/read'
import { isLostResponse, isRefused, newRequestId } from '~/api/client/request'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'
import { awaitPictures } from '~/ui/picture/loadPictures'
import { openPrizesPage } from '../../openers'
import { coinWallet } from '../coins/wallet'
import { showWonPrize } from '../openers'
import { claimPrize } from '../prizes/claimPrize'
import { seenPrizes } from '../prizes/seenPrizes'
import type { WonPrize } from './WonPopup'

interface Spending {
  /** Names what the coins are for. */
  goal: string
  pay: (request_id: string) => Promise<WonPrize & { id: string }>
  refresh: () => Promise<unknown>
  /** Covers the app during the payment. Returns a function that ends this. */
  cover?: () => () => void
  /** Called when the user has chosen the prize's address, before the list of their prizes opens. */
  onClaimed?: () => unknown
}

/** After signing in for this, the user sees the price before they tap again. */
export async function spendCoins({ goal, pay, refresh, cover = showLoadingOverlay, onClaimed }: Spending) {
  if (!userStore.isLoggedIn) {
    if (await ensureLoggedInAsync()) await refresh()
    return
  }
  const prize = await payOnce(goal, pay, cover)
  // Reloads the page even after a refusal: the prize may be gone, or the coins may have been taken.
  void refresh()
  const wantsToClaim = prize && (await showWonPrize(prize))
  // The number of coins only changes now, when no prize covers it.
  coinWallet.refresh().catch(() => {})
  if (!prize) return
  const result = wantsToClaim ? await claimPrize(prize.id) : 'noAddress'
  if (result === 'noAddress') showToastMessage('可在“我的奖品”选择地址')
  if (result !== 'claimed') return
  onClaimed?.()
  void openPrizesPage({ status: prizeStatus.waiting })
}

/** The ids of payments without a response, by their goal. */
const unanswered = new StoredUserValue('unanswered_coin_payments', jsonToObject)

/** Keeps the id of a payment until its response comes, so that another tap, also after a restart, doesn't pay again. */
async function withPaymentId<T>(goal: string, pay: (request_id: string) => Promise<T>) {
  const request_id = jsonToString(unanswered.value?.[goal]) || newRequestId()
  unanswered.set({ ...unanswered.value, [goal]: request_id })
  const settle = () => unanswered.set({ ...unanswered.value, [goal]: undefined })
  try {
    const prize = await pay(request_id)
    settle()
    return prize
  } catch (error) {
    if (isRefused(error)) settle()
    throw error
  }
}

/** If no response comes, the user can find out among their prizes whether they have got one. */
async function payOnce(goal: string, pay: Spending['pay'], cover: () => () => void) {
  const close = cover()
  try {
    // The code that shows the prize comes first: if the network failed in between, a prize that is paid for would look like a
    // failure.
    await showWonPrize.load()
    const oldPrizes = seenPrizes.value
    let prize = await withPaymentId(goal, pay)
    // This is what a lost payment has won. The user had already found it in their list, so now they want another prize.
    if (oldPrizes.includes(prize.id)) prize = await withPaymentId(goal, pay)
    await awaitPictures(prize.images[0] ?? '')
    return prize
  } catch (error) {
    if (isLostResponse(error)) void offerPrizesPage()
    else showToastMessage(messageOf(error))
    return undefined
  } finally {
    close()
  }
}

async function offerPrizesPage() {
  const content = '请到“我的奖品”确认结果'
  if (await showConfirmDialog({ title: '网络中断了', content, cancelText: '知道了', confirmText: '我的奖品' }))
    void openPrizesPage()
}
