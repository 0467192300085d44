import { SharedPreferenceKey } from '~/device/preferences'
import { onAtFirst } from '~/stores/kept/PhoneValue'
import { UserValue } from '~/stores/kept/UserValue'

/** Whether the user wants his parcels declared to the customs before they arrive. */
export const customsFiling = new UserValue(SharedPreferenceKey.checkoutCcFilingOpen, onAtFirst)
