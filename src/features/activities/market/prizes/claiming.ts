import { coinPrizeReceived, coinPrizeSetAddress } from '~/api/activities/coinPrizes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'

/** Lets the user choose where a prize goes. Answers whether that is settled now, and nothing if it failed. */
export async function claimPrize(id: string) {
  const address = await chooseAddress()
  if (!address || !id) return false
  return withLoading(() => coinPrizeSetAddress({ id, addr_id: address.id }).then(() => true))
}

/** Says that a prize has come. */
export const receivePrize = (id: string) =>
  withLoading(async () => {
    await coinPrizeReceived({ id })
    showToastMessage('已确认收货')
  })
