import { coinPrizeReceived, coinPrizeSetAddress, prizeStatus } from '~/api/activities/coinPrizes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import { statusName } from './names'

/** Lets the user choose where a prize goes. */
export async function claimPrize(id: string): Promise<'claimed' | 'noAddress' | 'failed'> {
  const address = await chooseAddress()
  if (!address || !id) return 'noAddress'
  const isClaimed = await tryWithLoading(() => coinPrizeSetAddress({ id, addr_id: address.id }))
  if (!isClaimed) return 'failed'
  // The prize leaves the list of unclaimed ones, so the user is told where they find it.
  showToastMessage(`领取成功，可在“${statusName(prizeStatus.waiting)}”里查看`)
  return 'claimed'
}

export const receivePrize = (id: string) =>
  withLoading(async () => {
    await coinPrizeReceived({ id })
    showToastMessage('已确认收货')
  })
