import { coinPrizeReceived, coinPrizeSetAddress, prizeStatus } from '~/api/activities/coinPrizes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { statusName } from './names'

/** Returns whether the user has chosen an address, or nothing if that failed. */
export async function claimPrize(id: string) {
  const address = await chooseAddress()
  if (!address || !id) return false
  return withLoading(async () => {
    await coinPrizeSetAddress({ id, addr_id: address.id })
    // The prize leaves the list of unclaimed ones, so the user is told where they find it.
    showToastMessage(`领取成功，可在“${statusName(prizeStatus.waiting)}”里查看`)
    return true
  })
}

export const receivePrize = (id: string) =>
  withLoading(async () => {
    await coinPrizeReceived({ id })
    showToastMessage('已确认收货')
  })
