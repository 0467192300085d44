import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { offByDefault } from '../storage/StoredValue'

/** Whether the user buys together with others, which saves freight and leaves no time for photos. */
export const togetherPurchase = new StoredUserValue(SharedPreferenceKey.defaultTogetherPurchase, offByDefault)
