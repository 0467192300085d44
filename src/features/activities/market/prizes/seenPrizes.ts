import type { CoinPrize } from '~/api/activities/coinPrizes'
import { jsonToStringList } from '~/api/client/read'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

/** The ids of the prizes that the user has found in their list. */
export const seenPrizes = new StoredUserValue('seen_prizes', jsonToStringList)

export const markSeen = (prizes: CoinPrize[]) =>
  seenPrizes.set([...new Set([...seenPrizes.value, ...prizes.map(({ id }) => id)])])
