import { SharedPreferenceKey } from '~/device/preferences'
import { offAtFirst } from '../kept/PhoneValue'
import { UserValue } from '../kept/UserValue'

/** Whether the user has goods bought together with others', which saves freight and leaves no time for photos. */
export const togetherPurchase = new UserValue(SharedPreferenceKey.defaultTogetherPurchase, offAtFirst)
