import { SharedPreferenceKey } from '~/device/preferences'
import { onAtFirst } from '~/stores/kept/PhoneValue'
import { UserValue } from '~/stores/kept/UserValue'

/** Whether parcels are declared at customs beforehand. */
export const customsFiling = new UserValue(SharedPreferenceKey.checkoutCcFilingOpen, onAtFirst)
